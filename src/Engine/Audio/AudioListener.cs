namespace Brakmoor.Engine.Audio;

/// <summary>The ears of the player. Of several, the one that was enabled last hears.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => World.Audio.Listeners.Add(this);

    protected override void OnDisabled() => World.Audio.Listeners.Remove(this);
}
