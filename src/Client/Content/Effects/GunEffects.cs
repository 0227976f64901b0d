using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Powder weapons: yellow tracers one by one, or a fan of pellets. Sparks on armour, spurts of earth beside it.</summary>
internal static class GunEffects
{
    private static readonly Colour Tracer = new(0xff9a1a);

    [Template(VisualEffect.Folder + "BulletShot")]
    private static SceneObject BulletShot() => Effect(
        new AttachedParticleEffect(),
        Flash(0.7f, HotFire, life: 0.05f),
        Tongues(1, length: 1.7f, HotFire, angle: 0, life: 0.05f),
        Tongues(5, length: 0.65f, Tracer, angle: 80, life: 0.05f));

    [Template(VisualEffect.Folder + "CannonShot")]
    private static SceneObject CannonShot() => Effect(
        new AttachedParticleEffect(),
        Flash(1, HotFire),
        Tongues(1, length: 2.6f, HotFire, angle: 0),
        Tongues(5, length: 0.9f, Tracer, angle: 85),
        Smoke(2, size: 0.9f, speed: 6, life: 0.5f, Haze.Fade(0.3f), angle: 20));

    [Template(VisualEffect.Folder + "ShotgunShot")]
    private static SceneObject ShotgunShot()
    {
        var pellets = Sparks(14, speed: 0, life: 0, Tracer, size: 0.13f);
        (pellets.StartSpeed, pellets.Acceleration, pellets.Stretch) = (new Between(110, 220), Vector3.Zero, 0.011f);
        return Effect(
            new ShotgunShotEffect { ConeBulletsEffect = pellets },
            pellets,
            Flash(1.1f, HotFire),
            Tongues(7, length: 1.7f, Fire, angle: 35),
            Flames(4, size: 0.7f, speed: 20, life: 0.13f, angle: 14),
            Sparks(7, speed: 16, life: 0.35f, Tracer, angle: 28, size: 0.09f),
            Smoke(2, size: 1.1f, speed: 11, life: 0.55f, Haze.Fade(0.22f), angle: 20));
    }

    [Template(VisualEffect.Folder + "Bullet")]
    private static SceneObject Bullet() => Projectile("BulletTracer", size: 0.45f);

    [Template(VisualEffect.Folder + "Shell")]
    private static SceneObject Shell() => Projectile("ShellTracer", size: 0.8f);

    [Template(VisualEffect.Folder + "BulletTracer")]
    private static SceneObject BulletTracer() => Trail(width: 0.22f, seconds: 0.045f);

    [Template(VisualEffect.Folder + "ShellTracer")]
    private static SceneObject ShellTracer() => Trail(width: 0.36f, seconds: 0.08f);

    [Template(VisualEffect.Folder + "BulletHit")]
    private static SceneObject BulletHit() => Effect(
        new InheritedVelocityEffect(),
        Flash(1.3f, HotFire),
        Sparks(7, speed: 11, life: 0.35f, Tracer));

    [Template(VisualEffect.Folder + "ShellHit")]
    private static SceneObject ShellHit() => Effect(
        new InheritedVelocityEffect(),
        Flash(2, HotFire),
        Flames(3, size: 1.1f, speed: 4, life: 0.22f, angle: 70),
        Sparks(10, speed: 13, life: 0.45f, Tracer));

    [Template(VisualEffect.Folder + "PelletHit")]
    private static SceneObject PelletHit() => Effect(
        new InheritedVelocityEffect(),
        Scattered(Flash(0.9f, HotFire, life: 0.11f), count: 6, width: 1.3f),
        Scattered(Sparks(0, speed: 12, life: 0.5f, Tracer), count: 20, width: 1.3f),
        Smoke(2, size: 1.4f, speed: 3, life: 0.6f, Soot.Fade(0.4f), angle: 60));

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

    private static SceneObject Projectile(string trail, float size) => Effect(
        new BulletProjectileEffect { TrailEffectName = trail },
        new Billboard { Size = new(size), Colour = HotFire, Material = Material.Glowing(0.4f, cover: 0.8f) });

    private static SceneObject Trail(float width, float seconds) => Effect(
        new TrailEffect(),
        new TrailRenderer
        {
            FadeTime = seconds,
            Width = width,
            Shape = SpriteShape.Band,
            Material = Material.Glowing(0.3f, cover: 0.9f).Set(MaterialProperty.Colour, Tracer).Set(MaterialProperty.SecondColour, HotFire),
        });

    /// <summary>Starts them all over a patch of the surface, in place of one point.</summary>
    private static ParticleSystem Scattered(ParticleSystem spray, int count, float width)
    {
        (spray.Burst, spray.Emitter) = (count, spray.Emitter with { Box = new(width, width, 0) });
        return spray;
    }
}
