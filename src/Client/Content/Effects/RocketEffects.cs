using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Rockets: a blast out of both ends of the tube, an arc of white smoke, a fireball.</summary>
internal static class RocketEffects
{
    [Template(VisualEffect.Folder + "RocketShot")]
    private static SceneObject Shot() => Effect(
        new AttachedParticleEffect(),
        Flash(1.4f, Fire, life: 0.1f),
        Smoke(4, size: 1, speed: 5, life: 0.6f, Haze.Fade(0.35f), angle: 35));

    // It blows towards the camera, and so stays small.
    [Template(VisualEffect.Folder + "RocketBackFire")]
    private static SceneObject BackFire() => Effect(
        new AttachedParticleEffect(),
        Flames(5, size: 0.55f, speed: 11, life: 0.18f, angle: 12),
        Sparks(5, speed: 8, life: 0.3f, HotFire, angle: 22, size: 0.06f),
        Smoke(2, size: 0.8f, speed: 4, life: 0.45f, Haze.Fade(0.3f), angle: 20));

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
        new Billboard { Size = new(1.2f), Colour = HotFire, SortingOrder = 1, Material = Material.Glowing(0.6f, cover: 0.5f) });

    [Template(VisualEffect.Folder + "RocketThruster")]
    private static SceneObject Thruster() =>
        Effect(new AttachedParticleEffect(), Flames(0, size: 0.7f, speed: 4, life: 0.09f, angle: 8).Steadily(110));

    [Template(VisualEffect.Folder + "RocketTrail")]
    private static SceneObject Trail() => Effect(
        new TrailEffect(),
        new TrailRenderer
        {
            FadeTime = 1.3f,
            Width = 0.9f,
            Step = 1,
            WidthOverLife = Curve.Linear((0, 0.3f), (0.3f, 0.8f), (1, 1.3f)),
            Colours = new Gradient((0, Haze.Fade(0.9f)), (0.3f, Haze.Fade(0.55f)), (1, Haze.Fade(0))),
        },
        new TrailRandomOrder { MinOrder = -3, MaxOrder = 0 });

    [Template(VisualEffect.Folder + "RocketHit")]
    private static SceneObject Hit() => Effect(
        new InheritedVelocityEffect(),
        Flash(5, HotFire, life: 0.09f),
        Smoke(6, size: 2.4f, speed: 7, life: 1.1f, Soot.Fade(0.55f), angle: 100),
        Flames(9, size: 2.1f, speed: 9, life: 0.48f, angle: 100),
        Sparks(16, speed: 15, life: 0.7f, HotFire));

    [Template(VisualEffect.Folder + "RocketMiss")]
    private static SceneObject Miss() => Effect(
        new InheritedVelocityEffect(),
        Flash(4, HotFire, life: 0.09f),
        Smoke(8, size: 2.4f, speed: 12, life: 1.2f, Colour.Mix(Dust, Earth, 0.5f).Fade(0.6f), angle: 35),
        Flames(7, size: 1.8f, speed: 8, life: 0.38f, angle: 70),
        Debris(14, size: 0.24f, speed: 11, Earth),
        Wave(6, Fire, life: 0.3f, liesOnGround: true));
}
