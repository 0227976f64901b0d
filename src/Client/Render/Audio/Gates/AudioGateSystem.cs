namespace Brakmoor.Client.Render.Audio;

/// <summary>Thins out the sounds of rapid fire, separately for each shooter and each target.</summary>
public sealed class AudioGateSystem : GateSystem<AudioGate>
{
    protected override AudioGate CreateGate(string soundId) =>
        new(AudioGateSettingsConfig.Instance.GetSettings(soundId), ContainerHolder.World.Clock);
}
