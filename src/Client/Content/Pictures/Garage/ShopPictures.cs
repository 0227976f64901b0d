using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The poster behind the shop: a strip of the moor at night above the list, under a string of market lamps.</summary>
public static class ShopPictures
{
    public static Sprite Market { get; } = Poster("market", Paint);

    private static void Paint(Sketch s)
    {
        var haze = Colour.Mix(Hue.Ember, Hue.Steel, .35f);
        var moor = new MoorView(Top: 0, Horizon: 160, haze, Colour.Mix(Hue.Slate, Hue.MereDeep, .4f), Scale: .5f);
        moor.PaintSky(s, 1250, 132, 52);
        moor.PaintHills(s);
        s.Box(Left, 190, Width, 70, Hue.Ink.Fade(0), bottom: Hue.Ink);
        s.Box(Left, 259, Width, Height - 259, Hue.Ink);
        for (float x = 420; x < 1400; x += 500)
        {
            s.Line($"M{x} -4q250 110 500 0", Hue.Ink, 3);
            for (float along = .14f; along < .9f; along += .12f)
            {
                float lampX = x + 500 * along, lampY = 220 * along * (1 - along) + 9;
                s.Halo(lampX, lampY, 24, Hue.Brass);
                s.Box(lampX - 3, lampY - 13, 6, 8, Hue.Ink);
                s.Disc(lampX, lampY, 7, Hue.Brass.Lighter(.4f));
            }
        }
    }
}
