/*
 * Paints the coin packs and the pot of the second helping on a floor that the caller has already
 * set up. The painters work from back to front: shadow, things behind, container, contents, then
 * loose coins in front. Sack, drum and pot have their coins heaped at the height of their opening,
 * so a change of height has to be made in both places.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.PackContainers;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>The packs of coins, from a few to a drum.</summary>
internal static class CoinPacks
{
    private static readonly Colour Sacking = new(0xA9713F);

    public static void FewCoins(StillLife s)
    {
        s.FloorShadow(150, 112);
        s.Stack(-6, -36, 9, .92f);
        s.Stack(-70, 44, 5, .92f);
        s.Coin(72, -52, 50, 1.04f, roll: 8);
        s.Sparkle(70, -170, 18);
    }

    public static void SackOfCoins(StillLife s)
    {
        const string sack = "M-66 -176C-120 -140 -138 -70 -122 -24C-108 22 108 22 122 -24C138 -70 120 -140 66 -176Z";
        s.FloorShadow(186, 126);
        // The sack is a flat shape that faces the viewer, with its roundness painted on. The coins
        // around it are solid and stand on the floor.
        using (s.Upright())
        {
            s.Patch(sack, Sacking, 4);
            using (s.Inside(sack))
            {
                // Reaches beyond the sack on the right and below, and relies on the clip to give
                // it the sack's edge.
                s.Fill("M40 -180C110 -110 110 -10 -120 -14V40H150V-180Z", Darker(Sacking, .36f));
                s.Line("M-72 -150C-98 -124 -108 -94 -106 -66", Lighter(Sacking, .3f), 9);
                s.Line("M-36 -170L-46 -140M0 -168V-144M34 -170L46 -138", Darker(Sacking, .5f), 4);
            }
            using (s.At(-6, -82))
                s.Stamp(Hue.Bone.Fade(.8f));
            s.Patch("M-68 -170L-96 -206C-60 -232 60 -232 96 -206L68 -170C30 -158 -30 -158 -68 -170Z", Lighter(Sacking, .14f), 4);
            // The dark oval is the inside of the sack, so it has to be there before the coins are
            // heaped over it.
            s.Fill(Oval(82, 17, 0, -207), Darker(Sacking, .9f));
            s.Line("M-70 -171C-30 -156 30 -156 70 -171", Hue.Ink, 14);
            s.Line("M-70 -171C-30 -156 30 -156 70 -171", Hue.Rust, 9);
        }
        using (s.At(y: -216))
            s.CoinHeap(new(66, 30, 30), 15, .58f);
        s.Stack(146, -6, 6);
        s.Stack(-92, 112, 3);
        s.Coin(104, -36, 96, .72f, roll: 10);
        s.Sparkle(126, -236, 18);
    }

    public static void DrumOfCoins(StillLife s)
    {
        s.FloorShadow(208, 146);
        s.Stack(-158, 20, 12);
        s.Stack(126, -84, 14);
        s.Pillar(Circle(104), 206, Enamel);
        // The light edge overlaps the top of the dark hoop by 2 and rises 1 above it. The hoop at
        // 50 is dark up to 59 and light from 57 to 60.
        foreach (float height in (float[])[0, 50, 152])
        {
            s.Band(Circle(107), height, height + 9, Darker(Enamel, .55f));
            s.Band(Circle(107), height + 7, height + 10, Lighter(Enamel, .3f));
        }
        // Turns first and moves out second, in two scopes, so that the stamp lands on the round
        // wall and faces outwards.
        using (s.At(yaw: 16))
        using (s.At(0, -105, 104))
            s.Stamp(Hue.Bone.Fade(.9f));
        Rim(s, 110, 214, Enamel);
        using (s.At(y: -214))
            s.CoinHeap(new(90, 70, 84), 40, .6f);
        s.Stack(166, 0, 8);
        s.Stack(-104, 116, 6);
        using (s.At(10, 0, 116))
            s.CoinHeap(new(64, 20, 16), 8, .62f);
        s.Coin(140, -38, 88, .76f, roll: 10);
        s.Sparkle(140, -290, 22);
    }

    public static void PotOfCoins(StillLife s)
    {
        s.FloorShadow(176, 130);
        using (s.Upright(0, -110))
        {
            // The handles are painted before the pot, which covers their inner part. They reach in
            // to 94, and the pot's top has a radius of 116.
            foreach (float x in (float[])[-122, 122])
                s.Slab(Circle(28, x) + Hole(17, x), 6, Gunmetal);
        }
        s.Pillar(Circle(116), 124, Gunmetal, .84f);
        // The pot narrows to about 97 at its foot, so at the height of this band its wall is at
        // about 108. A radius of 109 lies just outside it.
        s.Band(Circle(109), 62, 84, Hue.Rust.Fade(.85f));
        Rim(s, 124, 134, Tin);
        using (s.At(y: -134))
        {
            // The spoon goes in before the gear and the coins, so that they hide its lower end.
            using (s.Upright(52, -40, -30, 26))
                s.Slab("M-9 0L-13 -112A13 13 0 0 1 13 -112L9 0Z", 8, Timber);
            s.Gear(-54, -58, -20, .96f);
            s.CoinHeap(new(92, 44, 84), 28, .6f);
        }
        s.Coin(134, -34, 70, .68f, roll: 10);
        s.Sparkle(-140, -226, 18);
    }
}
