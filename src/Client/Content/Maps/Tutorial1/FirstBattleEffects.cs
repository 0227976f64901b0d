using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The first battle's dust and weather.</summary>
internal static class FirstBattleEffects
{
    public const string BarrelBlast = "BarrelBlast_Tutorial1";

    private static readonly Colour Sand = new(0xf0cf9c);

    /// <summary>The chassis of the convoy.</summary>
    private static readonly string[] DustyChassis = ["mongoose", "highlander", "aggressor", "predator", "coyote", "commodore"];

    [Catalogue]
    private static void AddEffects(ResourceStore store)
    {
        MapEffects.Add(
            store,
            SceneType.Tutorial1,
            dust: Sand,
            clods: Earth,
            weather: () => [MapEffects.Motes(new Colour(0xffe6f4).Fade(0.6f), wind: new(0.2f, 0.02f, 0.15f), rate: 12)]);
        store.AddTemplate(VisualEffect.Folder + Path.TutorialBigDust, BigDust);
        foreach (string chassis in DustyChassis)
            store.AddTemplate(VisualEffect.Folder + Path.GetTutorialDustEffect($"vehicle_{chassis}"), DustTrail);
    }

    [Template(VisualEffect.Folder + BarrelBlast)]
    private static SceneObject Blast()
    {
        var blast = ContainerHolder.World.Resources.Create(VisualEffect.Folder + VehicleCorpseEffect.Explosion)!;
        blast.Transform.LocalScale = new Vector3(2);
        return blast;
    }

    private static SceneObject DustTrail()
    {
        var trail = new TrailRenderer
        {
            FadeTime = 1.2f, Width = 2.6f, Step = 1, WidthOverLife = Curve.Linear((0, 0.5f), (1, 1.6f)),
            Colours = new((0, Sand.Fade(0)), (0.15f, Sand.Fade(0.4f)), (1, Sand.Fade(0))),
        };
        return new SceneObject
        {
            Components = [new TrailEffect { Stock = 1 }],
            Children = [new SceneObject("Trail") { At = new(0, -0.3f, -1.6f), Components = [trail] }],
        };
    }

    private static SceneObject BigDust()
    {
        var dust = Smoke(0, size: 5, speed: 2, life: 2, Sand.Fade(0.22f)).Steadily(14);
        dust.Emitter = dust.Emitter with { Box = new(5, 0.5f, 14) };
        dust.Acceleration = Vector3.UnitY * 0.8f;
        return new SceneObject
        {
            Components = [new AttachedParticleEffect { Stock = 1 }],
            Children = [new SceneObject("Dust") { At = new(2, 0, -12), Components = [dust] }],
        };
    }
}
