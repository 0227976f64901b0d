namespace Brakmoor.Client.Render.Audio;

/// <summary>Thins out the sounds of rapid fire, for each shooter and each target by itself.</summary>
public sealed class AudioGateSystem : GateSystem<AudioGate>
{
    protected override AudioGate CreateGate(string soundId) =>
        new(AudioGateSettingsConfig.Instance.GetSettings(soundId), ContainerHolder.World.Clock);
}
