namespace Brakmoor.Client.Render.Effects;

/// <summary>Makes a particle system as strong as a fraction says.</summary>
public abstract class InterpolatedParticleSystem(ParticleSystem particleSystem) : Component
{
    public ParticleSystem ParticleSystem { get; } = particleSystem;

    public bool TurnOffEmmitionOnZero { get; init; }

    public virtual void SetFraction(float fraction) => ParticleSystem.IsEmitting = fraction > 0 || !TurnOffEmmitionOnZero;
}

/// <summary>Fades new particles from clear to the colours that they were given.</summary>
public sealed class InterpolatedPSColor(ParticleSystem particleSystem) : InterpolatedParticleSystem(particleSystem)
{
    private readonly ColourBetween _full = particleSystem.StartColour;

    public override void SetFraction(float fraction)
    {
        base.SetFraction(fraction);
        float share = MathX.Clamp01(fraction);
        ParticleSystem.StartColour = new ColourBetween(_full.Min.Fade(share), _full.Max.Fade(share));
    }
}
