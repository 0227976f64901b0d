using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The flamethrower: a jet that starts blue and thin, billows, and leaves what it touches burning for a moment.</summary>
internal static class FlameEffects
{
    private static readonly Colour Pilot = new(0x4a8cff), Singed = new(0xb89880);

    [Template(VisualEffect.Folder + "Flame")]
    private static SceneObject Jet()
    {
        // Speed, drag and life carry it as far as the weapons of this kind reach.
        var flames = Flames(0, size: 2.8f, speed: 0, life: 0, angle: 3).Steadily(80);
        flames.Emitter = EmissionShape.Cone(3.2f) with { Scale = new(1, 0.6f, 1) };
        (flames.StartSpeed, flames.Drag, flames.StartLifetime) = (new Between(52, 62), 1.4f, new Between(0.6f, 0.8f));
        flames.SizeOverLife = Curve.Linear((0, 0.16f), (0.15f, 0.45f), (0.55f, 0.85f), (1, 1.1f));
        flames.StartColour = new ColourBetween(Colour.White.Fade(0.6f), Singed.Fade(0.6f));

        var core = Tongues(0, length: 2.4f, HotFire, angle: 2).Steadily(40);
        core.StartSize = 0.3f;
        return Effect(new FlamethrowerEffect(), flames, core, Flash(0.45f, Pilot).Steadily(30));
    }

    [Template(VisualEffect.Folder + "FlameHit")]
    private static SceneObject Hit() => Effect(
        new InheritedVelocityEffect(),
        Blaze(2, size: 1.1f, speed: 4, life: 0.45f),
        Sparks(2, speed: 6, life: 0.6f, Fire, size: 0.12f),
        Smoke(1, size: 1.8f, speed: 2, life: 1, Soot.Fade(0.35f)));

    [Template(VisualEffect.Folder + "FlameMiss")]
    private static SceneObject Miss() => Effect(new InheritedVelocityEffect(), Blaze(1, size: 1.1f, speed: 2, life: 0.5f, angle: 30));
}
