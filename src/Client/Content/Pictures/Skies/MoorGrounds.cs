using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The background of a chest or a pack: the moor at dusk in one colour, with rings of light behind the item.</summary>
public static class MoorGrounds
{
    /// <summary>No stars this close to the top: beside a title they would be read as punctuation.</summary>
    private const float TitleHeight = 112;

    /// <summary>White rays that fade outwards, to be tinted and placed behind a prize.</summary>
    public static Sprite Rays { get; } = Sketch.Picture("rays", 512, 512, s =>
    {
        for (int ray = 0; ray < 16; ray++)
        {
            using var _ = s.At(256, 256, degrees: ray * 22.5f + 11);
            s.Shade(ray % 2 == 0 ? "M0 0L-34 -252H34Z" : "M0 0L-16 -252H16Z", Colour.White.Fade(0), Colour.White.Fade(.68f));
        }
    });

    /// <summary>White rings, to be tinted and placed behind the first item of an offer.</summary>
    public static Sprite Rings { get; } = Sketch.Picture("rings", 512, 512, s =>
    {
        foreach (var (radius, opacity) in new[] { (254, .07f), (202, .13f), (158, .3f) })
            s.Disc(256, 256, radius, Colour.White.Fade(opacity));
    });

    /// <summary>Returns a new sprite on each call, so keep it.</summary>
    /// <param name="sun">The centre of the rings.</param>
    /// <param name="horizon">The distance from the top.</param>
    /// <param name="round">The radius of the upper corners.</param>
    public static Sprite Of((Colour Main, Colour Deep) hue, Vector2 size, Vector2 sun, float radius, float horizon, float round = 8) =>
        Sketch.Picture("moor", size.X, size.Y, s =>
        {
            var (main, deep) = hue;
            var glow = Colour.Mix(deep, main, .34f);
            using var _ = s.Inside(Outlines.Block(size.X, size.Y + round * 2, size.X / 2, size.Y / 2 + round, round));
            s.Box(0, horizon - 1, size.X, size.Y - horizon + 1, glow);
            s.Box(0, 0, size.X, horizon, deep.Darker(.68f), bottom: glow);
            if (horizon * .66f > TitleHeight)
                s.Stars(0, TitleHeight, size.X, horizon * .66f - TitleHeight, count: (int)size.X / 30);
            s.Disc(sun.X, sun.Y, radius * 1.62f, main.Fade(.07f));
            s.Disc(sun.X, sun.Y, radius * 1.28f, main.Fade(.14f));
            s.Disc(sun.X, sun.Y, radius, Colour.Mix(main, Hue.Bone, .2f).Fade(.56f));
            PaintHills(s, hue, size, horizon, scale: radius / 200);
        });

    private static void PaintHills(Sketch s, (Colour Main, Colour Deep) hue, Vector2 size, float horizon, float scale)
    {
        var far = new Ridge(0, size.X, horizon - 34 * scale, 15 * scale, 130 * scale, Seed: 1);
        var middle = far with { Level = horizon, Seed = 4 };
        var near = new Ridge(0, size.X, horizon + 40 * scale, 8 * scale, 65 * scale, Seed: 2);
        var woods = hue.Deep.Darker(.28f);

        s.Fill(far.Outline(horizon + 30 * scale), Colour.Mix(hue.Deep, hue.Main, .1f));
        middle.PlantWoods(s, woods, 50 * scale);
        if (size.X > 1400)
        {
            using var _ = s.At(size.X * .83f, middle.At(size.X * .83f), scale * .7f);
            Silhouettes.Stones(s, woods);
        }

        s.Fill(middle.Outline(horizon + 60 * scale), woods);
        s.Shade(near.Outline(size.Y), hue.Deep.Darker(.46f), hue.Deep.Darker(.7f));
    }
}
