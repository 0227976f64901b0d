/*
 * Builds one template for each of three kinds of breakage, under the public name constants that
 * callers share with the template paths. Each template passes its sprays and sound to Burst, which
 * widens the emitters, turns them upwards and adds the effect and audio components.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The splinters, dust and sounds of props that break.</summary>
internal static class BreakEffects
{
    public const string Wood = "WoodBreakEffect", Metal = "MetalBreakEffect", Collapse = "CollapseEffect";

    private static readonly Colour Splinter = new(0xc9a26a), PaleDust = new(0xcfc2aa);

    [Template(VisualEffect.Folder + Wood)]
    private static SceneObject WoodBreak() => Burst(
        "WoodBreak",
        width: 2,
        Smoke(5, size: 1.9f, speed: 5, life: 0.8f, PaleDust.Fade(0.4f), angle: 80),
        Debris(22, size: 0.16f, speed: 8, Splinter, angle: 65));

    [Template(VisualEffect.Folder + Metal)]
    private static SceneObject MetalBreak() => Burst(
        "MetalBreak",
        width: 0.8f,
        Smoke(3, size: 1.6f, speed: 4, life: 0.7f, PaleDust.Fade(0.3f), angle: 80),
        Sparks(12, speed: 8, life: 0.5f, HotFire, size: 0.12f));

    [Template(VisualEffect.Folder + Collapse)]
    private static SceneObject Collapsing() => Burst(
        "Collapse",
        width: 6,
        Smoke(10, size: 3.4f, speed: 7, life: 1.6f, PaleDust.Fade(0.55f), angle: 85),
        Debris(40, size: 0.24f, speed: 11, Splinter, angle: 70));

    private static SceneObject Burst(string sound, float width, params ParticleSystem[] sprays)
    {
        // The copy changes only Box, so the cone angle that Smoke, Debris or Sparks chose is kept.
        // Upwards turns about the x axis, so the width still runs level along the prop's own x
        // axis: 6 m for the collapse, 0.8 m for metal.
        foreach (var spray in sprays)
            spray.Emitter = spray.Emitter with { Box = new(width, 0.5f, 0.5f) };
        return new SceneObject
        {
            Components = [new ParticleEffect { Stock = 4 }, new AudioTrigger { AudioSequence = [new(sound)] }],
            Children = [new SceneObject("Spray") { At = new(0, 0.7f, 0), Turned = Upwards, Components = sprays }],
        };
    }
}
