namespace Brakmoor.Client.Toolbox;

/// <summary>Hides its object until the program has run for 0.9 seconds of game time.</summary>
public sealed class EnableObj : Component
{
    private const double ShowTime = 0.9;

    protected override void OnCreated()
    {
        // A delayed call, because an inactive object gets no updates.
        CallLater((float)Math.Max(ShowTime - Clock.Now, 0), () => SceneObject.IsActive = true);
        SceneObject.IsActive = false;
    }
}
