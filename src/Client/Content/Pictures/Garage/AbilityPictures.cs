/*
 * Paints three ability pictures from vector outlines and registers them under the preview paths of
 * their items. AddTo walks a table that pairs an item's id with its painter, and gives the store a
 * function that makes the picture rather than a finished one. The painters share no state: they
 * work on the Sketch passed in, on a square of 256, from back to front, so the order of their
 * calls decides what covers what.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The pictures of the abilities. They fill the same part of their square as the photograph of a weapon does.</summary>
public static class AbilityPictures
{
    private const float Size = 256;

    private static readonly (string Id, Action<Sketch> Paint)[] All =
        [("ability_speed_boost", Tailwind), ("ability_shield", Moorstone), ("ability_invisibility", LowMist)];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var (id, paint) in All)
        {
            // An id without a preview path gives null and is skipped without an error, so a
            // misspelt one shows only as a missing picture.
            if (Path.FindItemPreview(ItemType.Ability, id) is { } path)
                resources.AddAsset(path, () => Sketch.Picture(id, Size, Size, paint));
        }
    }

    /// <summary>A jet engine from the scrap heap, at full thrust.</summary>
    private static void Tailwind(Sketch s)
    {
        const string body = "M-16 -30L10 -42H72Q88 -42 92 -34V34Q88 42 72 42H10L-16 30Z";
        // Moves the origin to (130, 126) and tilts what follows. The declaration has no braces, so
        // this holds to the end of the method.
        using var _ = s.At(130, 126, degrees: -22);
        s.Line("M-78 -52H-22M-100 -52H-94M-60 54H0M-84 54H-76M-34 -68H22M-16 70H30", Hue.Bone.Fade(.7f), 5);
        var fire = Colour.Mix(Hue.Rust, Hue.Ember, .4f);
        s.Fill("M-30 -27Q-58 -46 -102 -34L-84 -22Q-108 -18 -130 0Q-108 18 -84 22L-104 36Q-58 46 -30 27Z", fire);
        s.Fill("M-30 -21Q-52 -31 -80 -21L-68 -13Q-90 -10 -106 0Q-90 10 -68 13L-80 22Q-52 31 -30 21Z", Hue.Gorse);
        s.Fill("M-30 -13Q-52 -16 -78 0Q-52 16 -30 13Z", Colour.White);

        s.Fill("M18 -40L2 -62H26L58 -40ZM18 40L2 62H26L58 40Z", Hue.RustDeep);
        s.Fill("M2 -62H26L35 -56H6Z", Hue.Rust);
        s.Fill("M-38 -30L-14 -24V24L-38 30Z", Hue.Steel, Hue.Ink);
        s.Line("M-36 -17L-16 -14M-36 -1H-16M-36 16L-16 13", Hue.Ink.Fade(.7f), 2.5f, isRound: false);
        // The bands below reach from -20 to 96, past the hull's ends at -16 and 92, so the clip
        // and not their own edges gives the shape.
        using (s.Inside(body))
        {
            s.Box(-20, -44, 116, 88, Hue.Bone);
            s.Box(-20, -44, 30, 88, Hue.Fog);
            s.Fill("M24 -44H38L54 0L38 44H24L40 0ZM46 -44H60L76 0L60 44H46L62 0Z", Colour.Mix(Hue.Rust, Hue.RustDeep, .5f));
            s.Box(-20, -33, 116, 9, Colour.White.Fade(.55f));
            s.Box(-20, 12, 116, 32, Hue.MereDeep.Fade(.25f));
            s.Box(-20, 28, 116, 16, Hue.Ink.Fade(.3f));
            s.Box(7, -44, 7, 88, Hue.Iron);
        }

        for (int y = -18; y <= 18; y += 12)
            s.Disc(-4, y, 2.2f, Hue.Steel);
        s.Oval(90, 0, 17, 41, Hue.Brass);
        s.Oval(92, 0, 12, 34, Hue.Ink);
        // Twelve blades, 30 degrees apart, end on an ellipse about (92, 0): angle 0 gives (102,
        // 0), a quarter turn (92, 30).
        for (float angle = 0; angle < MathF.Tau; angle += MathF.Tau / 12)
            s.Line($"M93 0L{92 + MathF.Cos(angle) * 10} {MathF.Sin(angle) * 30}", Hue.Steel, 2.5f);
        s.Fill("M93 -13Q112 -9 120 0Q112 9 93 13Q87 0 93 -13Z", Hue.Gorse, Hue.GorseDeep);
    }

    /// <summary>A standing stone under a dome of hard light, with a shot breaking on it.</summary>
    private static void Moorstone(Sketch s)
    {
        const string dome = "M24 188C10 108 54 32 128 32S246 108 232 188C226 228 30 228 24 188Z";
        const string stone = "M88 196L84 132L98 78L126 60L156 72L170 126L172 196Q130 208 88 196Z";
        var glow = Hue.Mere.Lighter(.55f);
        s.Fill(dome, Hue.Mere.Fade(.5f), Hue.MereDeep.Fade(.75f));
        using (s.Inside(dome))
        {
            // Eight columns by seven rows, with odd rows moved right by 19, half a column, as in a
            // honeycomb. Cell 13 is column 5 of row 1: x = 190 + 19 - 6 = 203, y = 63.
            for (int cell = 0; cell < 56; cell++)
            {
                float x = cell % 8 * 38 + cell / 8 % 2 * 19 - 6, y = 30 + cell / 8 * 33;
                string hexagon = $"M{x} {y - 20}l17 10v20l-17 10l-17 -10v-20Z";
                // Cells 13, 14, 21 and 22 surround the shot at (208, 72) and shine at .5. The
                // others get one of five faint strengths, .04 to .2, that look scattered but are
                // fixed: cell 3 gives 21 % 5 = 1 and so .08.
                s.Fill(hexagon, glow.Fade(cell is 13 or 14 or 21 or 22 ? .5f : cell * 7 % 5 * .04f + .04f));
            }
        }

        s.Oval(128, 196, 98, 18, Hue.LichenDeep.Darker(.2f));
        s.Oval(128, 193, 86, 13, Colour.Mix(Hue.LichenDeep, Hue.Lichen, .5f));
        s.Oval(140, 198, 56, 8, Hue.Ink.Fade(.35f));
        using (s.Inside(stone))
        {
            s.Box(80, 56, 96, 156, Hue.Fog.Lighter(.1f), bottom: Colour.Mix(Hue.Fog, Hue.Steel, .6f));
            s.Fill("M146 86L156 70L176 120V210H150L154 134Z", Hue.Iron.Fade(.6f));
            s.Fill("M96 78L126 58L158 72L146 86L112 88Z", Hue.Bone);
            s.Fill("M80 176Q94 164 102 180Q114 176 118 190Q134 184 140 210H80Z", Colour.Mix(Hue.LichenDeep, Hue.Lichen, .7f));
        }

        const string spiral = "M121 130a4 4 0 0 1 -8 0a9 9 0 0 1 18 0a14 14 0 0 1 -28 0a19 19 0 0 1 38 0Q141 152 126 166";
        s.Line(spiral, Hue.MereDeep, 7.5f);
        s.Line(spiral, glow, 3.5f);
        s.Fill("M58 198L62 182L76 178L84 198ZM176 200L182 186L196 188L200 199Z", Hue.Fog, Hue.Steel);
        s.Line(dome, glow, 4.5f);
        s.Line("M42 118Q48 78 80 58", Colour.White.Fade(.85f), 6);
        using (s.At(208, 72, degrees: 12))
        {
            s.Fill("M0 -30L6 -11L26 -22L13 -4L34 2L12 7L20 26L2 12L-8 26L-8 8L-24 2L-9 -5L-16 -20L-4 -11Z", Hue.Gorse);
            s.Disc(2, 0, 8, Colour.White);
        }
    }

    /// <summary>A vehicle before the moon, sinking into the fog.</summary>
    private static void LowMist(Sketch s)
    {
        var mist = Hue.Mere.Lighter(.8f);
        string night = Outlines.Circle(98, 128, 128);
        using (s.Inside(night))
        {
            s.Box(28, 28, 200, 200, Hue.MereDeep.Darker(.3f), bottom: Hue.Mere);
            s.Halo(138, 106, 104, Hue.Bone);
            s.Disc(138, 106, 56, Hue.Bone);
            using (s.At(134, 186, scale: .4f))
                Silhouettes.Vehicle(s, Hue.Ink, lights: Hue.Gorse);
            // Three banks of fog, each denser than the last, come after the vehicle so that they
            // hide what lies below their edges.
            s.Fill("M28 160Q70 166 112 146T228 98V228H28Z", Hue.Mere.Lighter(.3f).Fade(.5f));
            s.Fill("M28 166Q64 180 120 166T228 132V228H28Z", Hue.Mere.Lighter(.45f).Fade(.75f));
            s.Fill("M28 176Q70 194 126 184T228 166V228H28Z", mist, Hue.Mere.Lighter(.35f));
        }

        // Stands outside the clip, which would cut away the outer half of the stroke.
        s.Line(night, Hue.Mere.Lighter(.55f), 4.5f);
        const string wisps = "M18 190H92a11 11 0 1 0 -10 -15M120 204H226a12 12 0 1 0 -11 -17M186 152H240M52 210H96";
        // The same strokes, 3 lower and in a dark tone, go first and give the white wisps a
        // shadow.
        using (s.At(0, 3))
            s.Line(wisps, Colour.Mix(Hue.Mere, Hue.MereDeep, .45f), 8);
        s.Line(wisps, Colour.White, 8);
    }
}
