using Tools.GameSettings;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Plays the music that the loaded scenes have registered.</summary>
public sealed class SceneAudioManager : ILoadableService, IUnloadableService
{
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly AudioManager _AmbientManager = new(), _IdleMusicManager = new(), _BattleMusicManager = new();

    private GameSetting<bool> MusicEnabled => _AudioService.SettingOf(AudioGroup.Music);

    public void Load() => MusicEnabled.OnSettingApplied += OnMusicSettingChanged;

    public void Unload() => MusicEnabled.OnSettingApplied -= OnMusicSettingChanged;

    public void Register(SceneAudioData data)
    {
        foreach (var (manager, track) in TracksOf(data))
            manager.Register(track);
        PlayAmbient();
        _AudioService.PrepareAllSounds();
    }

    public void Unregister(SceneAudioData data)
    {
        foreach (var (manager, track) in TracksOf(data))
            manager.Unregister(track);
    }

    public void PlayAmbient()
    {
        _AmbientManager.StopCurrentTrack();
        _AmbientManager.PlayNextTrack();
    }

    /// <summary>The ambient playlist is the only music there is.</summary>
    public void PlayMusic() => PlayAmbient();

    private void OnMusicSettingChanged()
    {
        if (MusicEnabled.AppliedValue)
            PlayMusic();
    }

    private IEnumerable<(AudioManager Manager, AudioTrackData Track)> TracksOf(SceneAudioData data) =>
    [
        .. data.AmbientTracks.Select(track => (_AmbientManager, track)),
        .. data.IdleMusicTracks.Select(track => (_IdleMusicManager, track)),
        .. data.BattleMusicTracks.Select(track => (_BattleMusicManager, track)),
    ];
}
