/*
 * Draws the emblems of the holidays, the lantern in two states, the bulbs of the garland and the
 * colours of each holiday's sky. Each holiday has a painter that works around the origin and
 * layers its shapes from back to front. Nested scopes move, turn or clip parts of a drawing and
 * must close before the next part begins. Bulbs are made on request and kept by colour.
 */
using System.Collections.Concurrent;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The emblems of the six holidays, found by the name of their type, and the picture of the holiday currency.</summary>
public static class HolidayEmblems
{
    /// <summary>
    /// Static fields are set in the order of the text, so these colours must stay above the sprites
    /// whose painters read them.
    /// </summary>
    private static readonly Colour Snow = new(0xEAF4FA), Fir = new(0x3F9A68), Wood = new(0xA8683C), Red = new(0xE8483A);
    private static readonly Colour Flame = Hue.Gorse.Lighter(.45f);

    /// <summary>
    /// The names are plain text that must match the holiday types; the compiler won't notice when
    /// one of them changes.
    /// </summary>
    public static readonly SpriteAtlas All = new(
    [
        Sketch.Emblem("Halloween", Hallows), Sketch.Emblem("NewYear", Midwinter), Sketch.Emblem("China", LanternWalk),
        Sketch.Emblem("Easter", EggHunt), Sketch.Emblem("J4", MidsummerFires), Sketch.Emblem("DRace", Derby),
    ]);

    public static readonly Sprite Lantern = Sketch.Emblem("currency_holiday", s => DrawLantern(s, isLit: true));
    public static readonly Sprite UnlitLantern = Sketch.Emblem("currency_holiday_unlit", s => DrawLantern(s, isLit: false));

    public static readonly Sprite UnlitBulb = Sketch.Emblem("bulb-unlit", s => DrawBulb(s, Hue.Steel));

    /// <summary>
    /// Each new colour adds a sprite that stays for the life of the program, so callers should keep
    /// to a small set of colours.
    /// </summary>
    private static readonly ConcurrentDictionary<Colour, Sprite> Bulbs = new();

    /// <summary>A lit bulb of the garland.</summary>
    public static Sprite Bulb(Colour colour) => Bulbs.GetOrAdd(colour, colour => Sketch.Emblem($"bulb-{colour}", s =>
    {
        // The glow lies behind the glass, and the glass itself is lightened too, so that a lit
        // bulb differs from a coloured one that is off.
        s.Glow(0, 0, 100, colour.Fade(.8f));
        DrawBulb(s, colour.Lighter(.35f));
    }));

    public static Skyline SkyOf(HolidayType type)
    {
        (Colour Sky, Colour Glow) theme = type switch
        {
            HolidayType.Halloween => (new(0x1C1238), new(0x7A4A9C)),
            HolidayType.NewYear => (new(0x0C1C34), new(0x3F8C9C)),
            HolidayType.China => (new(0x2C1024), new(0xB8483A)),
            HolidayType.Easter => (new(0x1C4C58), new(0x6CAC78)),
            HolidayType.J4 => (new(0x2C2048), new(0xD8783C)),
            _ => (new(0x183854), new(0x5C94C0)),
        };
        // A type without a case of its own takes the last pair. The ground repeats the sky's
        // darker colour.
        return new Skyline(theme.Sky, theme.Glow, Ground: theme.Sky);
    }

    private static void DrawBulb(Sketch s, Colour glass)
    {
        s.Box(-12, -50, 24, 24, Hue.Slate, 4);
        // Overlaps the cap by 8, from -34 to -26, so no gap shows between glass and cap.
        s.Oval(0, 0, 25, 34, glass);
    }

    private static void DrawLantern(Sketch s, bool isLit)
    {
        var metal = isLit ? Hue.Ember.Darker(.15f) : Hue.Steel.Lighter(.2f);
        // The glow has to lie behind the lantern, while the flame is drawn over the glass but
        // under the bars, the roof and the foot. Metal and glass also change with isLit, so both
        // states share one outline.
        if (isLit)
            s.Glow(0, 12, 100, Hue.Ember.Fade(.75f));
        s.Line(Outlines.Circle(16, 0, -70), metal, 8);
        s.Shade("M-44 -26H44L34 62H-34Z", isLit ? Hue.Gorse : Hue.Iron, isLit ? Hue.Bone : Hue.Slate, isLit ? Hue.Gorse : Hue.Slate);
        if (isLit)
            s.Fill("M0 -10C8 8 18 18 16 34A16 16 0 0 1 -16 34C-17 20 -4 12 0 -10Z", Hue.Ember);
        s.BothSides(() => s.Line("M44 -26L34 62", metal.Darker(.25f), 9));
        s.Slab("M-58 -26L-20 -58H20L58 -26Z", metal, 7);
        s.Slab("M-42 58H42L48 76H-48Z", metal, 7);
    }

    private static void Hallows(Sketch s)
    {
        var skin = new Colour(0xFF8A34);
        // The stalk comes first, and the pumpkin covers its foot.
        s.Slab("M-10 -48Q-12 -74 8 -88L24 -76Q10 -66 12 -48Z", Fir, 4);
        s.Slab("M0 -50C50 -74 92 -36 88 16C84 66 44 84 0 74C-44 84 -84 66 -88 16C-92 -36 -50 -74 0 -50Z", skin, 9);
        s.BothSides(() => s.Line("M10 -50C40 -30 42 50 14 74M38 -54C76 -30 76 44 46 70", skin.Darker(.25f), 3.5f));
        const string face = "M-58 -2L-40 -30L-16 2ZM58 -2L40 -30L16 2ZM0 2L9 18H-9Z"
            + "M-60 20L-36 32L-26 26L-14 38L0 30L14 38L26 26L36 32L60 20Q50 54 26 58L16 50L0 62L-16 50L-26 58Q-50 54 -60 20Z";
        // The outline's inner half is covered by the bright face drawn next, which leaves a dark
        // edge of 4 around the cuts.
        s.Line(face, Hue.EmberDeep.Darker(.4f), 8);
        s.Shade(face, Hue.Gorse, Hue.Bone);
    }

    private static void Midwinter(Sketch s)
    {
        s.Slab("M-11 56H11V84H-11Z", Wood, 6);
        // The tiers go from the lowest up, so each hides the tip of the one below: the middle tier
        // reaches down to about 21, while the lowest starts at -18.
        foreach (var (y, size) in new[] { (8, 1f), (-28, .78f), (-60, .54f) })
        {
            using var _ = s.At(0, y, size);
            s.Slab("M0 -26Q34 30 80 50Q0 76 -80 50Q-34 30 0 -26Z", Fir, 8);
            // Covers the right half only, as shade. The snow follows and stays bright across both
            // halves.
            s.Fill("M0 -26Q34 30 80 50Q40 63 0 63Z", Hue.Ink.Fade(.2f));
            s.Fill("M-80 50Q-66 44 -58 38Q-44 52 -30 44Q-14 58 0 48Q14 58 30 44Q44 52 58 38Q66 44 80 50Q0 78 -80 50Z", Snow);
        }

        foreach (var (x, y, colour) in
            new[] { (-30, 38, Red), (6, 42, Hue.Gorse), (34, 36, Hue.Mere), (-16, -4, Hue.Gorse), (18, -6, Red) })
        {
            s.Disc(x, y, 7.5f, colour);
            s.Disc(x - 2, y - 2, 2.4f, Colour.White);
        }

        // The top tier's tip is at -60 - 26 * .54, about -74, so the star sits on it. It has to
        // move when the tiers do.
        using var top = s.At(0, -72);
        s.Glow(0, 0, 28, Hue.Gorse.Fade(.8f));
        s.Slab(Outlines.Rosette(5, 25, 11), Hue.Gorse, 4);
    }

    private static void LanternWalk(Sketch s)
    {
        // Drawn first, so the cord shows only above and below the lantern's body.
        s.Line("M0 -96V70", Hue.Gorse, 5);
        s.Slab("M-8 64H8L14 92H-14Z", Red, 4);
        s.Slab("M-28 -62C-98 -52 -98 36 -28 46H28C98 36 98 -52 28 -62Z", Red, 7);
        // Lies over the red body, so the paper seems lit from inside; the ribs then stay dark on
        // top of it. The two caps come last and cover the ends of the ribs.
        s.Glow(0, -8, 72, Flame, .8f);
        s.BothSides(() => s.Line("M7 -60C22 -36 22 20 7 44M20 -60C64 -40 64 24 20 44", Hue.RustDeep.Fade(.7f), 3.5f));
        s.Slab("M-30 -74H30V-60H-30Z", Hue.Gorse, 4);
        s.Slab("M-30 44H30V56H-30Z", Hue.Gorse, 4);
    }

    private static void EggHunt(Sketch s)
    {
        const string egg = "M0 -88C36 -88 58 -26 58 6A58 56 0 0 1 -58 6C-58 -26 -36 -88 0 -88Z";
        s.Oval(0, 42, 84, 26, Hue.Iron);
        using (s.At(2, -4, 1, 9))
        using (s.Inside(egg))
        {
            s.Shade(egg, Colour.White, Hue.Bone, Hue.Brass);
            s.Fill("M-60 -100H60V-58Q0 -44 -60 -58Z", Hue.Heather);
            s.Line("M-60 -26L-45 -36L-30 -20L-15 -34L0 -18L15 -34L30 -20L45 -36L60 -26", Hue.Rust, 8);
            s.Fill("M-60 -6Q0 12 60 -6V22Q0 40 -60 22Z", Hue.Mere);
            // The dots follow the bend of the blue band: 17 in the middle, 11 at the outer two.
            for (int dot = -2; dot <= 2; dot++)
                s.Disc(dot * 22, 17 - dot * dot * 1.5f, 5.5f, Hue.Bone);
            s.Fill("M20 -90Q58 0 0 70H70V-90Z", Hue.Ink.Fade(.13f));
        }

        // The front of the nest comes after the egg and hides its foot; the oval drawn before the
        // egg is the opening behind it.
        s.Slab("M-86 38Q0 66 86 38V62Q0 106 -86 62Z", Hue.Steel, 7);
        // Subtracting the square bends the row of treads like the rim above it, from 60 in the
        // middle to 51 at the ends.
        for (int tread = -3; tread <= 3; tread++)
            s.Line($"M{tread * 23 - 3} {60 - tread * tread}l6 8l-6 9", Hue.Slate, 5);
        s.BothSides(() => s.Line("M50 44L78 16M58 42L92 28M44 46L62 20M10 52L46 42M-8 50L28 52", Hue.Gorse, 4.5f));
    }

    private static void MidsummerFires(Sketch s)
    {
        const string fire = "M4 -94C12 -60 44 -52 40 -22Q52 -28 54 -44C84 6 62 60 0 60"
            + "C-58 60 -78 12 -50 -30Q-46 -14 -36 -10C-44 -50 -8 -62 4 -94Z";
        s.Slab(fire, Red, 4);
        foreach (var (scale, colour) in new[] { (.74f, Hue.Ember), (.48f, Hue.Gorse), (.25f, Hue.Bone) })
        {
            // Keeps the foot of each inner flame at 56: the outline ends at 60, and 56 - 60 *
            // scale + 60 * scale is 56 at any scale. At .48 that is 27.2 + 28.8.
            using var _ = s.At(0, 56 - 60 * scale, scale);
            s.Fill(fire, colour);
        }

        s.BothSides(() =>
        {
            // The turn belongs inside the callback, so it is undone before the other side is
            // drawn. The two logs cross over the foot of the fire.
            using var _ = s.At(0, 64, 1, 14);
            s.Slab("M-72 -11H72V11H-72Z", Wood, 5);
            s.Oval(72, 2, 8, 13, Hue.Brass);
        });
        foreach (var (x, y) in new[] { (-46, -60), (44, -74), (-26, -82), (74, -56) })
            s.Disc(x, y, 4, Hue.Gorse);
    }

    private static void Derby(Sketch s)
    {
        s.BothSides(() =>
        {
            using var _ = s.At(0, 30, 1, 24);
            s.Line("M0 58V-116", Hue.Brass, 7);
            s.Slab("M2 -112H56V-58H2Z", Hue.Bone, 5);
            for (int square = 0; square < 16; square++)
            {
                // Adding the row number shifts the pattern by one square in each row: square 4
                // gives 5 and is left out, square 5 gives 6 and is dark. Four squares of 13.5 fill
                // the cloth's 54 exactly.
                if ((square + square / 4) % 2 == 0)
                    s.Box(2 + square % 4 * 13.5f, -112 + square / 4 * 13.5f, 13.5f, 13.5f, Hue.Slate);
            }
        });
        // The wheel comes last and covers the place where the two poles cross.
        using var hub = s.At(0, 32);
        s.Slab(Outlines.Rosette(20, 56, 50), Hue.Steel, 7);
        s.Disc(0, 0, 36, Hue.Slate);
        // Five smaller than the disc under it, so a dark ring remains around the red.
        s.Shade(Outlines.Circle(31), Red.Lighter(.2f), Red);
        s.Slab(Outlines.Rosette(5, 24, 10), Hue.Gorse, 3);
    }
}
