/*
 * Builds the templates for two laser weapons. The cannon has a charge glow, a discharge and a ray
 * whose curves are timed so that the thin warning line swells into the bolt when the charge ends.
 * The beam runs steadily and has a glow at each end. ChargeSeconds ties the charge and the ray
 * together, so change the timing there and not in the separate effects.
 */
using Brakmoor.Client.Render.Effects;
using QV.Gameplay.Weapons;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The cannon's warning line and violet bolt, and the steady green beam. No team uses these colours.</summary>
internal static class LaserEffects
{
    /// <summary>Matches the firing delay in the laser cannons' stats.</summary>
    private const float ChargeSeconds = 0.45f;

    private static readonly Colour Violet = new(0x6a1cff), PaleViolet = new(0xb48cff), Green = new(0x04a830), PaleGreen = new(0x8cff9e);

    [Template(VisualEffect.Folder + "LaserCannonCharge")]
    private static SceneObject Charge()
    {
        // The glow grows from a fifth of its size to full while the ring below shrinks to 0.15, so
        // both close in on the muzzle and end together after ChargeSeconds.
        var glow = Star(1.9f, Violet, life: ChargeSeconds);
        glow.SizeOverLife = Curve.Linear((0, 0.2f), (1, 1));
        glow.ColourOverLife = null;
        // Wave expands and fades out by default. Both curves are replaced to reverse that, and it
        // follows the muzzle as it moves.
        var ring = Wave(2.4f, Violet, life: ChargeSeconds, follows: true);
        ring.SizeOverLife = Curve.Linear((0, 1), (1, 0.15f));
        ring.ColourOverLife = new((0, Colour.White.Fade(0)), (0.5f, Colour.White));
        return Effect(new AttachedParticleEffect(), glow, ring);
    }

    [Template(VisualEffect.Folder + LaserCannonWeapon.Discharge)]
    private static SceneObject Discharge() => Effect(
        new AttachedParticleEffect(),
        Star(3.2f, Violet, life: 0.14f),
        Sparks(10, speed: 26, life: 0.4f, PaleViolet, angle: 16, size: 0.1f),
        Wave(1.7f, Violet, life: 0.25f, follows: true));

    [Template(VisualEffect.Folder + LaserCannonWeapon.RayEffectTemplateName)]
    private static SceneObject Ray()
    {
        // Curve keys are fractions of the ray's duration, so the charge time is divided by it: a
        // duration of 1.5 s would put the shot at 0.3. The key 0.01 earlier makes the linear curve
        // jump almost at once from 0.18 to full width. The keys stay in ascending order only while
        // shot + 0.15 is below 0.8, which needs a duration above about 0.7 s.
        const float shot = ChargeSeconds / LaserCannonProjectile.Duration, before = shot - 0.01f;
        var ray = new LineRendererEffect
        {
            WidthCurve = Curve.Linear((0, 0.08f), (before, 0.18f), (shot, 1), (shot + 0.12f, 0.55f), (0.8f, 0.15f)),
            Colours = new((0, Violet.Fade(0.5f)), (before, Violet), (shot + 0.15f, Violet), (0.8f, Violet.Fade(0))),
            CoreColours = new((before, Colour.White.Fade(0)), (shot, Colour.White), (shot + 0.3f, PaleViolet.Fade(0))),
        };
        return Effect(ray, new LineRenderer { Material = Material.Glowing(0.3f, cover: 0.9f) });
    }

    [Template(VisualEffect.Folder + "BoltHit")]
    private static SceneObject BoltHit() => Effect(
        new InheritedVelocityEffect(),
        Star(7, Violet, life: 0.2f),
        Wave(5, Violet.Fade(0.6f), life: 0.3f),
        Sparks(26, speed: 20, life: 0.7f, Violet),
        Smoke(4, size: 1.9f, speed: 4, life: 1, Soot.Fade(0.45f), angle: 70));

    [Template(VisualEffect.Folder + "BoltMiss")]
    private static SceneObject BoltMiss() => Effect(
        new InheritedVelocityEffect(),
        Star(5, Violet, life: 0.22f),
        Sparks(12, speed: 12, life: 0.6f, PaleViolet, angle: 50),
        Debris(8, size: 0.2f, speed: 9, Earth),
        Smoke(4, size: 1.8f, speed: 8, life: 1, Dust.Fade(0.55f), angle: 25));

    [Template(VisualEffect.Folder + "LaserBeam")]
    private static SceneObject Beam()
    {
        // The far end is an object of its own, so that its transform can be placed apart from the
        // root's. It must be both given to LaserBeamEffect and added as a child, as is done below.
        var end = new SceneObject("End") { Components = [Star(2.4f, Green).Steadily(30)] };
        return Effect(
            new LaserBeamEffect { BeamEnd = end.Transform, Width = new(0.3f, 0.75f) },
            new LineRenderer
            {
                Material = Material.Glowing(0.25f, cover: 0.9f)
                    .Set(MaterialProperty.Colour, Green)
                    .Set(MaterialProperty.SecondColour, PaleGreen),
            },
            Star(1.7f, Green).Steadily(30)).With(end);
    }

    [Template(VisualEffect.Folder + "BeamHit")]
    private static SceneObject BeamHit() => Effect(
        new InheritedVelocityEffect(),
        Wave(2, Green.Fade(0.6f), life: 0.2f),
        Sparks(4, speed: 13, life: 0.5f, Green),
        Sparks(2, speed: 7, life: 0.6f, Fire));

    [Template(VisualEffect.Folder + "BeamMiss")]
    private static SceneObject BeamMiss() => Effect(
        new InheritedVelocityEffect(),
        Smoke(1, size: 1, speed: 2, life: 0.8f, Soot.Fade(0.4f), angle: 20),
        Sparks(2, speed: 5, life: 0.4f, Fire, angle: 40, size: 0.12f));
}
