/*
 * Paints five still lifes of gems on the StillLife that each method is given. Height is negative
 * y, so a block opened with s.At(y: -130) works from a level 130 above the floor, and leaving the
 * block restores the old one. Steps run from back to front, as later shapes cover earlier ones:
 * floor shadow, container if there is one, heap in its mouth, then loose gems and a sparkle. Mug
 * and Rim come from PackContainers, while the barrow and the tub are built here and share Wheel.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.PackContainers;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>The packs of gems, from a few to a tub on wheels.</summary>
internal static class GemPacks
{
    public static void FewGems(StillLife s)
    {
        s.FloorShadow(130, 100);
        s.Gem(-4, -72, -10, 1.5f, -8);
        s.Gem(-62, -22, 70, .76f, -42);
        s.Gem(86, -24, 20, .86f, 38);
        s.Sparkle(-62, -140, 18);
    }

    public static void MugOfGems(StillLife s)
    {
        s.FloorShadow(150, 112);
        Mug(s, 74, 130);
        using (s.At(y: -130))
            s.GemHeap(new(54, 34, 50), 10, .6f);
        s.Gem(-78, -20, 84, .7f, -40);
        s.Gem(92, -20, 70, .62f, 36);
        s.Sparkle(-84, -196, 18);
    }

    public static void PailOfGems(StillLife s)
    {
        s.FloorShadow(168, 126);
        s.Pillar(Circle(104), 156, Tin, .74f);
        // The radii follow the wall, which widens from about 77 at the foot (104 × .74) to 104 at
        // the top. A band moved up or down needs a new radius, or it sinks into the wall or floats
        // off it.
        s.Band(Circle(86), 44, 50, Gunmetal.Fade(.7f));
        s.Band(Circle(96), 102, 108, Gunmetal.Fade(.7f));
        Rim(s, 110, 164, Tin);
        using (s.At(y: -164))
            s.GemHeap(new(88, 56, 84), 24, .62f);
        using (s.Upright(0, -140))
        {
            s.Line("M-106 0C-104 112 104 112 106 0", Hue.Ink, 11);
            s.Line("M-106 0C-104 112 104 112 106 0", Gunmetal, 6);
            s.Relief(Block(64, 20, 0, 84, 8), 6, Timber);
        }
        s.Gem(-94, -22, 96, .76f, -38);
        s.Gem(126, -24, 24, .8f, 32);
        s.Gem(92, -14, 100, .5f, -30);
        s.Sparkle(122, -240, 20);
    }

    public static void BarrowOfGems(StillLife s)
    {
        s.FloorShadow(200, 120);
        // The far side of the frame comes first, so that the near one covers it.
        foreach (float z in (float[])[-50, 62])
        {
            using var _ = s.At(z: z);
            s.Slab("M-140 -62L118 -104L192 -150L200 -138L124 -88L98 -82L112 0H96L72 -76L-136 -46Z", 12, Gunmetal);
            s.Relief("M170 -140L204 -162L216 -142L182 -120Z", 3, Timber);
            // Only the far pass adds the wheel. It inherits that pass's z of -50, so its 76 puts
            // it at 26, between the two sides of the frame.
            if (z < 0)
                Wheel(s, -132, 76, 54, Hue.Peat, Hue.Gorse);
        }
        using (s.At(y: -76))
            s.Pillar(Block(272, 176, round: 34), 88, Olive, .66f);
        using (s.At(y: -170, pitch: 90))
        {
            s.Slab(Block(286, 190, round: 38), 12, Olive);
            s.Fill(Block(264, 168, round: 30), Darker(Glass, .8f));
        }
        using (s.At(y: -170))
            s.GemHeap(new(124, 66, 80), 42, .62f);
        s.Gem(30, -20, 124, .66f, 34);
        s.Sparkle(138, -262, 20);
    }

    public static void TubOfGems(StillLife s)
    {
        s.FloorShadow(208, 140);
        foreach (float x in (float[])[-130, -44, 44, 130])
            s.Pillar(Block(34, 190, x), 8, Darker(Timber, .4f));
        foreach (float z in (float[])[-66, 72])
        {
            using var _ = s.At(y: -8);
            s.Pillar(Block(350, 12, 0, z), 9, Tin);
        }
        using (s.At(y: -48))
            s.Pillar(Block(300, 184, round: 12), 122, Lacquer, .8f);
        // The fittings lean with the wall. Half the depth grows from 73.6 (92 × .8) to 92 over a
        // height of 122, a slope of about 8.6 degrees.
        using (s.At(0, -108, 83, pitch: -8.5f))
        {
            foreach (float x in (float[])[-88, 88])
            {
                s.Relief(Block(24, 116, x), 4, Gunmetal);
                s.Rivet(x, -30, Tin);
            }
            s.Fill("M-18 -30H18L32 -12L0 26L-32 -12Z", Hue.Bone.Fade(.9f));
        }
        Wheel(s, -78, 92, 40, Gunmetal, Gold);
        Wheel(s, 78, 92, 40, Gunmetal, Gold);
        using (s.At(y: -182, pitch: 90))
        {
            s.Slab(Block(320, 204, round: 14), 18, Gunmetal);
            s.Fill(Block(292, 176, round: 8), Darker(Glass, .8f));
        }
        using (s.At(y: -182))
        {
            s.GemHeap(new(146, 58, 90), 54, .62f);
            s.Gem(0, -92, 30, 1.36f, 6);
        }
        s.Gem(-136, -24, 136, .76f, -36);
        s.Gem(194, -28, 60, .8f, 30);
        s.Sparkle(146, -286, 24);
    }

    /// <summary>
    /// Lifts the centre by the radius, so that a wheel of any size stands on the floor. The z
    /// counts from the scope that is open at the call.
    /// </summary>
    private static void Wheel(StillLife s, float x, float z, float radius, Colour tyre, Colour hub)
    {
        using var _ = s.At(x, -radius, z);
        s.Slab(Circle(radius), 20, Lighter(tyre, .12f));
        s.Relief(Circle(radius * .6f), 3, hub);
        using var face = s.At(z: 3);
        s.Rivet(0, 0, Tin, radius * .22f);
    }
}
