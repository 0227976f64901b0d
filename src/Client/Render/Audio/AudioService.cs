using Brakmoor.Client.App;
using Brakmoor.Client.Content.Sounds;
using Tools.GameSettings;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Plays every sound of the game by the name of its track, unless the player has switched its group off.</summary>
public sealed class AudioService : ILoadableService
{
    public const string TracksFolder = "Prefabs/AudioTracks/";

    private const int BattleSoundStock = 12;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly SettingsService _SettingsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _world = null!;

    private readonly AudioGateSystem _AudioGateSystem = new();
    private readonly Dictionary<string, AudioEffect> _templates = [];
    private bool _isPrepared;

    public AudioPool AudioPool { get; } = new();
    public Transform PoolTransform => AudioPool.Transform;

    public float SFXMaxDistanceMultiplier { get; private set; } = 1;
    public float SFXVolumeMultiplier { get; private set; } = 1;
    public float MusicVolumeMultiplier { get; private set; } = 1;

    public void Load()
    {
        _world.Scenes.Lasting.Add(AudioPool);
        _AudioGateSystem.Setup();
        _world.Audio.Prepare(SoundBank.First);
        AudioPool.SceneObject.AddComponent(new ControlSounds(this));
    }

    /// <summary>Has all sounds made ready. On a first start that is heavy work, which must wait until a scene is up.</summary>
    public void PrepareAllSounds()
    {
        if (!_isPrepared)
            _world.Audio.Prepare(SoundBank.All);
        _isPrepared = true;
    }

    /// <summary>Stocks the pool with the sounds of the battlefield, so that few are built in the middle of a fight.</summary>
    public void PrewarmBattleSounds()
    {
        foreach (string track in Mix.All.Where(mix => mix.Reach != null).SelectMany(mix => mix.Tracks))
            AudioPool.Stock(track, BattleSoundStock);
    }

    /// <summary>Gates are named after the vehicles and weapons of one battle, and would pile up from one to the next.</summary>
    public void ForgetGates() => _AudioGateSystem.Setup();

    /// <summary>The sound that now plays; none if the track is unknown or its group is switched off.</summary>
    /// <param name="forceSingle">Starts the track's one instance anew, where otherwise another would join it.</param>
    /// <param name="rise">Fades it in.</param>
    public AudioEffect? PlaySound3D(string trackName, bool forceSingle, bool rise, Vector3 position)
    {
        if (!CanPlayTrack(trackName) || AudioPool.GetTrack(trackName, forceSingle) is not { } effect)
            return null;

        effect.Transform.Position = position;
        effect.Play(rise);
        return effect;
    }

    /// <summary>The same, unless it follows the last sound that passed this gate too closely.</summary>
    public AudioEffect? PlaySound3D(string gateId, string trackName, bool forceSingle, bool rise, Vector3 position) =>
        _AudioGateSystem.PassThrow(trackName, gateId) ? PlaySound3D(trackName, forceSingle, rise, position) : null;

    public AudioEffect? PlaySound2D(string trackName, bool forceSingle = false, bool rise = false) =>
        PlaySound3D(trackName, forceSingle, rise, Vector3.Zero);

    public AudioEffect? PlayMusic(string trackName) => PlaySound2D(trackName, forceSingle: true, rise: true);

    /// <summary>The template of a track. One that is missing is logged.</summary>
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

    /// <summary>Reaches the effects that start from now on.</summary>
    public void SetSFXMaxDistanceMultiplier(float multiplier) => SFXMaxDistanceMultiplier = multiplier;

    public void SetSFXVolumeMultiplier(float multiplier) =>
        _SignalBus.FireSignal(new VolumeChangedSignal(AudioGroup.SFX, SFXVolumeMultiplier = multiplier));

    public void SetMusicVolumeMultiplier(float multiplier) =>
        _SignalBus.FireSignal(new VolumeChangedSignal(AudioGroup.Music, MusicVolumeMultiplier = multiplier));

    public void ResetSFXMaxDistanceMultiplier() => SetSFXMaxDistanceMultiplier(1);

    public void ResetSFXVolumeMultiplier() => SetSFXVolumeMultiplier(1);

    public void ResetMusicVolumeMultiplier() => SetMusicVolumeMultiplier(1);
}
