namespace Brakmoor.Client.Render.Effects;

/// <summary>Scales the strength of a particle system by a fraction.</summary>
public abstract class InterpolatedParticleSystem(ParticleSystem particleSystem) : Component
{
    public ParticleSystem ParticleSystem { get; } = particleSystem;

    public bool TurnOffEmmitionOnZero { get; init; }

    public virtual void SetFraction(float fraction) => ParticleSystem.IsEmitting = fraction > 0 || !TurnOffEmmitionOnZero;
}
