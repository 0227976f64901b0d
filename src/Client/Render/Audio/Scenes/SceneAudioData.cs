namespace Brakmoor.Client.Render.Audio;

/// <summary>An entry of a playlist.</summary>
public sealed record AudioTrackData(string? TrackName, int Priority = 0);

/// <summary>Lists the music of its scene.</summary>
public sealed class SceneAudioData : Component
{
    private SceneAudioManager? _SceneAudioManager;
    private bool _hasBegun;

    /// <summary>The playlist. The other two lists are registered, but nothing plays them.</summary>
    public AudioTrackData[] AmbientTracks { get; init; } = [];

    public AudioTrackData[] IdleMusicTracks { get; init; } = [];
    public AudioTrackData[] BattleMusicTracks { get; init; } = [];

    protected override void OnUpdate()
    {
        // A map is loaded while the search for a battle is still shown.
        if (_hasBegun || SceneObject.Scene != World.Scenes.Active)
            return;

        // When the game starts directly in a scene, that scene exists before the services.
        _hasBegun = true;
        if (ContainerExtensions.GetDependencyIfReady(ref _SceneAudioManager))
            _SceneAudioManager.Register(this);
    }

    protected override void OnDestroyed() => _SceneAudioManager?.Unregister(this);
}
