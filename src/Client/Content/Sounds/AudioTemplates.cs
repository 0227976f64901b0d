using Brakmoor.Client.Render.Audio;
using Brakmoor.Engine.Audio;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Creates the sound objects and their gate settings from the <see cref="Mix"/>.</summary>
internal static class AudioTemplates
{
    [Catalogue]
    private static void AddTracks(ResourceStore store)
    {
        foreach (var mix in Mix.All)
        {
            foreach (string name in mix.Tracks)
                store.AddTemplate(AudioService.TracksFolder + name, () => Track(name, mix));
        }

        AddEngine(ChassisType.Light, () => Motor.Light);
        AddEngine(ChassisType.Medium, () => Motor.Medium);
        AddEngine(ChassisType.Heavy, () => Motor.Heavy);

        void AddEngine(ChassisType chassis, Func<Motor> motor) =>
            store.AddTemplate(AudioService.TracksFolder + EngineAudioPlayer.TrackOf(chassis), () => EngineOf(motor()));
    }

    [Asset("Config/AudioGateSettingsConfig")]
    private static AudioGateSettingsConfig Gates() =>
        new([.. from mix in Mix.All where mix.MinGap > 0 from name in mix.Tracks select new AudioGateSettings(name, mix.MinGap)]);

    private static SceneObject Track(string name, Mix mix) => new()
    {
        Components =
        [
            Source(mix),
            new RandomizeClip { Clips = SoundBank.Clips(name) },
            new RandomizePitch { PitchRange = (1 - mix.PitchSpread, 1 + mix.PitchSpread) },
            new AudioTrack { AudioGroup = mix.Group },
            .. mix.DucksMusic ? [new VolumeDucking(AudioGroup.Music)] : Array.Empty<Component>(),
        ],
    };

    private static SceneObject EngineOf(Motor motor) => new()
    {
        Components = [new EngineAudioPlayer()],
        Children = [.. Enumerable.Range(0, Motor.Layers.Length).Select(layer => Layer(motor, layer))],
    };

    private static SceneObject Layer(Motor motor, int layer)
    {
        string name = Motor.Layers[layer].Name;
        var source = Source(Mix.Engine);
        source.Clip = SoundBank.Clips(motor.Name + name)[0];
        source.Loops = true;
        source.PlaysOnEnable = true;
        var track = new EngineAudioTrack { VolumeMult = Mix.Engine.Volume, Volume = Motor.Volume(layer), Pitch = motor.Pitch(layer) };
        return new SceneObject(name) { Components = [source, track] };
    }

    private static AudioSource Source(Mix mix) =>
        new() { Volume = mix.Volume, Loops = mix.Loops, IsPositional = mix.Reach != null, MaxDistance = mix.Reach ?? 0 };
}
