/*
 * Builds the templates for a rocket's launch, flight and impact. The flight is a chain of names:
 * Rocket names RocketEngine as its engine effect, and RocketEngine names RocketTrail and
 * RocketThruster. Those strings are the template names without the folder, so renaming one means
 * changing the template that refers to it. The launch and impact templates stand alone.
 */
using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Rockets: a blast out of both ends of the tube, an arc of grey smoke, a fireball.</summary>
internal static class RocketEffects
{
    private static readonly Colour Exhaust = new(0x96959a);

    [Template(VisualEffect.Folder + "RocketShot")]
    private static SceneObject Shot() => Effect(
        new AttachedParticleEffect(),
        Flash(1, Fire, life: 0.1f),
        Smoke(2, size: 0.8f, speed: 5, life: 0.5f, Haze.Fade(0.22f), angle: 35));

    // It blows towards the camera, and so stays small.
    [Template(VisualEffect.Folder + "RocketBackFire")]
    private static SceneObject BackFire() => Effect(
        new AttachedParticleEffect(),
        Flames(4, size: 0.45f, speed: 13, life: 0.17f, angle: 12),
        Sparks(5, speed: 8, life: 0.3f, HotFire, angle: 22, size: 0.06f),
        Smoke(2, size: 0.55f, speed: 4, life: 0.4f, Haze.Fade(0.25f), angle: 20));

    [Template(VisualEffect.Folder + "Rocket")]
    private static SceneObject Rocket()
    {
        // Half a turn about y makes the z axis point backwards. Sprays emit along z, so an engine
        // effect aligned with this point blows its flames out behind the rocket.
        var engine = new SceneObject("Engine") { At = new(0, 0, -0.2f), Turned = new(0, 180, 0) };
        var effect = new RocketProjectileEffect { EnginePoint = engine.Transform, RocketEngineEffectName = "RocketEngine" };
        return new SceneObject { Components = [effect], Children = [engine] };
    }

    [Template(VisualEffect.Folder + "RocketEngine")]
    private static SceneObject Engine() => Effect(
        new RocketEngineEffect { TrailEffectName = "RocketTrail", ThrusterEffectName = "RocketThruster", SoundName = "RocketFlight" },
        Star(1.6f, Fire).Steadily(30));

    /// <summary>
    /// Steadily replaces the count of 0 with a stream. At 60 a second and a life of 0.07 s, about
    /// four tongues are alive at once, enough to look like one flame.
    /// </summary>
    [Template(VisualEffect.Folder + "RocketThruster")]
    private static SceneObject Thruster() =>
        Effect(new AttachedParticleEffect(), Tongues(0, length: 1.7f, Fire, angle: 5).Steadily(60));

    [Template(VisualEffect.Folder + "RocketTrail")]
    private static SceneObject Trail() => Effect(
        new TrailEffect(),
        new TrailRenderer
        {
            FadeTime = 1.1f,
            Width = 1,
            Step = 1,
            WidthOverLife = Curve.Linear((0, 0.25f), (0.3f, 0.6f), (1, 1)),
            Colours = new Gradient((0, Fire), (0.07f, Exhaust), (0.4f, Exhaust.Fade(0.75f)), (1, Haze.Fade(0))),
        },
        // Thin in front of the shooter, and thick where it is seen from a distance.
        new SmokeTrailAnimation { MinLifetime = 1, MaxLifetime = 1.5f, WidthOverLifetime = Curve.Linear((0, 0.6f), (1, 1.4f)) },
        new TrailRandomOrder { MinOrder = -3, MaxOrder = 0 });

    /// <summary>
    /// The fireball is a scene object and not a component, so it is added through With and not in
    /// the list of sprays. It sits 4.4 * 0.15 = 0.66 out along the z axis.
    /// </summary>
    [Template(VisualEffect.Folder + "RocketHit")]
    private static SceneObject Hit() => Effect(
        new InheritedVelocityEffect(),
        Star(5, Fire, life: 0.08f),
        Smoke(6, size: 2.4f, speed: 11, life: 1.2f, Soot.Fade(0.55f), angle: 100),
        Flames(8, size: 2, speed: 17, life: 0.6f, angle: 100),
        Debris(8, size: 0.2f, speed: 11, Soot, angle: 80),
        Sparks(16, speed: 19, life: 0.7f, Fire)).With(Fireball(4.4f, life: 0.55f));

    /// <summary>
    /// Earth-coloured smoke in a narrow 35 degree cone rises as a column, where a hit spreads soot
    /// over 100 degrees.
    /// </summary>
    [Template(VisualEffect.Folder + "RocketMiss")]
    private static SceneObject Miss() => Effect(
        new InheritedVelocityEffect(),
        Smoke(7, size: 2.4f, speed: 12, life: 1.2f, Earth.Fade(0.6f), angle: 35),
        Flames(6, size: 1.7f, speed: 14, life: 0.5f, angle: 70),
        Debris(14, size: 0.2f, speed: 11, Earth),
        Wave(6, Fire, life: 0.3f, liesOnGround: true)).With(Fireball(3.6f, life: 0.45f));
}
