/*
 * Draws the league badges as layered vector sketches and registers them, with a colour theme for
 * each league, in the resource store. AddTo is the way in: it adds each sprite of the atlas under
 * its name and each theme under its dictionary key, so emblem names and keys have to agree. The
 * badge methods paint from back to front, and all but the plainest call Blades before Shield,
 * which in turn calls back a charge while its own clip and scale are in force. The origin is the
 * middle of the badge and y grows downwards.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The badges of the five leagues. Each higher one has a finer shield and more blades.</summary>
public static class LeagueBadges
{
    /// <summary>
    /// Static fields are set in textual order, so these colours have to stay above Themes, which
    /// reads them while it is being built.
    /// </summary>
    private static readonly Colour Copper = new(0xD18A55), Silver = new(0x9CC4DC), Pale = new(0xE4ECEE), Leaf = new(0x58A866);

    public static readonly SpriteAtlas All = new(
    [
        Sketch.Emblem("peat", Peat), Sketch.Emblem("slate", Slate), Sketch.Emblem("heather", Heather),
        Sketch.Emblem("gorse", Gorse), Sketch.Emblem("granite", Granite),
    ]);

    /// <summary>
    /// Each emblem name has its key here; "Default" is the one theme with no badge of its own.
    /// </summary>
    private static readonly Dictionary<string, LeagueThemeConfig> Themes = new()
    {
        ["peat"] = new(Copper, new Colour(0x5A3A28)),
        ["slate"] = new(Silver, new Colour(0x2C4C66)),
        ["heather"] = new(Hue.Heather, Hue.HeatherDeep),
        ["gorse"] = new(Hue.Gorse, new Colour(0x6E5A14)),
        ["granite"] = new(Pale, new Colour(0x7A3436)),
        ["Default"] = new(Hue.Fog, Hue.FogDeep),
    };

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var badge in All.Sprites)
            resources.AddAsset(Path.DivisionBadge(badge.Name), () => badge);
        foreach (var (leagueId, theme) in Themes)
            resources.AddAsset(Path.DivisionThemeOverride(leagueId), () => theme);
    }

    /// <summary>A sprig that stands on the origin and is 100 high.</summary>
    internal static void HeatherSprig(Sketch s)
    {
        s.Line("M0 0V-88", Leaf, 4);
        s.BothSides(() => s.Line("M0 -8L11 -18M0 -19L10 -28", Leaf, 4));
        for (int row = 0; row < 5; row++)
        {
            // Rows climb, draw in and shrink: y -38, spread 10.5 and size 7.4 in row 0 become y
            // -84, spread 5.3 and size 5.2 in row 4. The darker oval is painted first and sits 2
            // lower, so it shows as a shaded rim under the pale one.
            float y = -38 - row * 11.5f, spread = 10.5f - row * 1.3f, size = 7.4f - row * .55f;
            s.BothSides(() => s.Oval(spread, y + 2, size, size, new Colour(0xB47CF0)));
            s.BothSides(() => s.Oval(spread, y, size - .6f, size - 1, new Colour(0xE2C8FF)));
        }

        s.Oval(0, -95, 4.6f, 6, new Colour(0xF4E8FF));
    }

    private static void Peat(Sketch s) => Shield(s, Outlines.Circle(70), Copper, new Colour(0x4A2E20), () =>
    {
        // Blocks 33 wide stand 36 apart, which leaves a gap of 3, and the upper course is shifted
        // by half a step, 18.
        foreach (var (x, y) in new[] { (-52, 34), (-16, 34), (20, 34), (-70, 15), (-34, 15), (2, 15), (38, 15) })
        {
            s.Box(x, y, 33, 17, new Colour(0x8A5A38), 3);
            s.Box(x, y, 33, 5, y < 20 ? Leaf : new Colour(0xA8744A), 2);
        }

        using var _ = s.At(0, -4, .92f, 14);
        s.Slab("M-4 -36H4V0H-4ZM-14 -44H14V-35H-14Z", Hue.Brass, 3);
        s.Slab("M-17 -6H17V20Q17 34 0 42Q-17 34 -17 20Z", Pale, 4);
        s.Fill("M0 -6H17V20Q17 34 0 42Z", Hue.Steel.Fade(.35f));
    }, rivets: 10);

    private static void Slate(Sketch s)
    {
        // Blades start at x 40, so the shield must be painted after them to hide their inner ends.
        Blades(s, 2, Silver, 88);
        Shield(s, "M0 -72L60 -38V36L0 72L-60 36V-38Z", Silver, new Colour(0x1F3C55), () =>
        {
            const string peaks = "M-62 40L-30 -14L-18 0L6 -42L26 -10L34 -18L62 34V80H-62Z";
            s.Disc(-22, -28, 9, Pale);
            s.Fill(peaks, new Colour(0x4A7498));
            using var _ = s.Inside(peaks);
            s.Fill("M6 -42L-2 -6L10 10L-4 60H-62V40L-30 -14L-18 0Z", Silver);
            s.Fill("M6 -42L19 -21L10 -25L2 -14L-3 -23L-8 -19Z", Pale);
            s.Line("M-60 22L60 -2M-60 38L60 14M-60 54L60 30", new Colour(0x1F3C55), 3.5f);
        });
    }

    private static void Heather(Sketch s)
    {
        Blades(s, 3, Hue.Heather, 96);
        Shield(s, "M0 -76Q26 -58 58 -60V6Q58 52 0 80Q-58 52 -58 6V-60Q-26 -58 0 -76Z", Hue.Heather, new Colour(0x38266A), () =>
        {
            // The leaning sprigs come first so that the upright, full-size one stands in front;
            // the band is painted last, across all three stems.
            foreach (var (degrees, size) in new[] { (-25, .78f), (25, .78f), (0, 1) })
            {
                using var _ = s.At(0, 48, size, degrees);
                HeatherSprig(s);
            }

            s.Box(-11, 30, 22, 9, Hue.Gorse, 3);
        });
    }

    private static void Gorse(Sketch s)
    {
        Blades(s, 4, Hue.Gorse, 99);
        s.Slab("M0 -98L12 -70L32 -86L32 -56H-32L-32 -86L-12 -70Z", Hue.Ember, 4);
        Shield(s, "M0 -74L30 -60H58V22L44 50L0 86L-44 50L-58 22V-60H-30Z", Hue.Gorse, new Colour(0x1F4A34), () =>
        {
            using var centre = s.At(0, 2, 1, 36);
            s.Slab(Outlines.Rosette(5, 54, 13), Leaf, 3);
            for (int petal = 0; petal < 5; petal++)
            {
                // The -36 cancels the turn of the centre, so petal 0 points straight up and only
                // the leaves behind stay turned.
                using var _ = s.At(0, 0, 1, petal * 72 - 36);
                s.Fill("M0 2C-27 -14 -18 -42 0 -42C18 -42 27 -14 0 2Z", Hue.GorseDeep);
                s.Shade("M0 0C-23 -14 -16 -39 0 -39C16 -39 23 -14 0 0Z", Hue.Gorse.Lighter(.55f), Hue.Gorse, Hue.Ember);
            }

            s.Disc(0, 0, 10, Hue.EmberDeep);
            s.Disc(0, 0, 6, Hue.Bone);
        });
    }

    private static void Granite(Sketch s)
    {
        Blades(s, 5, Pale, 99);
        s.Slab("M-39 -68H39L65 -43V38L0 95L-65 38V-43Z", Hue.Gorse, 4);
        Shield(s, "M-36 -62H36L58 -40V34L0 84L-58 34V-40Z", Pale, new Colour(0xA8322E), () =>
        {
            s.Disc(0, -6, 36, Hue.Ember.Fade(.5f));
            s.Disc(0, -6, 27, Hue.Gorse.Lighter(.3f));
            s.Fill("M-60 44Q0 18 60 44V90H-60Z", Hue.Slate);
            // Stones are listed from the bottom up, so that each upper one overlaps those it rests
            // on.
            foreach (var (x, y, width, height) in
                new[] { (-36, 19, 42, 17), (7, 21, 30, 15), (-27, 2, 54, 17), (-21, -13, 35, 15), (-15, -27, 40, 14) })
            {
                s.Box(x - 2, y - 2, width + 4, height + 3, Hue.Slate, 8);
                s.Box(x, y, width, height - 1, new Colour(0x7C909C), 6);
                s.Box(x, y, width - 3, height - 7, Pale, 5);
            }
        });
        s.Slab("M-30 -62L-37 -90L-16 -77L0 -99L16 -77L37 -90L30 -62Z", Hue.Gorse, 5);
        s.Fill("M0 -82L7 -73L0 -64L-7 -73Z", Hue.RustDeep);
    }

    private static void Blades(Sketch s, int count, Colour metal, float reach) => s.BothSides(() =>
    {
        // Counts down so that the top blade is painted last, over the lower, shorter and darker
        // ones. With a count of 3 and a reach of 96, blades 0 to 2 have y -35, -15 and 5 and tips
        // at 96, 90 and 84.
        for (int blade = count - 1; blade >= 0; blade--)
        {
            float y = -14 - count * 7 + blade * 20, tip = reach - blade * 6;
            s.Slab($"M40 {y + 8}L{tip} {y - 22}L{tip - 5} {y + 2}L40 {y + 32}Z", metal.Darker(.12f + blade * .07f), 4);
        }
    });

    private static void Shield(Sketch s, string outline, Colour metal, Colour field, Action charge, int rivets = 0)
    {
        using (s.At(0, 4))
            s.Line(outline, Hue.Ink.Fade(.55f), 8);
        s.Slab(outline, metal, 8);
        using (s.Inside(outline))
            s.Fill("M0 -100H100V100H0Z", Hue.Ink.Fade(.14f));
        for (int rivet = 0; rivet < rivets; rivet++)
        {
            // Rivets sit on a circle of radius 64 whatever the outline, so they suit only a round
            // shield of about 70. With none asked for, the loop and its division are skipped.
            var at = Outlines.Polar(rivet * 360f / rivets, 64);
            s.Disc(at.X, at.Y, 2.6f, metal.Darker(.5f));
        }

        using var inner = s.At(0, 0, .81f);
        s.Line(outline, metal.Darker(.6f), 4);
        s.Shade(outline, field.Darker(.25f), field.Lighter(.08f));
        using var clip = s.Inside(outline);
        // Scales multiply: .81 * 1.16 is about .94, so charges are drawn in nearly full badge
        // units. The clip is set before this step, at .81; set after it, the charge would spill
        // over the metal rim.
        using var full = s.At(0, 0, 1.16f);
        charge();
    }
}
