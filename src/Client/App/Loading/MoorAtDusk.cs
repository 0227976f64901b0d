/*
 * Paints the loading poster in code and keeps it as one texture. The first use of Picture runs
 * Paint, which lays down the sky and then the land from the farthest ridge to the nearest, so each
 * layer hides the foot of the one behind it. A Ridge is a curve: At gives its height at x, Plant
 * sets trees along it and Paint fills the ground below it. Fixed seeds make the picture the same
 * on every start.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace Brakmoor.Client.App;

/// <summary>The poster behind the loading screen: a vehicle on a crest, before the sun that sets over the moor.</summary>
/// <remarks>It is wide enough for the widest screens; at 16:9, 320 units are cropped on either side.</remarks>
public static class MoorAtDusk
{
    private const int Width = 2560, Height = 1080;
    private const float Horizon = 690;

    private static readonly SKPoint Sun = new(1690, 560);
    private static readonly Colour Haze = Hue.Ember;
    /// <summary>
    /// Lazy lets one thread paint while others that ask wait for the same texture.
    /// </summary>
    private static readonly Lazy<Texture> Painted = new(Paint);

    public static Texture Picture => Painted.Value;

    private static Texture Paint()
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        PaintSky(canvas);
        PaintLand(canvas);
        return new Texture(Width, Height, picture.Bytes);
    }

    private static void PaintSky(SKCanvas canvas)
    {
        // Line by line and ring by ring: gradients of this size would delay the first frame by half a second.
        Colour[] sky = [Hue.Ink, Colour.Mix(Hue.Ink, Hue.MereDeep, 0.6f), Colour.Mix(Hue.MereDeep, Hue.Rust, 0.42f), Haze];
        using var paint = new SKPaint();
        for (int y = 0; y < Height; y++)
        {
            // Four colours make three bands down to the horizon. At y = 345, place is 1.5: halfway
            // between the second and third colours.
            float place = y / Horizon * (sky.Length - 1);
            // From the horizon down, place is 3 or more; the cap keeps band + 1 inside the array.
            int band = Math.Min((int)place, sky.Length - 2);
            paint.Color = Mix(sky[band], sky[band + 1], place - band);
            canvas.DrawRect(0, y, Width, 1, paint);
        }

        paint.IsAntialias = true;
        // The discs overlap, so the glow grows stronger in steps towards the sun.
        foreach (var (radius, opacity) in new[] { (470, 0.05f), (372, 0.1f), (296, 0.2f) })
        {
            paint.Color = Sk(Haze, opacity);
            canvas.DrawCircle(Sun, radius, paint);
        }

        var chance = new Random(4);
        for (int star = 0; star < 140; star++)
        {
            var at = new SKPoint(chance.Next(Width), chance.Next(340));
            // Stars fade towards the horizon: at y = 170 the opacity is at most 0.35.
            paint.Color = Sk(Hue.Bone, chance.NextSingle() * 0.7f * (1 - at.Y / 340));
            canvas.DrawCircle(at, 1 + chance.NextSingle(), paint);
        }

        // The sun reaches up to y = 324 and stars go down to 339, so it is painted after them to
        // cover those behind it.
        paint.Color = Mix(Hue.Gorse, Hue.Bone, 0.55f);
        canvas.DrawCircle(Sun, 236, paint);

        // Painted after the sun, so that some of these bars cross its disc.
        paint.Color = Sk(Haze, 0.3f);
        foreach (var (x, y, length) in new[] { (1180, 452, 380), (1290, 480, 260), (1800, 388, 340), (1930, 416, 420), (120, 520, 460) })
            canvas.DrawRoundRect(x, y, length, 14, 7, 7, paint);
    }

    private static void PaintLand(SKCanvas canvas)
    {
        var far = new Ridge(Level: 660, Swing: 52, Seed: 1);
        var middle = new Ridge(Level: 735, Swing: 30, Seed: 5);
        var near = new Ridge(Level: 815, Swing: 26, Seed: 3);
        var crest = new Ridge(Level: 925, Swing: 8, Seed: 2, Hill: 205);
        using var paint = new SKPaint { IsAntialias = true };

        paint.Color = Mix(Hue.Steel, Hue.Rust, 0.42f);
        far.Paint(canvas, paint, mist: Mix(Hue.Steel, Haze, 0.62f));

        paint.Color = Mix(Hue.Iron, Hue.Rust, 0.22f);
        // Trees and silhouettes come before their ridge is filled. They are set a little below its
        // line, and the fill then buries their feet.
        middle.Plant(canvas, paint, height: 46, spacing: 13);
        Silhouettes.Mill(canvas, paint, middle.At(1010) + new SKPoint(0, 8));
        middle.Paint(canvas, paint, mist: Mix(Hue.Steel, Hue.Rust, 0.3f));

        paint.Color = Sk(Hue.Slate);
        near.Plant(canvas, paint, height: 104, spacing: 27);
        near.Paint(canvas, paint, mist: Sk(Hue.Iron));

        paint.Color = Sk(Hue.Ink);
        Silhouettes.Vehicle(canvas, paint, crest.At(Sun.X) + new SKPoint(0, 10), lights: Sk(Hue.Gorse));
        Silhouettes.Flag(canvas, paint, crest.At(2050) + new SKPoint(0, 6), cloth: Sk(Hue.Gorse));
        crest.Paint(canvas, paint, mist: Sk(Hue.Ink));
    }

    /// <summary>
    /// Opacity must lie between 0 and 1. The cast drops the fraction: 0.3 gives 76.
    /// </summary>
    private static SKColor Sk(Colour colour, float opacity = 1) => new(colour.Red, colour.Green, colour.Blue, (byte)(opacity * 255));

    private static SKColor Mix(Colour from, Colour to, float part) => Sk(Colour.Mix(from, to, part));

    /// <summary>A line of hills across the picture.</summary>
    /// <param name="Hill">How far it rises below the sun.</param>
    private sealed record Ridge(float Level, float Swing, int Seed, float Hill = 0)
    {
        public SKPoint At(float x)
        {
            // The three waves add up to at most 1.5, so a Swing of 52 moves the line by less than
            // 78 units either way.
            float waves = MathF.Sin(x / 310 + Seed) + MathF.Sin(x / 137 + Seed * 2) * 0.4f + MathF.Sin(x / 53 + Seed * 3) * 0.1f;
            // The hill peaks 90 units right of the sun. Abs is needed because a negative base with
            // a fractional exponent gives NaN.
            float fromSun = MathF.Abs(x - Sun.X - 90) / 700;
            // Y grows downwards, so subtracting raises the hill: by the full 205 at its peak, and
            // by about 75 at 700 units from it.
            return new SKPoint(x, Level + waves * Swing - Hill * MathF.Exp(-MathF.Pow(fromSun, 2.6f)));
        }

        /// <summary>Fills the ridge with a gradient from the paint's colour at the top to the mist colour in the valley.</summary>
        public void Paint(SKCanvas canvas, SKPaint paint, SKColor mist)
        {
            // A point every 8 units, 321 in all, traces the line from edge to edge; the two bottom
            // corners close the shape.
            SKPoint[] outline = [.. Enumerable.Range(0, Width / 8 + 1).Select(step => At(step * 8)), new(Width, Height), new(0, Height)];
            using var fading = SKShader.CreateLinearGradient(
                new(0, Level), new(0, Level + 120), [paint.Color, mist], SKShaderTileMode.Clamp);
            paint.Shader = fading;
            Silhouettes.Polygon(canvas, paint, outline);
            // The caller goes on using this paint, and the shader is disposed on return.
            paint.Shader = null;
        }

        /// <summary>Draws woods with clearings between them.</summary>
        public void Plant(SKCanvas canvas, SKPaint paint, float height, float spacing)
        {
            var chance = new Random(Seed);
            // Steps vary from half to one and a half times the spacing: 13.5 to 40.5 units for 27.
            for (float x = 0; x < Width; x += spacing * (0.5f + chance.NextSingle()))
            {
                // This slow wave decides where woods stand: trees grow taller near its top, and
                // none are drawn where it is -0.2 or less.
                float growth = MathF.Sin(x / 170 + Seed * 1.7f);
                // Drawn trees have sizes between 0.5 and 1.15, so a height of 104 gives about 52
                // to 120 units.
                float size = 0.55f + 0.25f * growth + 0.35f * chance.NextSingle();
                if (growth > -0.2f)
                    Silhouettes.Pine(canvas, paint, At(x) + new SKPoint(0, height / 6), height * size);
            }
        }
    }
}
