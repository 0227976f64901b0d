namespace Brakmoor.Engine.Audio;

/// <summary>The position from which sounds are heard. If there are several, the one enabled last is used.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => World.Audio.Listeners.Add(this);

    protected override void OnDisabled() => World.Audio.Listeners.Remove(this);
}
