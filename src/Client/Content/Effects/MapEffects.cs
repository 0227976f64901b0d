using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The effects that every map needs under its own name: wheel dust, wheel slip and weather.</summary>
internal static class MapEffects
{
    /// <param name="dust">Should be lighter than the ground, or it is not seen against it. Its opacity scales the amount.</param>
    /// <param name="clods">What spinning wheels throw.</param>
    /// <param name="weather">Creates the emitters, which hang in front of the camera.</param>
    public static void Add(ResourceStore store, SceneType map, Colour dust, Colour clods, Func<SceneObject[]> weather)
    {
        store.AddTemplate(VisualEffect.Folder + Path.GetDustEffectForScene(map), () => WheelDust(dust));
        store.AddTemplate(VisualEffect.Folder + Path.GetSlipEffectForScene(map), () => WheelSlip(dust, clods));
        store.AddTemplate(
            VisualEffect.Folder + Path.GetWeatherEffectName(map),
            () => new SceneObject { Components = [new AttachedParticleEffect { Stock = 1 }], Children = weather() });
    }

    /// <summary>Specks that drift in front of the camera: seeds, ash, spray or pollen.</summary>
    public static SceneObject Motes(Colour colour, Vector3 wind, float rate, float size = 0.09f, float glow = 0.2f)
    {
        var motes = new ParticleSystem
        {
            Emitter = EmissionShape.Ball() with { Box = new(26, 8, 20) },
            StartSpeed = new Between(0.1f, 0.5f),
            Acceleration = wind,
            StartLifetime = new Between(2.5f, 4),
            StartSize = new Between(size * 0.45f, size),
            StartColour = colour,
            ColourOverLife = FadeInAndOut,
            Shape = SpriteShape.Glow,
            Material = Material.Glowing(glow, cover: 0.5f),
        };
        return new SceneObject("Motes") { At = new(0, 0, 14), Components = [motes.Steadily(rate)] };
    }

    // Dense and short-lived: the ground behind the wheels leaves the view within a quarter of a second.
    private static SceneObject WheelDust(Colour colour)
    {
        var dust = Smoke(0, size: 1.3f, speed: 1.5f, life: 0.5f, colour.Fade(0.42f)).Steadily(0);
        dust.RatePerMetre = 1.5f;
        dust.ColourOverLife = FadeOut;
        return new SceneObject
        {
            Components = [new AttachedParticleEffect()],
            Children = [new SceneObject("Dust") { At = new(0, 0, -0.4f), Components = [dust] }],
        };
    }

    private static SceneObject WheelSlip(Colour dustColour, Colour clodColour)
    {
        var dust = Smoke(0, size: 1.1f, speed: 4, life: 0.6f, dustColour.Fade(0.55f), angle: 25).Steadily(14);
        var clods = Debris(0, size: 0.1f, speed: 6, clodColour, angle: 18).Steadily(30);
        var backwards = new SceneObject("Spray") { At = new(0, 0.1f, -0.25f), Turned = new(-35, 180, 0), Components = [dust, clods] };
        return new SceneObject { Components = [new WheelSlipEffect(), BySlip(dust), BySlip(clods)], Children = [backwards] };

        static InterpolatedPSColor BySlip(ParticleSystem spray) => new(spray) { TurnOffEmmitionOnZero = true };
    }
}
