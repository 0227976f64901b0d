namespace Brakmoor.Client.Render.Audio;

/// <summary>The sound of the place: a loop beside the music, for as long as its scene lasts.</summary>
public sealed class Surroundings(string trackName) : Component
{
    private LastingSound? _sound;

    // A frame before the music: on a first start sounds are rendered as they are played, and a place is ready much sooner.
    protected override void OnStart()
    {
        AudioService? audio = null;
        if (!ContainerExtensions.GetDependencyIfReady(ref audio))   // the game is started in this scene, and will load it anew
            return;

        _sound = new LastingSound(audio, trackName, rise: true);
        _sound.Keep(Transform.Position);
    }

    protected override void OnUpdate() => _sound?.Keep(Transform.Position);

    protected override void OnDisabled() => _sound?.Stop(fade: true);
}
