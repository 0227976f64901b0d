/*
 * Builds the four theme patterns once, when the class is first used. Pattern lays out a staggered
 * grid and calls a motif for each place in it, with the origin already moved there and a white
 * that is already faded. The motifs thus draw around zero, and two of them use the row to lean the
 * other way on odd rows.
 */
using static Brakmoor.Client.Content.Outlines;

namespace Brakmoor.Client.Content;

/// <summary>The white patterns of the offers' themes, to be tinted. They fade towards the bottom, where the text is.</summary>
public static class OfferPatterns
{
    private const float Size = 560;

    public static Sprite Gorse { get; } = Pattern("gorse", 104, PaintGorse);
    public static Sprite Ripples { get; } = Pattern("ripples", 80, PaintRipple);
    public static Sprite Flames { get; } = Pattern("flames", 94, PaintFlame);
    public static Sprite Heather { get; } = Pattern("heather", 94, PaintHeather);

    private static Sprite Pattern(string name, float step, Action<StillLife, Colour, int> motif) =>
        StillLife.Picture($"pattern-{name}", new Vector2(Size), s =>
        {
            // Rows are .8 of a step apart. A step of 104 gives seven rows, the last at 499.2.
            for (int row = 0; row * step * .8f < Size; row++)
            {
                for (float x = row % 2 * step / 2; x < Size + step; x += step)
                {
                    using var _ = s.At(x, row * step * .8f);
                    // For a step of 104 the first two rows are fully opaque, the next have about
                    // .87, .55 and .24, and the last two are invisible.
                    motif(s, Colour.White.Fade(MathX.Clamp01(1.5f - row * step * 1.7f / Size)), row);
                }
            }
        });

    private static void PaintGorse(StillLife s, Colour white, int row)
    {
        using var _ = s.At(roll: row % 2 == 0 ? 28 : -28);
        s.Glow("M0 40V-8M0 30L-16 18M0 30L16 18M0 14L-19 0M0 14L19 0", white, 4);
        s.Glow("M0 -14C-16 -22 -12 -42 0 -48C12 -42 16 -22 0 -14Z" + Oval(7, 9, -21, -14) + Oval(7, 9, 21, -14), white);
    }

    private static void PaintRipple(StillLife s, Colour white, int row) =>
        s.Glow("M-38 0Q-19 18 0 0Q19 18 38 0M-19 22Q0 38 19 22", white, 5);

    private static void PaintFlame(StillLife s, Colour white, int row)
    {
        s.Glow("M2 -32C6 -14 22 -8 22 10A22 22 0 0 1 -22 10C-22 0 -16 -6 -12 -12L-7 -2C-2 -10 -4 -22 2 -32Z" + Hole(8, 0, 16), white);
        s.Glow("M46 -8L51 0L46 8L41 0Z", white);
    }

    private static void PaintHeather(StillLife s, Colour white, int row)
    {
        using var _ = s.At(roll: row % 2 == 0 ? -20 : 20);
        s.Glow("M0 40V-24", white, 3);
        s.Glow(Oval(4.5f, 7, 0, -34), white);
        for (int pair = 0; pair < 4; pair++)
            s.Glow(Oval(5.5f, 5, -8 - pair * 1.4f, pair * 13 - 21) + Oval(5.5f, 5, 8 + pair * 1.4f, pair * 13 - 17), white);
    }
}
