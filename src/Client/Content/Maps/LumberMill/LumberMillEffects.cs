using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The timber yard's particle effects: smoke, wheel dust, and seeds that drift in the sun.</summary>
internal static class LumberMillEffects
{
    private const string OfMap = "_" + nameof(SceneType.LumberMill);

    // Lighter than the road, or it would not be seen against it.
    private static readonly Colour PaleDust = new(0xe6d3b0);

    /// <summary>Rises over each burner and marks the bases from a distance.</summary>
    public static IEnumerable<SceneObject> BurnerSmoke()
    {
        foreach (var (at, _) in LumberMillPlan.Map.Props.Where(placed => placed.Prop is Burner))
        {
            var smoke = Smoke(0, size: 4, speed: 2, life: 7, Haze.Fade(0.32f)).Steadily(3);
            smoke.Acceleration = new(2.5f, 8, 1.2f);
            yield return new SceneObject("Smoke") { At = LumberMillPlan.Map.Land.On(at.X, at.Z, Burner.Height), Components = [smoke] };
        }
    }

    // Dense and short-lived: the ground behind the wheels leaves the view within a quarter of a second.
    [Template(VisualEffect.Folder + Path.WheelDustEffect + OfMap)]
    private static SceneObject WheelDust()
    {
        var dust = Smoke(0, size: 1.3f, speed: 1.5f, life: 0.5f, PaleDust.Fade(0.42f)).Steadily(0);
        dust.RatePerMetre = 1.5f;
        dust.ColourOverLife = FadeOut;
        return new SceneObject
        {
            Components = [new AttachedParticleEffect()],
            Children = [new SceneObject("Dust") { At = new(0, 0, -0.4f), Components = [dust] }],
        };
    }

    [Template(VisualEffect.Folder + Path.WheelSlipEffect + OfMap)]
    private static SceneObject WheelSlip()
    {
        var dust = Smoke(0, size: 1.1f, speed: 4, life: 0.6f, PaleDust.Fade(0.55f), angle: 25).Steadily(14);
        var clods = Debris(0, size: 0.1f, speed: 6, Earth, angle: 18).Steadily(30);
        var backwards = new SceneObject("Spray") { At = new(0, 0.1f, -0.25f), Turned = new(-35, 180, 0), Components = [dust, clods] };
        return new SceneObject { Components = [new WheelSlipEffect(), BySlip(dust), BySlip(clods)], Children = [backwards] };

        static InterpolatedPSColor BySlip(ParticleSystem spray) => new(spray) { TurnOffEmmitionOnZero = true };
    }

    [Template(VisualEffect.Folder + "WeatherEffect" + OfMap)]
    private static SceneObject Weather()
    {
        var seeds = new ParticleSystem
        {
            Emitter = EmissionShape.Ball() with { Box = new(26, 8, 20) },
            StartSpeed = new Between(0.1f, 0.5f),
            Acceleration = new(0.25f, -0.03f, 0.12f),
            StartLifetime = new Between(2.5f, 4),
            StartSize = new Between(0.04f, 0.09f),
            StartColour = new Colour(0xfff2cf).Fade(0.7f),
            ColourOverLife = FadeInAndOut,
            Shape = SpriteShape.Glow,
            Material = Material.Glowing(0.2f, cover: 0.5f),
        };
        return new SceneObject
        {
            Components = [new AttachedParticleEffect()],
            Children = [new SceneObject("Seeds") { At = new(0, 0, 14), Components = [seeds.Steadily(16)] }],
        };
    }
}
