namespace Brakmoor.Client.Render.Audio;

/// <summary>The seconds within which a track is not repeated through one gate.</summary>
public sealed record AudioGateSettings(string SoundId, float CropTime);

/// <summary>The crop times of all tracks that have one.</summary>
public sealed class AudioGateSettingsConfig(IEnumerable<AudioGateSettings> gates) : SingletonConfigAsset<AudioGateSettingsConfig>
{
    private readonly Dictionary<string, AudioGateSettings> _GatesDict = gates.ToDictionary(settings => settings.SoundId);

    public AudioGateSettings? GetSettings(string soundId) => _GatesDict.GetValueOrDefault(soundId);
}
