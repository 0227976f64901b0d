/*
 * Paints three still lifes of keys: two on a string, five on a ring and a heap in an open case.
 * The first two hang their parts from a raised origin set by s.Upright, with y growing downwards
 * from it. The case depends on the order of its calls: Case, then the heap, then CaseFront over
 * the keys' lower ends.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.PackContainers;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>The packs of keys, from a pair to a case.</summary>
internal static class KeyPacks
{
    public static void FewKeys(StillLife s)
    {
        s.FloorShadow(130, 90);
        using var _ = s.Upright(0, -172);
        s.Key(-30, 8, 0, 1.5f, 22, .14f);
        s.Key(18, 4, 0, 1.6f, -20);
        s.Line("M-30 6C-50 -60 36 -66 18 2", Hue.Ink, 10);
        s.Line("M-30 6C-50 -60 36 -66 18 2", Hue.Brass, 6);
        s.Sparkle(92, -20, 18);
    }

    public static void RingOfKeys(StillLife s)
    {
        s.FloorShadow(170, 110);
        using var _ = s.Upright(0, -214);
        KeyRing(s, 1, [-64, 64, -33, 33, 0]);
        s.Sparkle(128, -40, 20);
        s.Sparkle(-124, -14, 14);
    }

    public static void CaseOfKeys(StillLife s)
    {
        s.FloorShadow(206, 140);
        Case(s, 280, 160, 128, Lacquer);
        // Keys lean outwards with their x. The last argument falls from about .64 at the back (z
        // -54) to 0 at the front (z 54), so the 54 must match the heap's depth.
        using (s.At(y: -128))
            s.Heap(new(108, 44, 54), 22, (at, whim) => s.Key(at.X, at.Y - 34, at.Z, .94f, at.X * .3f + whim * 40, (54 - at.Z) / 170));
        CaseFront(s, 280, 160, 128, Lacquer);
        s.Key(186, -100, 30, 1.06f, 12);
        s.Key(-128, -26, 140, 1, -76);
        s.Sparkle(-170, -250, 22);
    }

    private static void KeyRing(StillLife s, float scale, float[] angles)
    {
        using var ring = s.At(scale: scale);
        using (s.At(yaw: -14, pitch: -10))
            s.Slab(Circle(72) + Hole(59), 11, Gold);
        // Angles count from straight down, so 0 hangs at (0, 72) and 64 at about (65, 32). Callers
        // list the outer keys first, which leaves the middle one on top.
        foreach (float angle in angles)
        {
            var (sin, cos) = MathF.SinCos(angle * MathX.Deg2Rad);
            s.Key(sin * 72, cos * 72, 0, 1.24f, -angle * .72f, MathF.Abs(angle) / 400);
            s.Line($"M{sin * 72} {cos * 72}L{sin * 50} {cos * 50}", Darker(Gold, .7f), 12);
            s.Line($"M{sin * 72} {cos * 72}L{sin * 50} {cos * 50}", Gold, 8);
        }
    }
}
