/*
 * Builds the templates for muzzle flashes, ejected casings, projectiles, tracers and impacts of
 * guns. Most are a VisualEffect followed by emitters from Sprays, some of which are adjusted after
 * they are built. A projectile refers to its tracer by template name, so the two are tied by a
 * string and not by a reference. Hits and misses share InheritedVelocityEffect and differ in their
 * sprays.
 */
using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Firearm effects: single orange tracers or a fan of pellets. Hits throw sparks, misses throw earth.</summary>
internal static class GunEffects
{
    private static readonly Colour Tracer = new(0xff6a10), SpentTracer = new(0xff4a10), Powder = new(0xff7a14), Brass = new(0xb98a38);

    /// <summary>
    /// Tongues derives its speed from length and life: here 2 * 0.3 / 0.06 = 10 up to 20 m/s, so a
    /// tongue covers 0.6 to 1.2 m. A shorter life makes it faster but leaves its reach the same.
    /// </summary>
    [Template(VisualEffect.Folder + "BulletShot")]
    private static SceneObject BulletShot() => Effect(
        new AttachedParticleEffect(),
        Star(2.3f, Powder),
        Tongues(1, length: 2, HotFire, angle: 0, life: 0.06f));

    [Template(VisualEffect.Folder + "CannonShot")]
    private static SceneObject CannonShot() => Effect(
        new AttachedParticleEffect(),
        Star(2.7f, Powder, life: 0.09f),
        Tongues(1, length: 2.8f, HotFire, angle: 0),
        Smoke(2, size: 0.9f, speed: 6, life: 0.5f, Haze.Fade(0.3f), angle: 20));

    [Template(VisualEffect.Folder + "Casing")]
    private static SceneObject Casing()
    {
        // The zeros are overwritten below. Debris works out the lifetime from the speed, so that
        // would be zero too and has to be set along with size and speed. The brass colour, the
        // single particle, the 25 degree cone and the gravity are kept.
        var casing = Debris(1, size: 0, speed: 0, Brass, angle: 25);
        casing.StartSize = 0.06f;
        casing.StartSpeed = new Between(3, 4.5f);
        casing.StartLifetime = 0.4f;
        casing.Facing = ParticleFacing.Velocity;
        casing.Stretch = 0.025f;
        // The turn belongs to the child, so the root keeps its own orientation. As -90 about x
        // points the z axis straight up, -45 tilts it halfway up, and -90 about y swings it to the
        // side, away from the line of fire.
        return Effect(new AttachedParticleEffect { Stock = 48 })
            .With(new SceneObject("Port") { Turned = new(-45, -90, 0), Components = [casing] });
    }

    [Template(VisualEffect.Folder + "ShotgunShot")]
    private static SceneObject ShotgunShot()
    {
        // Speed is replaced just below, while the lifetime of 0 and the default cone of 80 degrees
        // stay as Sparks sets them in this template.
        var pellets = Sparks(22, speed: 0, life: 0, Tracer, size: 0.18f);
        pellets.StartSpeed = new Between(70, 190);
        // Sparks fall under gravity by default. Clearing it keeps the pellets on straight lines.
        pellets.Acceleration = Vector3.Zero;
        pellets.Stretch = 0.016f;
        pellets.ColourOverLife = null;
        // The same system is handed to the effect and added as a component. Both must be this one
        // instance, or the effect would hold an emitter that is not part of the object.
        return Effect(
            new ShotgunShotEffect { ConeBulletsEffect = pellets },
            pellets,
            Star(3.2f, Powder, life: 0.09f),
            Flames(3, size: 0.8f, speed: 18, life: 0.13f, angle: 16),
            Sparks(18, speed: 32, life: 0.4f, Tracer, angle: 26, size: 0.14f),
            Smoke(3, size: 1.3f, speed: 9, life: 0.5f, Haze.Fade(0.25f), angle: 55));
    }

    [Template(VisualEffect.Folder + "Bullet")]
    private static SceneObject Bullet() => Projectile("BulletTracer", size: 0.5f);

    [Template(VisualEffect.Folder + "Shell")]
    private static SceneObject Shell() => Projectile("ShellTracer", size: 0.8f);

    [Template(VisualEffect.Folder + "BulletTracer")]
    private static SceneObject BulletTracer() => Trail(width: 0.26f, seconds: 0.07f);

    [Template(VisualEffect.Folder + "ShellTracer")]
    private static SceneObject ShellTracer() => Trail(width: 0.4f, seconds: 0.11f);

    [Template(VisualEffect.Folder + "BulletHit")]
    private static SceneObject BulletHit() => Effect(
        new InheritedVelocityEffect(),
        Star(2.8f, Powder, life: 0.08f),
        Sparks(9, speed: 15, life: 0.4f, Powder));

    [Template(VisualEffect.Folder + "ShellHit")]
    private static SceneObject ShellHit() => Effect(
        new InheritedVelocityEffect(),
        Star(3.2f, Powder, life: 0.09f),
        Flames(3, size: 1.4f, speed: 5, life: 0.3f, angle: 70),
        Sparks(12, speed: 16, life: 0.45f, Powder));

    [Template(VisualEffect.Folder + "PelletHit")]
    private static SceneObject PelletHit() => Effect(
        new InheritedVelocityEffect(),
        Scattered(Star(1.5f, Powder, life: 0.14f), count: 7, width: 2),
        Scattered(Sparks(0, speed: 16, life: 0.55f, Powder, size: 0.13f), count: 20, width: 1.6f),
        Debris(7, size: 0.18f, speed: 8, Soot, angle: 80),
        Smoke(2, size: 1.6f, speed: 3, life: 0.7f, Soot.Fade(0.4f), angle: 60));

    [Template(VisualEffect.Folder + "BulletMiss")]
    private static SceneObject BulletMiss() => Effect(
        new InheritedVelocityEffect(),
        Smoke(4, size: 1.1f, speed: 7, life: 0.55f, Dust.Fade(0.55f), angle: 12),
        Debris(4, size: 0.13f, speed: 6, Earth, angle: 28),
        Sparks(2, speed: 9, life: 0.2f, Tracer, angle: 60));

    [Template(VisualEffect.Folder + "PelletMiss")]
    private static SceneObject PelletMiss() => Effect(
        new InheritedVelocityEffect(),
        Scattered(Smoke(0, size: 1.2f, speed: 5, life: 0.65f, Dust.Fade(0.6f), angle: 12), count: 10, width: 2.2f),
        Scattered(Debris(0, size: 0.14f, speed: 7, Earth, angle: 25), count: 12, width: 2.2f),
        Scattered(Sparks(0, speed: 9, life: 0.2f, Tracer, angle: 60), count: 5, width: 2.2f));

    /// <summary>
    /// The trail is a template name without the folder. It has to match the BulletTracer or
    /// ShellTracer template in this class, so rename both together.
    /// </summary>
    private static SceneObject Projectile(string trail, float size) => Effect(
        new BulletProjectileEffect { TrailEffectName = trail },
        new BillboardController { Size = new(size), Colour = HotFire, Material = Material.Glowing(0.4f, cover: 0.8f) });

    private static SceneObject Trail(float width, float seconds) => Effect(
        new TrailEffect(),
        new TrailRenderer
        {
            FadeTime = seconds,
            Width = width,
            Colours = new((0.4f, Colour.White), (1, Colour.White.Fade(0))),
            Shape = SpriteShape.Band,
            Material = Material.Glowing(0.25f, cover: 0.95f).Set(MaterialProperty.SecondColour, HotFire),
        },
        // Grows wider and redder with distance, so that the shooter can follow it.
        new TrailLifetimeAnimation
        {
            MinLifetime = 0.25f,
            MaxLifetime = 0.35f,
            WidthOverLifetime = Curve.Linear((0, 1), (1, 2.4f)),
            ColorOverLifetime = new((0, Tracer), (1, SpentTracer)),
        });

    /// <summary>Emits a burst from a patch of the surface instead of from one point.</summary>
    private static ParticleSystem Scattered(ParticleSystem spray, int count, float width)
    {
        // Changes the given emitter and returns it, so pass a fresh one. The count replaces the
        // builder's own, which is why callers can give 0, and why a Star, normally one particle,
        // becomes 7 in PelletHit. The box is flat along z, the spray direction, and the cone angle
        // is kept.
        spray.Burst = count;
        spray.Emitter = spray.Emitter with { Box = new(width, width, 0) };
        return spray;
    }
}
