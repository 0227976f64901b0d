/*
 * Paints the loading picture into a bitmap in memory when Picture is first read, and keeps the
 * resulting texture. The sky is painted first, then four ridges from the farthest to the crest,
 * each over the one before. What stands on a ridge gets its height from that ridge, and fixed
 * seeds go into the shapes of the hills. Poster reads Picture only when the stage has a painter,
 * so without one this work is skipped.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>The poster behind the loading screen: a vehicle on a crest, before the sun that sets over the moor.</summary>
/// <remarks>It is wide enough for the widest screens; at 16:9, 320 units are cropped on either side.</remarks>
public static class MoorAtDusk
{
    private const int Width = 2560, Height = 1080;
    private const float Horizon = 690;

    private static readonly Vector2 Sun = new(1690, 560);
    private static readonly Colour Haze = Hue.Ember;
    /// <summary>
    /// Lazy lets one thread paint while others wait for the result. If Paint throws, the exception
    /// is kept and thrown again at each later read.
    /// </summary>
    private static readonly Lazy<Texture> Painted = new(Paint);

    public static Texture Picture => Painted.Value;

    private static Texture Paint()
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        var sketch = new Sketch(canvas);
        PaintSky(sketch);
        PaintLand(sketch);
        // Bytes is an array of its own, so the texture doesn't depend on the bitmap that is
        // disposed on return.
        return new Texture(Width, Height, picture.Bytes);
    }

    private static void PaintSky(Sketch s)
    {
        // Drawn line by line and ring by ring: gradients of this size would delay the first frame by half a second.
        Colour[] sky = [Hue.Ink, Colour.Mix(Hue.Ink, Hue.MereDeep, 0.6f), Colour.Mix(Hue.MereDeep, Hue.Rust, 0.42f), Haze];
        for (int y = 0; y < Height; y++)
        {
            // Spreads the four colours over the height down to the horizon. At 345 the position is
            // 1.5, halfway between the second and the third.
            float position = y / Horizon * (sky.Length - 1);
            // From the horizon down the position is 3 or more; the cap keeps band + 1 inside the
            // array.
            int band = Math.Min((int)position, sky.Length - 2);
            s.Box(0, y, Width, 1, Colour.Mix(sky[band], sky[band + 1], position - band));
        }

        // From the largest to the smallest, so the glow builds up towards the sun: .05, then about
        // .15, then about .32.
        foreach (var (radius, opacity) in new[] { (470, 0.05f), (372, 0.1f), (296, 0.2f) })
            s.Disc(Sun.X, Sun.Y, radius, Haze.Fade(opacity));

        s.Stars(0, 0, Width, 340, count: 140);
        // Follows the stars so as to hide those behind it: the disc reaches up to 324, and the
        // stars go down to 340.
        s.Disc(Sun.X, Sun.Y, 236, Colour.Mix(Hue.Gorse, Hue.Bone, 0.55f));
        foreach (var (x, y, length) in new[] { (1180, 452, 380), (1290, 480, 260), (1800, 388, 340), (1930, 416, 420), (120, 520, 460) })
            s.Box(x, y, length, 14, Haze.Fade(0.3f), round: 7);
    }

    private static void PaintLand(Sketch s)
    {
        var far = Hills(level: 660, swing: 52, seed: 1);
        PaintRidge(s, far, Colour.Mix(Hue.Steel, Hue.Rust, 0.42f), mist: Colour.Mix(Hue.Steel, Haze, 0.62f));

        var middle = Hills(level: 735, swing: 30, seed: 5);
        var distant = Colour.Mix(Hue.Iron, Hue.Rust, 0.22f);
        // Woods and mill come before their ridge, which then covers their feet; the mill is also
        // sunk by 8 so that it doesn't float on a slope.
        middle.PlantWoods(s, distant, treeHeight: 46);
        using (s.At(1010, middle.At(1010) + 8))
            Silhouettes.Mill(s, distant);
        PaintRidge(s, middle, distant, mist: Colour.Mix(Hue.Steel, Hue.Rust, 0.3f));

        var near = Hills(level: 815, swing: 26, seed: 3);
        near.PlantWoods(s, Hue.Slate, treeHeight: 104);
        PaintRidge(s, near, Hue.Slate, mist: Hue.Iron);

        // The heights of the vehicle and the flag and the outline are all read from this copy with
        // its hill, so they move together when the hill changes.
        var crest = Hills(level: 925, swing: 8, seed: 2) with { Hill = (Sun.X + 90, 205, 700) };
        using (s.At(Sun.X, crest.At(Sun.X) + 10))
            Silhouettes.Vehicle(s, Hue.Ink, lights: Hue.Gorse);
        using (s.At(2050, crest.At(2050) + 6))
            Silhouettes.Flag(s, Hue.Ink, cloth: Hue.Gorse);
        s.Fill(crest.Outline(Height), Hue.Ink);
    }

    private static Ridge Hills(float level, float swing, int seed) => new(0, Width, level, swing, Wavelength: 310, seed);

    private static void PaintRidge(Sketch s, Ridge ridge, Colour colour, Colour mist) =>
        s.Shade(ridge.Outline(ridge.Level + 260), colour, colour, mist, mist);
}
