/*
 * Builds one medallion per month from three colours and a motif. Medal paints what they share, a
 * rim, a dark ring and a landscape, and then calls the motif inside a round window, so a motif
 * draws around the medallion's centre and needs no clipping of its own. Motifs paint from back to
 * front, and some rely on a last shape to hide the ends of earlier ones.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>A medallion for each month's season, with a rim in the colour of its quarter. Found by season id.</summary>
public static class SeasonIcons
{
    /// <summary>
    /// Must stay above All, because static fields are set in written order and a motif may run
    /// while All is built.
    /// </summary>
    private static readonly Colour Snow = new(0xEAF4FA), Leaf = new(0x58A866);

    public static readonly SpriteAtlas All = new(
    [
        Medal("january", 1, 0x101C40, 0x3A5C9A, 0xB8D0E8, Moon),
        Medal("february", 2, 0x1C4E73, 0x6CB4DC, 0xDCECF6, Snowflake),
        Medal("march", 3, 0x1F5560, 0x7CBFA8, 0x3F7A4C, Snowdrop),
        Medal("april", 4, 0x3A6484, 0x9CCFC4, 0x4F9450, Shower),
        Medal("may", 5, 0x4C9CD0, 0xD8F0D8, 0x5FA850, Curlew),
        Medal("june", 6, 0x2F8CD0, 0xFFE9A8, 0x6FA848, Sun),
        Medal("july", 7, 0x3C94C8, 0xBCE4E4, 0x7FAE48, Ram),
        Medal("august", 8, 0x3A2C74, 0xE08C94, 0x5A3C84, Heather),
        Medal("september", 9, 0x5A2C28, 0xB8683A, 0x4A2C22, OakLeaf),
        Medal("october", 10, 0x3A3454, 0xE8A070, 0x3A3040, Stones),
        Medal("november", 11, 0x1A2238, 0x5A6484, 0x22303A, Storm),
        Medal("december", 12, 0x142448, 0x4C84B8, 0xDCECF6, Cottage),
    ]);

    /// <summary>
    /// The quarters begin in December, not January: 12 % 12 / 3 and 2 / 3 both give 0, 3 / 3 gives
    /// 1, and 11 / 3 gives 3, which the last arm takes.
    /// </summary>
    public static Colour ColourOf(int month) => (month % 12 / 3) switch
    {
        0 => Colour.FromFloats(.34f, .8f, .97f),
        1 => Colour.FromFloats(.5f, .72f, .31f),
        2 => Colour.FromFloats(.94f, .91f, .31f),
        _ => Colour.FromFloats(.94f, .6f, .31f),
    };

    private static Sprite Medal(string name, int month, uint sky, uint horizon, uint land, Action<Sketch> motif) =>
        Sketch.Emblem($"season_{name}", s =>
        {
            string window = Outlines.Circle(76);
            var rim = ColourOf(month);
            using var centre = s.At(0, -4);
            s.Slab(Outlines.Rosette(16, 95, 87), rim, 8);
            s.Disc(0, 0, 80, rim.Darker(.6f));
            // The window follows the moved centre, and its radius of 76 leaves 4 units of the dark
            // disc of 80 as a ring. It stays in force while the motif runs, so anything a motif
            // draws further out is cut off.
            using var clip = s.Inside(window);
            // Reaches down to 50, below the lowest point of the far hill's crest at about 41, so
            // no gap opens between sky and land.
            s.Shade("M-80 -80H80V50H-80Z", new Colour(sky), new Colour(horizon));
            s.Fill("M-80 34Q-40 16 0 34T80 26V80H-80Z", Colour.Mix(new Colour(land), new Colour(sky), .4f));
            s.Fill("M-80 52Q0 28 80 52V80H-80Z", new Colour(land));
            motif(s);
        });

    private static void Moon(Sketch s)
    {
        // Both arcs bulge to the same side. Their ends lie 68 apart, so the inner arc of radius 34
        // is exactly a half circle.
        s.Slab("M4 -56A42 42 0 1 0 36 4A34 34 0 0 1 4 -56Z", Hue.Gorse.Lighter(.55f), 5);
        foreach (var (x, y, size) in new[] { (28, -28, 13), (52, -10, 7), (-56, -22, 6) })
        {
            using var _ = s.At(x, y);
            s.Fill(Outlines.Rosette(4, size, size * .36f), Snow);
        }
    }

    private static void Snowflake(Sketch s)
    {
        // The dark pass finishes all its arms before the white one starts 5 units higher, so no
        // shadow falls across a white arm.
        foreach (var (y, colour) in new[] { (-3, Hue.MereDeep), (-8, Colour.White) })
        {
            for (int arm = 0; arm < 6; arm++)
            {
                using var _ = s.At(0, y, 1, arm * 60);
                // The last stroke ends at about the point where the next arm, 60 degrees on,
                // begins its own, 16 units from the centre. Together the six close a hexagon.
                s.Line("M0 0V-50M-13 -42L0 -30L13 -42M0 -16L14 -8", colour, 7);
            }
        }
    }

    private static void Snowdrop(Sketch s)
    {
        s.Fill("M-70 62Q-30 40 10 56T70 58V80H-70Z", Snow);
        s.Fill("M-22 56Q-52 24 -50 -10Q-28 16 -22 56ZM-20 56Q-10 26 8 20Q-4 38 -20 56Z", Leaf.Lighter(.2f));
        s.Line("M-22 54C-30 -10 -26 -56 2 -54Q18 -52 18 -36", Leaf.Lighter(.3f), 6);
        s.Slab("M18 -30C-4 -24 -12 -4 -10 10C6 6 16 -10 18 -30ZM18 -30C40 -24 48 -4 46 10C30 6 20 -10 18 -30Z", Snow.Darker(.08f), 3);
        s.Slab("M18 -32C2 -14 8 8 18 18C28 8 34 -14 18 -32Z", Colour.White, 3);
        s.Oval(18, -32, 8, 7, Leaf);
    }

    private static void Shower(Sketch s)
    {
        // Quarter circles around (-10, 38), from the top to the right. The radii differ by the
        // line width of 7, so the bands touch, and the cloud drawn last hides their upper ends.
        foreach (var (radius, colour) in new[] { (66, Hue.Rust), (59, Hue.Gorse), (52, Hue.Mere) })
            s.Line($"M-10 {38 - radius}A{radius} {radius} 0 0 1 {radius - 10} 38", colour, 7);
        s.Line("M-40 14L-47 32M-20 14L-30 42M0 14L-7 32", Snow, 6);
        Cloud(s, -12, -16, Snow);
    }

    private static void Curlew(Sketch s)
    {
        var brown = new Colour(0xB07C48);
        s.Line("M8 14L4 52H-4M18 12L24 34L16 50", Hue.Slate, 4);
        s.Line("M-26 -44Q-54 -40 -64 -12", Hue.Slate, 4.5f);
        s.Slab("M-28 -46A12 12 0 0 1 -6 -44Q-6 -26 6 -24Q38 -22 60 10Q30 22 6 18Q-22 10 -20 -20Q-19 -34 -28 -40Z", brown, 4);
        s.Fill("M0 -12Q28 -20 52 6Q18 14 0 -12Z", brown.Darker(.45f));
        s.Line("M12 -8L22 2M24 -7L33 3", Hue.Brass, 2.5f);
        s.Disc(-18, -46, 2.6f, Hue.Ink);
    }

    private static void Sun(Sketch s)
    {
        using var _ = s.At(0, -10);
        s.Slab(Outlines.Rosette(12, 56, 36), Hue.Ember, 4);
        s.Shade(Outlines.Circle(32), Hue.Gorse.Lighter(.65f), Hue.Gorse);
    }

    private static void Ram(Sketch s)
    {
        for (int curl = 0; curl < 10; curl++)
        {
            var at = Outlines.Polar(curl * 36, 34);
            // Neighbouring curls sit about 21 units apart and are 34 wide, so they overlap. The
            // disc drawn next shares their centre and covers the inner outlines.
            s.Slab(Outlines.Circle(17, at.X, at.Y + 2), Hue.Bone, 3);
        }

        s.Disc(0, 2, 40, Hue.Bone);
        s.BothSides(() =>
        {
            const string horn = "M12 -22C30 -48 62 -30 54 -4C48 12 30 6 34 -8";
            s.Line(horn, Hue.EmberDeep, 14);
            s.Line(horn, Hue.Brass, 9);
        });
        s.Fill("M-20 -20Q0 -30 20 -20Q22 8 11 30Q0 38 -11 30Q-22 8 -20 -20Z", Hue.Slate);
        s.BothSides(() => s.Disc(10, -3, 3.4f, Hue.Bone));
        s.Fill("M-6 20H6L0 28Z", Hue.Fog);
        s.Oval(0, -25, 15, 9, Hue.Bone);
    }

    private static void Heather(Sketch s)
    {
        // The sprigs share one root at (0, 60), and the larger upright one comes last to lie in
        // front.
        foreach (var (degrees, size) in new[] { (-28, .98f), (28, .98f), (0, 1.2f) })
        {
            using var _ = s.At(0, 60, size, degrees);
            LeagueBadges.HeatherSprig(s);
        }
    }

    private static void OakLeaf(Sketch s)
    {
        using var _ = s.At(0, -2, 1, 24);
        // The first string runs down the right edge and the second climbs the left with the same
        // points in reverse and x negated, so a change to one half needs its mirror image in the
        // other.
        s.Slab("M0 -60Q16 -58 12 -38Q32 -48 30 -30Q29 -20 20 -14Q44 -20 38 -2Q33 8 20 12Q36 14 28 25Q16 36 0 40"
            + "Q-16 36 -28 25Q-36 14 -20 12Q-33 8 -38 -2Q-44 -20 -20 -14Q-29 -20 -30 -30Q-32 -48 -12 -38Q-16 -58 0 -60Z",
                new Colour(0xFFAE3C), 5);
        s.BothSides(() => s.Line("M0 58V-42M0 -16L18 -30M0 6L25 -6M0 26L17 20", Hue.EmberDeep, 3.6f));
    }

    private static void Stones(Sketch s)
    {
        s.Disc(0, 4, 22, Hue.Gorse.Lighter(.55f));
        s.Slab("M-44 46L-40 -26H-18L-15 46ZM15 46L18 -26H39L45 46Z", new Colour(0x8C8C9C), 3);
        s.Slab("M-52 -28L-46 -48L42 -52L52 -30Z", new Colour(0xA8A8B4), 5);
        // Drawn last and translucent, so the bars veil the feet of the stones, which end at 46.
        foreach (var (x, y, length) in new[] { (-78, 14, 58), (14, 24, 66), (-56, 38, 84) })
            s.Box(x, y, length, 9, Hue.Bone.Fade(.65f), 5);
    }

    private static void Storm(Sketch s)
    {
        s.Line("M-42 12L-52 32M-26 14L-38 38M40 12L30 32", Hue.Mere, 4);
        s.Slab("M-4 -6H22L10 18H26L-10 62L-2 30H-16Z", Hue.Gorse, 3);
        // Its lower edge lies at 0 and the bolt starts at -6, so the cloud must follow the bolt to
        // hide its top.
        Cloud(s, 0, -18, new Colour(0x9CA8C0));
    }

    private static void Cottage(Sketch s)
    {
        s.Line("M22 -30C8 -44 34 -48 20 -60S-6 -58 -16 -64", Snow.Fade(.7f), 8);
        s.Box(15, -28, 15, 24, new Colour(0x7C6C68), 2);
        s.Box(-38, 8, 76, 40, new Colour(0x8C6C58), 2);
        s.Slab("M-48 12L-30 -16H30L48 12Z", Snow, 4);
        s.Glow(0, 34, 56, Hue.Ember.Fade(.55f));
        s.Fill("M-7 48H7L20 74H-20Z", Hue.Gorse.Fade(.5f));
        // The middle entry is the door: 25 high from 23, it ends at 48 with the wall, just where
        // the light on the ground begins at the same width.
        foreach (var (x, height) in new[] { (-29, 12), (-7, 25), (15, 12) })
            s.Box(x, 23, 14, height, Hue.Gorse.Lighter(.3f), 2);
        foreach (var (x, y) in new[] { (-50, -26), (-32, -44), (54, -18), (44, -42), (-62, 0), (-8, -36) })
            s.Disc(x, y, 2.6f, Snow);
    }

    /// <summary>
    /// The flat underside lies 18 below the given y, which callers use to place what falls from the
    /// cloud.
    /// </summary>
    private static void Cloud(Sketch s, float x, float y, Colour colour)
    {
        using var _ = s.At(x, y);
        s.Slab("M-32 18A17 17 0 0 1 -30 -16A26 26 0 0 1 18 -20A19 19 0 1 1 30 18Z", colour, 5);
    }
}
