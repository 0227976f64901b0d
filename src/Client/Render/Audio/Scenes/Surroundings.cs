namespace Brakmoor.Client.Render.Audio;

/// <summary>The scene's ambience: a loop that plays alongside the music while the scene is loaded.</summary>
public sealed class Surroundings(string trackName) : Component
{
    private LastingSound? _sound;

    // Starts a frame before the music: on a first start sounds are rendered on demand, and an ambience renders much faster.
    protected override void OnStart()
    {
        AudioService? audio = null;
        if (!ContainerExtensions.GetDependencyIfReady(ref audio))   // the game started directly in this scene, and will reload it
            return;

        _sound = new LastingSound(audio, trackName, rise: true);
        _sound.Keep(Transform.Position);
    }

    protected override void OnUpdate() => _sound?.Keep(Transform.Position);

    protected override void OnDisabled() => _sound?.Stop(fade: true);
}
