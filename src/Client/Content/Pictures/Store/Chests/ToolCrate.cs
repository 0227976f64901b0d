/*
 * Paints the timber crate from back to front. An open crate gets its lid first, then body, walls,
 * mouth and tools, and Draw returns there. A closed one gets the lid after the walls, then the
 * hasp and padlock over the seam. Wall is used for the side and the front, and Lid for both
 * states, with the iron straps left out when it is open.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.ChestParts;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>A timber crate with iron corners, full of tools.</summary>
internal static class ToolCrate
{
    /// <summary>
    /// Used twice: flat and faded as a sign painted on the front, and as a solid tool that sticks
    /// out of the open crate.
    /// </summary>
    private const string Spanner = "M-11 -40A30 30 0 0 1 -13 -95V-68L0 -60L13 -68V-95A30 30 0 0 1 11 -40V62A11 11 0 0 1 -11 62Z";

    public static void Draw(StillLife s, bool isOpen)
    {
        const float width = 316, depth = 196, height = 168;
        s.FloorShadow(240, 178);
        if (isOpen)
            Lid(s, width, depth, height, 104);

        s.Pillar(Block(width, depth, round: 5), height, Timber);
        using (s.At(width / 2, yaw: 90))
        {
            Wall(s, depth, height);
            // The dark stroke is 5 wider than the brass one above it, which leaves an outline of
            // 2.5 on both edges. The brackets come last and hide the ends of the handle.
            s.Line("M-40 -112C-44 -52 44 -52 40 -112", Hue.Ink, 15);
            s.Line("M-40 -112C-44 -52 44 -52 40 -112", Hue.Brass, 10);
            s.Relief(Block(24, 22, -40, -114, 4) + Block(24, 22, 40, -114, 4), 7, Gunmetal);
        }
        using (s.At(z: depth / 2))
        {
            Wall(s, width, height);
            // Clips the warning stripes to a panel 240 wide and 30 high. They slant from -10 to
            // -46, past both long edges at -13 and -43, so that their ends are cut straight.
            using (s.Inside(Block(width - 76, 30, 0, -28)))
            {
                s.Fill(Block(width, 30, 0, -28), Hue.Gorse);
                for (float x = -150; x < 150; x += 44)
                    s.Fill($"M{x} -10l26 -36h22l-26 36Z", Hue.Peat);
            }
            using (s.At(-82, -92, roll: 32, scale: .56f))
                s.Fill(Spanner, Hue.Bone.Fade(.85f));
            s.Relief(Block(56, 44, 80, -92, 3), 3, Tin);
            using (s.At(z: 3))
                s.Line("M64 -100H96M64 -86H84", Gunmetal, 5);
        }

        if (isOpen)
        {
            Mouth(s, Block(width, depth, round: 5), Block(width - 30, depth - 30, round: 4), height, Timber, 160);
            using var _ = s.At(y: -height);
            using (s.Upright(92, -64, -20, 24))
                s.Slab(Spanner, 9, Tin);
            s.Gear(-84, -48, -10, 1.15f, 8);
            s.CoinHeap(new(132, 34, 72), 36, .56f);
            s.Gear(70, -30, 50, .7f, 20);
            s.Gem(-8, -58, 30, .8f, -12);
            return;
        }

        Lid(s, width, depth, height, 0);
        using (s.At(z: depth / 2 + 10))
        {
            // Runs from -205 to -139, so it bridges the seam between crate and lid at -168.
            s.Relief(Block(38, 66, 0, -height - 4, 7), 6, Tin);
            s.Rivet(0, -height - 22, Tin);
            s.Padlock(-height + 10, 1.1f);
        }
    }

    private static void Wall(StillLife s, float width, float height)
    {
        float half = width / 2;
        // Shades the middle one of three planks. With a height of 168 a plank is 56, and the seams
        // below lie at -56 and -112.
        s.Fill(Block(width - 8, height / 3, 0, -height / 2), Darker(Timber, .16f));
        s.Line($"M{-half} {-height / 3}H{half}M{-half} {-height * 2 / 3}H{half}", Darker(Timber, .8f), 4);
        s.Line($"M{-half + 44} -142h52m18 8h40M{half - 110} -68h60M{-half + 50} -76h26", Darker(Timber, .4f), 2.5f);
        foreach (float x in (float[])[-half + 17, half - 17])
        {
            s.Relief(Block(38, height, x, -height / 2, 4), 6, Gunmetal);
            using var _ = s.At(z: 6);
            // With a height of 168 this gives three rivets, at -22, -82 and -142. A taller wall
            // would get more by itself.
            for (float y = -22; y > -height; y -= 60)
                s.Rivet(x, y, Tin);
        }
    }

    private static void Lid(StillLife s, float width, float depth, float height, float degrees)
    {
        // Pitch turns the lid about the back top edge of the crate, and the next scope returns to
        // its middle. Moving before turning would swing it about the wrong line.
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        s.Pillar(Block(width + 22, depth + 22, round: 6), 38, Timber);
        using (s.At(y: -38, pitch: 90))
        {
            s.Line("M-166 -54H166M-166 0H166M-166 54H166", Darker(Timber, .7f), 4);
            s.Line("M-90 -30h70M20 26h64M-60 82h84M0 -80h60", Darker(Timber, .3f), 3);
        }
        using (s.At(pitch: -90))
        {
            s.Fill(Block(width - 24, depth - 24), Darker(Timber, .3f));
            s.Line("M-144 -44H144M-144 0H144M-144 44H144", Darker(Timber, .8f), 4);
            s.Relief("M-146 -86H-106L146 62V86H106L-146 -62Z", 7, Timber);
        }
        // The straps would be on the far side of an open lid, so they are left out.
        if (degrees > 0)
            return;

        foreach (float x in (float[])[-width / 2 + 14, width / 2 - 10])
        {
            using (s.At(y: -38, pitch: 90))
                s.Relief(Block(42, depth + 26, x, 0, 3), 5, Gunmetal);
            // The lid is 22 deeper than the crate, so its front face is 11 further out. The straps
            // bend over this edge: one piece lies on top, the other hangs in front.
            using var front = s.At(z: depth / 2 + 11);
            s.Relief(Block(42, 44, x, -21, 3), 5, Gunmetal);
            using var strap = s.At(z: 5);
            s.Rivet(x, -20, Tin);
        }
    }
}
