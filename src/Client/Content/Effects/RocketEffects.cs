using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Rockets: a blast out of both ends of the tube, an arc of white smoke, a fireball.</summary>
internal static class RocketEffects
{
    [Template(VisualEffect.Folder + "RocketShot")]
    private static SceneObject Shot() => Effect(
        new AttachedParticleEffect(),
        Flash(0.9f, Fire, life: 0.1f),
        Smoke(2, size: 0.8f, speed: 5, life: 0.5f, Haze.Fade(0.22f), angle: 35));

    // It blows towards the camera, and so stays small.
    [Template(VisualEffect.Folder + "RocketBackFire")]
    private static SceneObject BackFire() => Effect(
        new AttachedParticleEffect(),
        Flames(4, size: 0.38f, speed: 11, life: 0.18f, angle: 12),
        Sparks(5, speed: 8, life: 0.3f, HotFire, angle: 22, size: 0.06f),
        Smoke(2, size: 0.55f, speed: 4, life: 0.4f, Haze.Fade(0.25f), angle: 20));

    [Template(VisualEffect.Folder + "Rocket")]
    private static SceneObject Rocket()
    {
        var engine = new SceneObject("Engine") { At = new(0, 0, -0.2f), Turned = new(0, 180, 0) };
        var effect = new RocketProjectileEffect { EnginePoint = engine.Transform, RocketEngineEffectName = "RocketEngine" };
        return new SceneObject { Components = [effect], Children = [engine] };
    }

    [Template(VisualEffect.Folder + "RocketEngine")]
    private static SceneObject Engine() => Effect(
        new RocketEngineEffect { TrailEffectName = "RocketTrail", ThrusterEffectName = "RocketThruster", SoundName = "RocketFlight" },
        new Billboard { Size = new(0.75f), Colour = HotFire, SortingOrder = 1, Material = Material.Glowing(0.45f, cover: 0.8f) });

    [Template(VisualEffect.Folder + "RocketThruster")]
    private static SceneObject Thruster() =>
        Effect(new AttachedParticleEffect(), Tongues(0, length: 1.7f, Fire, angle: 5).Steadily(60));

    [Template(VisualEffect.Folder + "RocketTrail")]
    private static SceneObject Trail() => Effect(
        new TrailEffect(),
        new TrailRenderer
        {
            FadeTime = 1.1f,
            Width = 0.8f,
            Step = 1,
            WidthOverLife = Curve.Linear((0, 0.25f), (0.3f, 0.6f), (1, 1)),
            Colours = new Gradient((0, Haze.Fade(0.9f)), (0.3f, Haze.Fade(0.5f)), (1, Haze.Fade(0))),
        },
        new TrailRandomOrder { MinOrder = -3, MaxOrder = 0 });

    [Template(VisualEffect.Folder + "RocketHit")]
    private static SceneObject Hit() => Effect(
        new InheritedVelocityEffect(),
        Flash(3, HotFire),
        Smoke(8, size: 2.4f, speed: 11, life: 1.2f, Soot.Fade(0.55f), angle: 100),
        Flames(12, size: 1.9f, speed: 14, life: 0.55f, angle: 100),
        Blaze(5, size: 1.5f, speed: 8, life: 0.3f, angle: 100),
        Sparks(16, speed: 15, life: 0.7f, HotFire));

    [Template(VisualEffect.Folder + "RocketMiss")]
    private static SceneObject Miss() => Effect(
        new InheritedVelocityEffect(),
        Blaze(5, size: 1.4f, speed: 8, life: 0.25f, angle: 60),
        Smoke(8, size: 2.4f, speed: 12, life: 1.2f, Earth.Fade(0.6f), angle: 35),
        Flames(9, size: 1.6f, speed: 12, life: 0.42f, angle: 70),
        Debris(14, size: 0.24f, speed: 11, Earth),
        Wave(6, Fire, life: 0.3f, liesOnGround: true));
}
