/*
 * Paints the bog oak chest from back to front: an open lid, the plinth and body, two walls and the
 * rim, then either the treasures or the closed lid, and last the emblem and the loose things on
 * the floor. Wall and Lid work in the coordinates that Draw or a hinge sets up, with y at zero on
 * the bottom edge and negative upwards. Lid serves both states and takes its opening angle in
 * degrees, where zero means closed.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.ChestParts;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>A chest of bog oak with antlers on its lid, among its treasures.</summary>
internal static class Hoard
{
    private static readonly Colour BogOak = new(0x4A3340), Horn = new(0xFFEBC4);

    public static void Draw(StillLife s, bool isOpen)
    {
        const float width = 356, depth = 200, height = 164;
        s.FloorShadow(262, 196);
        // The open lid stands behind the chest, so it is painted before the body. The closed one
        // comes after the rim it rests on.
        if (isOpen)
            Lid(s, width, depth, height, 100);

        s.Pillar(Block(width + 36, depth + 36, round: 22), 30, Gunmetal, 1.04f);
        using (s.At(y: -30))
            s.Pillar(Block(width, depth, round: 6), height - 30, BogOak);
        // At moves to the right side and then turns, so the chest's depth becomes the width of
        // this wall. It has room for one knot, the front for two.
        using (s.At(width / 2, yaw: 90))
            Wall(s, depth, [0]);
        using (s.At(z: depth / 2))
            Wall(s, width, [-94, 94]);
        // Starts at 148 and is 16 tall, so it ends flush with the body at 164. The mouth below
        // uses the same outline for its rim and must change with it.
        using (s.At(y: -height + 16))
            s.Pillar(Block(width + 18, depth + 18, round: 8), 16, Gold);

        if (isOpen)
        {
            Mouth(s, Block(width + 18, depth + 18, round: 8), Block(width - 20, depth - 20, round: 6), height, Gold, 186);
            using var _ = s.At(y: -height);
            s.Gear(-116, -52, -20, 1);
            s.CoinHeap(new(154, 66, 78), 58, .54f);
            s.Gem(116, -40, 30, .8f, 22);
            s.Gem(-74, -42, 56, .7f, -20);
            using (s.Upright(10, -96, 20, 8))
                Crown(s);
        }
        else
        {
            // The closed lid sits 9 above the rim. This band runs from 162 to 176 and fills that
            // gap from 164 to 173 with light.
            s.Band(Block(width + 8, depth + 8, round: 8), height - 2, height + 12, Shine);
            Lid(s, width, depth, height + 9, 0);
        }

        using (s.At(0, isOpen ? -98 : -124, depth / 2 + 10))
        {
            s.Relief(Rosette(12, 62, 52), 10, Gold);
            using var _ = s.At(z: 10);
            s.Fill(Circle(42), BogOak);
            s.Glow("M-28 -16L-14 -4L0 -26L14 -4L28 -16L23 12H-23ZM-23 17H23V25H-23Z", Shine);
        }
        s.Heather(-186, 136, 1);
        s.Stack(228, 24, 5, .56f);
        s.Stack(222, 104, 2, .56f);
        s.Gem(-104, -20, 164, .56f, -28);
        s.Coin(82, -8, 156, .54f, 62, -6);
    }

    private static void Wall(StillLife s, float width, float[] knots)
    {
        const string knot = "M0 -34C30 -10 24 22 0 30M0 -34C-30 -10 -24 22 0 30M-32 24C-26 -12 26 -12 32 24C20 32 -20 32 -32 24";
        s.Line($"M{-width / 2} -70H{width / 2}M{-width / 2} -110H{width / 2}", Darker(BogOak, .7f), 3);
        foreach (float x in knots)
        {
            using var _ = s.At(x, -88);
            // A wide, faint stroke under a narrow, bright one makes the knot seem to glow. The
            // order matters, as the wide one would dim the other.
            s.Glow(knot, Hue.Ember.Fade(.3f), 13);
            s.Glow(knot, Hue.Gorse, 5);
        }
        foreach (float x in (float[])[-width / 2 + 14, width / 2 - 14])
        {
            s.Relief(Block(34, 120, x, -90, 3), 7, Gold);
            using var _ = s.At(z: 7);
            s.Rivet(x, -56, Gold, 6);
            s.Rivet(x, -118, Gold, 6);
        }
    }

    private static void Lid(StillLife s, float width, float depth, float height, float degrees)
    {
        const string antler = """
            M14 -6C46 -12 84 -18 116 -36C156 -58 184 -98 188 -164C176 -138 168 -122 154 -108C154 -126 150 -144 140 -162
            C136 -132 134 -108 124 -84C118 -78 110 -72 102 -68C104 -90 100 -112 88 -134C86 -106 84 -80 72 -54C66 -51 58 -48 52 -47
            C54 -62 50 -78 40 -94C38 -68 30 -46 10 -32Z
            """;
        bool isOpen = degrees > 0;
        // The lid turns about the back top edge, so the pitch is applied there. The next scope
        // then moves back to the lid's middle, around which its parts are drawn.
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        // When the lid is open its top faces away, so the antlers go first and the lid covers
        // their lower part.
        if (isOpen)
        {
            using (s.At(0, -24, 56, pitch: -90, scale: .8f))
                Antlers();
        }

        s.Pillar(Block(width + 22, depth + 22, round: 8), 22, Gold);
        if (isOpen)
        {
            using var _ = s.At(pitch: -90);
            Lining(s, Block(width - 18, depth - 18, round: 6), Hue.HeatherDeep);
            return;
        }

        // The outline is that of the flat top, and the last factor widens the foot. For a width of
        // 356 the top is 362 * .76, about 275, and the foot is 362 again.
        using (s.At(y: -22))
            s.Pillar(Block((width + 6) * .76f, (depth + 6) * .76f, round: 5), 58, BogOak, 1 / .76f);
        using (s.At(y: -80, pitch: 90))
            s.Line(Block(width * .76f - 26, depth * .76f - 26, round: 8), Hue.Ember.Fade(.8f), 4);
        // Lies on the sloping side. The lid narrows by about 43 on each side over a height of 58,
        // which is a slope of about 37 degrees, and halfway up its side is about 160 from the
        // middle.
        using (s.At(width / 2 - 18, -51, yaw: 90, pitch: 37))
            s.Relief("M0 -24L30 0L0 24L-30 0Z", 4, Gold);
        using (s.At(0, -50, depth / 2 + 2))
            Antlers();
        s.Gem(0, -66, depth / 2 + 12, .82f);

        void Antlers()
        {
            // The path has the right antler alone. Turning it by 180 degrees gives the left one,
            // and the shift of 12, the slab's thickness, keeps both in the same layer of depth.
            using (s.At(z: -12, yaw: 180))
                s.Slab(antler, 12, Horn);
            s.Slab(antler, 12, Horn);
        }
    }

    private static void Crown(StillLife s)
    {
        using var _ = s.At(yaw: -14, pitch: -12);
        s.Slab("M-62 -34L-32 -6L0 -54L32 -6L62 -34L52 36H-52Z", 16, Hue.Gorse);
        s.Relief(Block(112, 20, 0, 34, 5), 5, Gold);
        s.Relief(Circle(9, -62, -38) + Circle(10, 0, -58) + Circle(9, 62, -38), 3, Hue.Bone);
        s.Gem(0, 2, 4, .32f);
    }
}
