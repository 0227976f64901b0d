/*
 * Paints the enamelled box from back to front, with the lid before the body when open and after it
 * when closed. The shield comes last in both states, as it hangs in front of the rest. Draw stacks
 * feet, plinth, body and rim to the full height, and Wall decorates the side and the front in
 * turn. Lid builds its vault from slabs laid side by side along the width.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.ChestParts;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>An enamelled box with golden hoops, a vaulted lid and a shield.</summary>
internal static class Strongbox
{
    public static void Draw(StillLife s, bool isOpen)
    {
        const float width = 330, depth = 200, height = 166, foot = 20;
        s.FloorShadow(250, 184);
        if (isOpen)
            Lid(s, width, depth, height, 100);

        // The back left corner gets no foot. It lies between the two sides for which no wall is
        // painted.
        foreach (var (x, z) in new[] { (146, -80), (-146, 84), (146, 84) })
            s.Pillar(Block(52, 52, x, z, 12), foot, Gold);
        using (s.At(y: -foot))
            s.Pillar(Block(width + 16, depth + 16, round: 10), 22, Gold);
        // Feet of 20 and a plinth of 22 leave 124 for the body, so the top stays at 166, where the
        // rim, the mouth and the hinge expect it.
        using (s.At(y: -foot - 22))
            s.Pillar(Block(width, depth, round: 6), height - foot - 22, Enamel);
        using (s.At(width / 2, yaw: 90))
        {
            Wall(s, depth, [-84, 84]);
            s.Relief(Circle(30, 0, -92) + Hole(21, 0, -92), 8, Gold);
            s.Relief(Circle(13, 0, -122), 12, Gold);
        }
        using (s.At(z: depth / 2))
            Wall(s, width, [-148, 148]);
        using (s.At(y: -height + 14))
            s.Pillar(Block(width + 16, depth + 16, round: 10), 14, Gold);

        if (isOpen)
        {
            Mouth(s, Block(width + 16, depth + 16, round: 10), Block(width - 20, depth - 20, round: 6), height, Gold, 170);
            using var _ = s.At(y: -height);
            s.Gear(96, -52, -20, .95f);
            s.CoinHeap(new(140, 46, 76), 46, .54f);
            s.Gem(-92, -36, 40, .66f, -24);
            s.Gem(78, -24, 60, .56f, 26);
            s.Gem(-10, -78, 20, 1.05f, -6);
        }
        else
            Lid(s, width, depth, height, 0);

        // The shield hangs 30 lower on an open box. Closed, its tip is at -202, which is 36 above
        // the rim and over the front of the lid.
        using (s.At(0, isOpen ? -112 : -142, depth / 2 + 9))
        {
            s.Relief("M-52 -52L-26 -46L0 -60L26 -46L52 -52V6C52 40 24 58 0 70C-24 58 -52 40 -52 6Z", 12, Gold);
            using var _ = s.At(z: 12);
            s.Fill("M-40 -37L-24 -34L0 -46L24 -34L40 -37V6C40 32 20 46 0 56C-20 46 -40 32 -40 6Z", Hue.RustDeep);
            s.Relief(Circle(24, 0, 4), 4, Hue.Mere);
            using var face = s.At(z: 4);
            s.Keyhole(-2, Hue.Ink);
        }
    }

    private static void Wall(StillLife s, float width, float[] straps)
    {
        using (s.Inside(Block(width - 10, 110, 0, -98)))
        {
            // Each line leans 112 to the right, so the first must start well outside the clip. On
            // the front, -280 + 112 is -168, just left of the clipped edge at -160.
            for (float x = -280; x < 200; x += 44)
                s.Line($"M{x} -42l112 -112M{x} -154l112 112", Darker(Enamel, .42f), 3);
        }
        foreach (float x in straps)
        {
            s.Relief(Block(34, 114, x, -99), 6, Gold);
            using var _ = s.At(z: 6);
            foreach (float y in (float[])[-62, -96, -130])
                s.Rivet(x, y, Gold);
        }
    }

    private static void Lid(StillLife s, float width, float depth, float height, float degrees)
    {
        // The half depths of 100 and 108 are written into these paths, so they fit a depth of 200
        // and do not follow the parameter.
        const string vault = "M-100 0V-22C-100 -128 100 -128 100 -22V0Z", hoop = "M-108 0V-22C-108 -139 108 -139 108 -22V0Z";
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        float left = -width / 2 - 6;
        // The lengths add up to 342, which is the width plus 12, so the vault runs from -171 to
        // 171 and overhangs by 6 at both ends.
        foreach (var (length, isHoop) in new[] { (38, true), (114, false), (38, true), (114, false), (38, true) })
        {
            // A slab extends backwards from its face, so left is advanced first and the slab fills
            // the stretch just passed. After the loop left is the right end, where the end face is
            // painted.
            using (s.At(left += length, yaw: 90))
                s.Slab(isHoop ? hoop : vault, length, isHoop ? Gold : Enamel);
            // These points follow the hoop from its front edge to its top at about -110, and the
            // pitch turns the rivets with the curve. The back of the hoop gets none.
            foreach (var (y, z, pitch) in isHoop ? new[] { (-26, 108, 0), (-70, 91, 38), (-100, 51, 64), (-110, 0, 90) } : [])
            {
                using var _ = s.At(left - length / 2f, y, z, pitch: pitch);
                s.Rivet(0, 0, Gold);
            }
        }
        using (s.At(left, yaw: 90))
        {
            s.Fill("M-82 -16V-24C-82 -110 82 -110 82 -24V-16Z", Enamel);
            s.Relief("M0 -74L18 -48L0 -24L-18 -48Z", 4, Gold);
        }
        using (s.At(pitch: -90))
        {
            s.Relief(Block(width + 14, depth + 16, round: 8), 5, Gold);
            using var _ = s.At(z: 5);
            Lining(s, Block(width - 24, depth - 22, round: 8), Hue.RustDeep);
        }
    }
}
