using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Features;
using Tools.GameSettings;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Plays every sound of the game by the name of its track, unless the player has switched its group off.</summary>
public sealed class AudioService : ILoadableService
{
    public const string TracksFolder = "Prefabs/AudioTracks/";

    private const int BattleSoundStock = 12;

    /// <summary>The volume factor of a ducked group: 10 dB less.</summary>
    private const float Ducked = 0.316f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly SettingsService _SettingsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;

    private readonly AudioGateSystem _AudioGateSystem = new();
    private readonly Dictionary<string, AudioEffect> _templates = [];
    private bool _isPrepared;
    private int _musicDuckings, _effectDuckings;

    public AudioPool AudioPool { get; } = new();
    public Transform PoolTransform => AudioPool.Transform;

    public float SFXMaxDistanceMultiplier { get; private set; } = 1;
    public float SFXVolumeMultiplier { get; private set; } = 1;
    public float MusicVolumeMultiplier { get; private set; } = 1;

    public void Load()
    {
        _World.Scenes.Lasting.Add(AudioPool);

        // The music of the last scene is fading out and keeps its volume.
        _World.Scenes.ActiveChanged += scene =>
        {
            if (!SceneSounds.KeepsMusic(scene))
                ResetMusicVolumeMultiplier();
        };
        _AudioGateSystem.Setup();
        _World.Audio.Prepare(SoundBank.First);
        AudioPool.SceneObject.AddComponent(new ControlSounds(this));
    }

    /// <summary>Prepares all sounds. This is heavy work on a first start, so call it only once a scene is up.</summary>
    public void PrepareAllSounds()
    {
        if (!_isPrepared)
            _World.Audio.Prepare(SoundBank.All);
        _isPrepared = true;
    }

    /// <summary>Fills the pool with the battle's sounds, so that few are created in the middle of a fight.</summary>
    public void PrewarmBattleSounds()
    {
        foreach (string track in Mix.All.Where(mix => mix.Reach != null || mix.MinGap > 0).SelectMany(mix => mix.Tracks))
            AudioPool.Stock(track, BattleSoundStock);
    }

    /// <summary>Gates are named after the vehicles and weapons of one battle, and would pile up from one to the next.</summary>
    public void ForgetGates() => _AudioGateSystem.Setup();

    /// <summary>Returns the playing sound, or null if the track is unknown or its group is switched off.</summary>
    /// <param name="forceSingle">Restarts the track's existing instance instead of adding another.</param>
    /// <param name="rise">Fades it in.</param>
    public AudioEffect? PlaySound3D(string trackName, bool forceSingle, bool rise, Vector3 position)
    {
        if (!CanPlayTrack(trackName) || AudioPool.GetTrack(trackName, forceSingle) is not { } effect)
            return null;

        effect.Transform.Position = position;
        effect.Play(rise);
        return effect;
    }

    /// <summary>Plays the sound unless it follows too closely on the last one that passed this gate.</summary>
    public AudioEffect? PlaySound3D(string gateId, string trackName, bool forceSingle, bool rise, Vector3 position) =>
        _AudioGateSystem.PassThrow(trackName, gateId) ? PlaySound3D(trackName, forceSingle, rise, position) : null;

    public AudioEffect? PlaySound2D(string trackName, bool forceSingle = false, bool rise = false) =>
        PlaySound3D(trackName, forceSingle, rise, Vector3.Zero);

    /// <summary>Plays the sound unless it follows too closely on the last one that passed this gate.</summary>
    public AudioEffect? PlaySound2D(string gateId, string trackName) =>
        PlaySound3D(gateId, trackName, forceSingle: false, rise: false, Vector3.Zero);

    public AudioEffect? PlayMusic(string trackName) => PlaySound2D(trackName, forceSingle: true, rise: true);

    /// <summary>Returns a track's template. Logs an error and returns null if it is missing.</summary>
    public AudioEffect? GetTrack(string trackName)
    {
        if (_templates.TryGetValue(trackName, out var template))
            return template;

        template = _ResourceLoaderService.LoadResource<AudioEffect>(TracksFolder + trackName);
        if (template == null)
            EngineLog.Error($"there is no {TracksFolder}{trackName} track");
        else
            _templates[trackName] = template;
        return template;
    }

    public bool CanPlayTrack(string trackName) => GetTrack(trackName) is { } template && SettingOf(template.AudioGroup).AppliedValue;

    /// <summary>The player's switch for a group.</summary>
    public GameSetting<bool> SettingOf(AudioGroup group) =>
        group == AudioGroup.Music ? _SettingsService.Settings.MusicEnabled : _SettingsService.Settings.SoundEnabled;

    /// <summary>The volume factor of a group at this moment.</summary>
    public float VolumeOf(AudioGroup group) => group == AudioGroup.SFX
        ? SFXVolumeMultiplier * (_effectDuckings > 0 ? Ducked : 1)
        : MusicVolumeMultiplier * (_musicDuckings > 0 ? Ducked : 1);

    /// <summary>Applies to sounds that start from now on.</summary>
    public void SetSFXMaxDistanceMultiplier(float multiplier) => SFXMaxDistanceMultiplier = multiplier;

    public void SetSFXVolumeMultiplier(float multiplier)
    {
        SFXVolumeMultiplier = multiplier;
        TellVolumeOf(AudioGroup.SFX);
    }

    public void SetMusicVolumeMultiplier(float multiplier)
    {
        MusicVolumeMultiplier = multiplier;
        TellVolumeOf(AudioGroup.Music);
    }

    public void ResetSFXMaxDistanceMultiplier() => SetSFXMaxDistanceMultiplier(1);

    public void ResetSFXVolumeMultiplier() => SetSFXVolumeMultiplier(1);

    public void ResetMusicVolumeMultiplier() => SetMusicVolumeMultiplier(1);

    internal void Duck(AudioGroup group, bool isDucked)
    {
        ref int duckings = ref group == AudioGroup.SFX ? ref _effectDuckings : ref _musicDuckings;
        duckings += isDucked ? 1 : -1;
        TellVolumeOf(group);
    }

    private void TellVolumeOf(AudioGroup group) => _SignalBus.FireSignal(new VolumeChangedSignal(group, VolumeOf(group)));
}
