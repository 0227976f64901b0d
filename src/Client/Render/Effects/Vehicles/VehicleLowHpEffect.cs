namespace Brakmoor.Client.Render.Effects;

/// <summary>The smoke of a damaged vehicle.</summary>
public sealed class VehicleLowHpEffect : AttachedParticleEffect
{
    public void TuneParticles(VehicleLowHpEffectParameters parameters)
    {
        var smoke = MainParticleSystem;
        smoke.StartSize = parameters.StartSize;
        smoke.StartColour = parameters.StartColor;
        smoke.Rate = parameters.Emission;
        smoke.ColourOverLife = parameters.ColorOverLifetime;
    }

    /// <summary>How the smoke looks at and below a share of full health.</summary>
    /// <param name="Emission">Particles a second.</param>
    public sealed record VehicleLowHpEffectParameters(float NormilizedHealth, Between StartSize, Colour StartColor, float Emission)
    {
        public Gradient ColorOverLifetime { get; init; } = new((0, Colour.White.Fade(0)), (0.35f, Colour.White), (1, Colour.White.Fade(0)));
    }
}
