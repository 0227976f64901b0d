namespace Brakmoor.Client.Toolbox;

/// <summary>Lets its object blink.</summary>
public sealed class ToggleOnAndOff : Component
{
    /// <summary>The seconds between two looks at a sine wave, and that wave's speed.</summary>
    public float Frequency { get; init; } = 1;

    public void Toggling() => SceneObject.IsActive = Math.Sin(Clock.Now * Frequency) > 0;

    protected override void OnStart() => CallLater(Frequency, Toggling, interval: Frequency);
}
