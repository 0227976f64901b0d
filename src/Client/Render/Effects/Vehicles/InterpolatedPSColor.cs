namespace Brakmoor.Client.Render.Effects;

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
