namespace Brakmoor.Client.Render.Effects;

/// <summary>A jet of fire. Stopped, it only runs dry: the flames that are on their way burn out.</summary>
public sealed class FlamethrowerEffect : AttachedParticleEffect
{
    public override void Stop() => MainParticleSystem.Stop();
}
