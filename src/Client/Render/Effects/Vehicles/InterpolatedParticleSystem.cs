namespace Brakmoor.Client.Render.Effects;

/// <summary>Makes a particle system as strong as a fraction says.</summary>
public abstract class InterpolatedParticleSystem(ParticleSystem particleSystem) : Component
{
    public ParticleSystem ParticleSystem { get; } = particleSystem;

    public bool TurnOffEmmitionOnZero { get; init; }

    public virtual void SetFraction(float fraction) => ParticleSystem.IsEmitting = fraction > 0 || !TurnOffEmmitionOnZero;
}
