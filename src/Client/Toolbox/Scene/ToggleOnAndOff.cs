namespace Brakmoor.Client.Toolbox;

/// <summary>Makes its object blink.</summary>
public sealed class ToggleOnAndOff : Component
{
    /// <summary>The sampling interval of a sine wave in seconds, and the wave's speed.</summary>
    public float Frequency { get; init; } = 1;

    public void Toggling() => SceneObject.IsActive = Math.Sin(Clock.Now * Frequency) > 0;

    protected override void OnStart() => CallLater(Frequency, Toggling, interval: Frequency);
}
