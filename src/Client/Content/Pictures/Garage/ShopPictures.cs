/*
 * Paints the shop's backdrop in one pass, from back to front: sky and hills, then a fade into
 * solid ink, then the stalls, then two strings of lamps. Later shapes cover earlier ones, so the
 * order of the steps is part of the picture. PaintStall draws around the middle of a stall's foot,
 * and Paint moves the origin there for each stall.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>
/// The poster behind the shop: a strip of the moor at night above the list, under a string of market lamps, and the
/// market's stalls where a short list leaves room.
/// </summary>
public static class ShopPictures
{
    private const float StallDistance = 560;

    public static Sprite Market { get; } = Poster("market", Paint);

    private static void Paint(Sketch s)
    {
        var haze = Colour.Mix(Hue.Ember, Hue.Steel, .35f);
        var moor = new MoorView(Top: 0, Horizon: 160, haze, Colour.Mix(Hue.Slate, Hue.MereDeep, .4f), Scale: .5f);
        moor.PaintSky(s, 1250, 132, 52);
        moor.PaintHills(s);
        // The fade is full ink at 260 and the solid box starts at 259; the overlap of one unit
        // leaves no seam where the hills could show through.
        s.Box(Left, 190, Width, 70, Hue.Ink.Fade(0), bottom: Hue.Ink);
        s.Box(Left, 259, Width, Height - 259, Hue.Ink);
        for (float x = Left + 160; x < Left + Width; x += StallDistance)
        {
            // The scope closes at the end of each turn, so offsets don't add up. The origin is at
            // the poster's lower edge, which is why heights in PaintStall are negative.
            using var _ = s.At(x, Height);
            PaintStall(s);
        }

        // Runs for 420 and 920, and each string ends where the next would begin.
        for (float x = 420; x < 1400; x += 500)
        {
            s.Line($"M{x} -4q250 110 500 0", Hue.Ink, 3);
            for (float along = .14f; along < .9f; along += .12f)
            {
                // Follows the string's curve: with its control point at half the width, x is 500t
                // and y is 220t(1 - t) - 4. Adding 9 instead of -4 hangs the lamp 13 below the
                // string, the height of its cap. At .5 the string is at 51 and the lamp at 64.
                // Change the path and this line together.
                float lampX = x + 500 * along, lampY = 220 * along * (1 - along) + 9;
                s.Halo(lampX, lampY, 24, Hue.Brass);
                s.Box(lampX - 3, lampY - 13, 6, 8, Hue.Ink);
                s.Disc(lampX, lampY, 7, Hue.Brass.Lighter(.4f));
            }
        }
    }

    private static void PaintStall(Sketch s)
    {
        const int Stripes = 8;
        const float TopWidth = 46, BottomWidth = 56, AwningTop = -330, AwningBottom = -236;

        Colour wood = Shadow(.45f), cloth = Shadow(.8f), otherCloth = Shadow(.5f);
        s.Fill("M-196 0V-250H-184V0ZM184 0V-250H196V0Z", wood);
        s.Fill("M-206 0V-96H206V0Z", Shadow(.35f));
        s.Fill("M-214 -96V-110H214V-96Z", Shadow(.6f));
        s.Fill("M-160 -110V-158H-84V-110ZM-76 -110V-140H-20V-110ZM70 -110L82 -164H142L154 -110Z", wood);
        s.Glow(0, -196, 130, Hue.Brass.Fade(.16f));
        for (int stripe = 0; stripe < Stripes; stripe++)
        {
            // Counts stripes from the middle: stripe 0 runs from -184 at the top to -224 at the
            // bottom. The scallop's width of 56 in the path must equal BottomWidth.
            float top = (stripe - Stripes / 2) * TopWidth, bottom = (stripe - Stripes / 2) * BottomWidth;
            s.Fill(
                FormattableString.Invariant($"M{top} {AwningTop}h{TopWidth}L{bottom + BottomWidth} {AwningBottom}a28 24 0 0 1 -56 0Z"),
                stripe % 2 == 0 ? cloth : otherCloth);
        }
    }

    private static Colour Shadow(float strength) => Colour.Mix(Hue.Ink, Hue.Slate, strength);
}
