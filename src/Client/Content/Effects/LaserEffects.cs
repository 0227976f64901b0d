using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The cannon's violet stroke after a thin line of warning, and the steady green beam: no team has these colours.</summary>
internal static class LaserEffects
{
    /// <summary>The delay of the laser cannons in the stats.</summary>
    private const float ChargeSeconds = 0.45f;

    private static readonly Colour Violet = new(0x8f1fff), PaleViolet = new(0xd08cff), Green = new(0x08c43c), PaleGreen = new(0x8cff9e);

    [Template(VisualEffect.Folder + "LaserCannonCharge")]
    private static SceneObject Charge()
    {
        var glow = Flash(0.9f, Violet, life: ChargeSeconds);
        (glow.SizeOverLife, glow.ColourOverLife) = (Curve.Linear((0, 0.2f), (1, 1)), null);
        var ring = Wave(1.3f, Violet, life: ChargeSeconds, follows: true);
        (ring.SizeOverLife, ring.ColourOverLife) = (Curve.Linear((0, 1), (1, 0.15f)), new((0, Colour.White.Fade(0)), (0.5f, Colour.White)));
        return Effect(new AttachedParticleEffect(), glow, ring);
    }

    [Template(VisualEffect.Folder + LaserCannonWeapon.Discharge)]
    private static SceneObject Discharge() => Effect(
        new AttachedParticleEffect(),
        Flash(1.1f, PaleViolet, life: 0.1f),
        Tongues(6, length: 1, Violet, angle: 80, life: 0.12f),
        Wave(1.7f, Violet, life: 0.25f, follows: true));

    [Template(VisualEffect.Folder + LaserCannonWeapon.RayEffectTemplateName)]
    private static SceneObject Ray()
    {
        const float shot = ChargeSeconds / LaserCannonProjectile.Duration, before = shot - 0.01f;
        var ray = new LineRendererEffect
        {
            WidthCurve = Curve.Linear((0, 0.05f), (before, 0.14f), (shot, 0.9f), (shot + 0.12f, 0.55f), (0.8f, 0.15f)),
            Colours = new((0, Violet.Fade(0.5f)), (before, Violet), (shot + 0.15f, Violet), (0.8f, Violet.Fade(0))),
            CoreColours = new((before, Colour.White.Fade(0)), (shot, Colour.White), (shot + 0.3f, PaleViolet.Fade(0))),
        };
        return Effect(ray, new LineRenderer { Material = Material.Glowing(0.3f, cover: 0.9f) });
    }

    [Template(VisualEffect.Folder + "BoltHit")]
    private static SceneObject BoltHit() => Effect(
        new InheritedVelocityEffect(),
        Flash(3.6f, PaleViolet, life: 0.15f),
        Wave(6, Violet, life: 0.35f),
        Tongues(8, length: 3.4f, Violet, angle: 100, life: 0.16f),
        Sparks(22, speed: 17, life: 0.7f, PaleViolet),
        Smoke(4, size: 1.9f, speed: 4, life: 1, Soot.Fade(0.45f), angle: 70));

    [Template(VisualEffect.Folder + "BoltMiss")]
    private static SceneObject BoltMiss() => Effect(
        new InheritedVelocityEffect(),
        Flash(3.2f, Violet, life: 0.22f),
        Sparks(12, speed: 12, life: 0.6f, PaleViolet, angle: 50),
        Debris(8, size: 0.2f, speed: 9, Earth),
        Smoke(4, size: 1.8f, speed: 8, life: 1, Dust.Fade(0.55f), angle: 25));

    [Template(VisualEffect.Folder + "LaserBeam")]
    private static SceneObject Beam()
    {
        var end = new SceneObject("End") { Components = [Flash(1.1f, Green).Steadily(30)] };
        var beam = Effect(
            new LaserBeamEffect { BeamEnd = end.Transform, Width = new(0.22f, 0.55f) },
            new LineRenderer
            {
                Material = Material.Glowing(0.25f, cover: 0.9f)
                    .Set(MaterialProperty.Colour, Green)
                    .Set(MaterialProperty.SecondColour, PaleGreen),
            },
            Flash(0.6f, Green).Steadily(30));
        beam.AddChild(end);
        return beam;
    }

    [Template(VisualEffect.Folder + "BeamHit")]
    private static SceneObject BeamHit() => Effect(
        new InheritedVelocityEffect(),
        Flash(1.2f, PaleGreen, life: 0.1f),
        Sparks(5, speed: 8, life: 0.5f, HotFire));

    [Template(VisualEffect.Folder + "BeamMiss")]
    private static SceneObject BeamMiss() => Effect(
        new InheritedVelocityEffect(),
        Smoke(1, size: 1, speed: 2, life: 0.8f, Soot.Fade(0.4f), angle: 20),
        Sparks(2, speed: 5, life: 0.4f, Fire, angle: 40, size: 0.12f));
}
