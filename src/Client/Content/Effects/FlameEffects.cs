using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The flamethrower: a jet that starts blue and thin, billows, and leaves what it touches burning for a moment.</summary>
internal static class FlameEffects
{
    private static readonly Colour Pilot = new(0x2f6bff);

    [Template(VisualEffect.Folder + "Flame")]
    private static SceneObject Jet()
    {
        // Speed, drag and lifetime match the range of flamethrowers. The jet stays low, so the target's tower shows above it.
        var flames = Flames(0, size: 2, speed: 0, life: 0, angle: 3).Steadily(52);
        flames.Emitter = EmissionShape.Cone(4.2f) with { Scale = new(1, 0.3f, 1) };
        flames.StartSpeed = new Between(52, 62);
        flames.Drag = 1.4f;
        flames.StartLifetime = new Between(0.6f, 0.85f);
        flames.Acceleration = Vector3.UnitY;
        flames.SizeOverLife = Curve.Linear((0, 0.2f), (0.15f, 0.4f), (0.55f, 0.8f), (1, 1.2f));
        flames.ColourOverLife = new Gradient((0.1f, Colour.White), (0.4f, Colour.White.Fade(0.55f)), (1, Colour.White.Fade(0.3f)));
        // Stretched along their velocity, these join the first metres into one stream.
        var stream = Flames(0, size: 0.55f, speed: 0, life: 0, angle: 1.5f).Steadily(50);
        stream.StartSpeed = new Between(44, 54);
        stream.Drag = 1.4f;
        stream.StartLifetime = 0.42f;
        stream.Facing = ParticleFacing.Velocity;
        stream.Stretch = -0.075f;
        stream.Acceleration = flames.Acceleration;
        stream.SizeOverLife = Curve.Linear((0, 0.7f), (1, 2.8f));
        var embers = Sparks(0, speed: 34, life: 0.7f, Fire, angle: 9, size: 0.11f).Steadily(22);
        embers.Stretch = 0.015f;
        return Effect(
            new FlamethrowerEffect(),
            flames,
            stream,
            embers,
            Tongues(0, length: 1.3f, Pilot, angle: 24).Steadily(50),
            Flash(0.9f, Pilot).Steadily(30));
    }

    [Template(VisualEffect.Folder + "FlameHit")]
    private static SceneObject Hit() => Effect(
        new InheritedVelocityEffect(),
        Flames(1, size: 1.1f, speed: 4, life: 0.6f),
        Sparks(3, speed: 8, life: 0.7f, Fire, size: 0.12f));

    [Template(VisualEffect.Folder + "FlameMiss")]
    private static SceneObject Miss() => Effect(new InheritedVelocityEffect(), Flames(1, size: 1.3f, speed: 2, life: 0.7f, angle: 30));
}
