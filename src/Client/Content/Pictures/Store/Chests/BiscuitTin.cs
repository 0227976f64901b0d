/*
 * Paints a round tin in layers from back to front, with heights as negative y. Draw places an open
 * lid behind the tin before painting the body, but a closed lid after it, since later shapes cover
 * earlier ones. Lid paints around its own centre facing the viewer and does not know which state
 * it is in; the scope that Draw opens around it decides where it lies.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.ChestParts;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>A round tin with a tartan pattern, and one biscuit beside it.</summary>
internal static class BiscuitTin
{
    private static readonly Colour Tartan = new(0xD8412F);

    public static void Draw(StillLife s, bool isOpen)
    {
        const float radius = 146, height = 132;
        s.FloorShadow(205, 185);
        if (isOpen)
        {
            using (s.At(-44, -232, -140, yaw: 16, pitch: 8, roll: -12))
                Lid(s, radius);
        }

        s.Pillar(Circle(radius + 5), 12, Gold);
        using (s.At(y: -12))
            s.Pillar(Circle(radius), height - 12, Tartan);
        foreach (float at in (float[])[28, 76])
        {
            s.Band(Circle(radius), at, at + 24, Hue.Peat.Fade(.45f));
            s.Band(Circle(radius), at + 34, at + 37, Hue.Gorse.Fade(.6f));
        }
        for (float angle = -72; angle <= 108; angle += 22.5f)
        {
            // The turn needs its own scope outside the move. A single At moves first and then
            // turns, which would leave the nine stripes in one spot instead of around the wall.
            using var turn = s.At(yaw: angle);
            using var wall = s.At(z: radius - 1);
            s.Fill(Block(24, height - 14, 0, -height / 2 - 6), Hue.Peat.Fade(.4f));
            // Follows the curve to the middle of the gap between two wide stripes: 11 degrees is
            // about half of 22.5, and on a radius of 145 that is about 28 sideways and nearly 3
            // back.
            using var between = s.At(28, z: -2, yaw: 11);
            s.Fill(Block(3, height - 14, 0, -height / 2 - 6), Hue.Gorse.Fade(.7f));
        }

        if (isOpen)
        {
            Mouth(s, Circle(radius + 3), Circle(radius - 8), height, Gold, 132);
            using (s.At(y: -height))
            {
                s.Gear(-56, -50, -20, .95f, 12);
                s.CoinHeap(new(114, 34, 112), 34, .56f);
                s.Gem(44, -44, 40, .7f, 16);
            }
        }
        else
        {
            // Pitch 90 lays the lid flat. Its slab is 30 thick but raised by 26, so it overlaps
            // the top of the body by 4 and leaves no gap.
            using (s.At(y: -height - 26, pitch: 90))
                Lid(s, radius);
        }

        using (s.At(yaw: 14))
        using (s.At(z: radius + 6))
        {
            // Both hasps end at the same lower edge, -96: closed it is -127 + 31, open -111 + 15.
            // The closed one reaches up to -158, the top of the lid.
            s.Relief(Block(34, isOpen ? 30 : 62, 0, isOpen ? -111 : -127, 7), 5, Tin);
            s.Rivet(0, isOpen ? -112 : -144, Tin);
            if (!isOpen)
                s.Padlock(-118, 1.05f);
        }
        Biscuit(s, 186, 50, -14);
    }

    private static void Lid(StillLife s, float radius)
    {
        s.Slab(Circle(radius + 7), 30, Gold);
        s.Fill(Circle(radius - 5), Tartan);
        // The tartan lines run 150 from the centre, past the circle of radius 141, so they have to
        // be clipped.
        using (s.Inside(Circle(radius - 5)))
        {
            for (float at = -112; at <= 112; at += 56)
            {
                s.Line($"M{at} -150V150M-150 {at}H150", Hue.Peat.Fade(.36f), 24);
                s.Line($"M{at + 28} -150V150M-150 {at + 28}H150", Hue.Gorse.Fade(.6f), 3);
            }
        }
        s.Relief(Circle(90), 5, Gold);
        using var _ = s.At(z: 5, roll: -24);
        s.Fill(Circle(80), Hue.Bone);

        // A thistle.
        s.Fill("M-4 20H4V66H-4ZM-4 58L-34 54L-28 46L-52 36L-42 30L-56 12L-30 24L-26 18L-4 48Z", Hue.LichenDeep);
        s.Fill("M4 58L34 54L28 46L52 36L42 30L56 12L30 24L26 18L4 48Z" + Oval(25, 23, 0, 6), Hue.LichenDeep);
        s.Fill("M-15 -14L-42 -48L-22 -42L-22 -64L-8 -48L0 -70L8 -48L22 -64L22 -42L42 -48L15 -14Z", Glass);
    }

    private static void Biscuit(StillLife s, float x, float z, float roll)
    {
        using var _ = s.At(x, -16, z, pitch: 74, roll: roll);
        s.Slab(Rosette(12, 46, 45, 40, 45), 13, new Colour(0xEDBB70));
        foreach (var (across, down) in new[] { (0, 0), (20, 0), (-20, 0), (10, 17), (-10, 17), (10, -17), (-10, -17) })
            s.Fill(Circle(3.5f, across, down), Hue.EmberDeep);
    }
}
