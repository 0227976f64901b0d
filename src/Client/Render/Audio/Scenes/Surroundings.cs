namespace Brakmoor.Client.Render.Audio;

/// <summary>The scene's ambience: a loop that plays alongside the music while the scene is loaded.</summary>
public sealed class Surroundings(string trackName) : Component
{
    private LastingSound? _sound;
    private bool _hasBegun;

    protected override void OnUpdate()
    {
        if (!_hasBegun && SceneObject.Scene == World.Scenes.Active)
            Begin();
        _sound?.Keep(Transform.Position);
    }

    protected override void OnDisabled() => _sound?.Stop(fade: true);

    // A frame before the music: on a first start sounds are rendered on demand, and an ambience renders much faster.
    private void Begin()
    {
        _hasBegun = true;
        AudioService? audio = null;
        if (ContainerExtensions.GetDependencyIfReady(ref audio))   // else the game started directly in this scene, and will reload it
            _sound = new LastingSound(audio, trackName, rise: true);
    }
}
