using Brakmoor.Client.Ui.Kit;
using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>Draws flat illustrations. Outlines are SVG path data; y points down.</summary>
public sealed partial class Sketch(SKCanvas canvas)
{
    /// <summary>A sprite that is drawn from its upper left corner, in the units of its size.</summary>
    public static Sprite Picture(string name, float width, float height, Action<Sketch> draw) =>
        new(name, new Vector2(width, height), (canvas, area) =>
        {
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(area.Width / width, area.Height / height);
            draw(new Sketch(canvas));
        });

    /// <summary>A square sprite, drawn on a grid from -100 to 100 with the origin in its centre.</summary>
    public static Sprite Emblem(string name, Action<Sketch> draw) => Picture(name, 200, 200, sketch =>
    {
        using var _ = sketch.At(100, 100);
        draw(sketch);
    });

    /// <param name="bottom">If given, the fill is a vertical gradient that ends in this colour.</param>
    public void Fill(string outline, Colour colour, Colour? bottom = null)
    {
        if (bottom is { } end)
        {
            Shade(outline, colour, end);
            return;
        }

        using var paint = Paint(colour);
        Draw(Parse(outline), paint);
    }

    public void Fill(IEnumerable<Vector2> corners, Colour colour)
    {
        using var paint = Paint(colour);
        Draw(Join(corners, isClosed: true), paint);
    }

    /// <summary>Fills with a vertical gradient.</summary>
    public void Shade(string outline, params Colour[] topToBottom) => Shade(Parse(outline), topToBottom);

    public void Shade(IEnumerable<Vector2> corners, params Colour[] topToBottom) => Shade(Join(corners, isClosed: true), topToBottom);

    public void Line(string outline, Colour colour, float width, bool isRound = true)
    {
        using var paint = Paint(colour, width);
        paint.StrokeCap = isRound ? SKStrokeCap.Round : SKStrokeCap.Butt;
        Draw(Parse(outline), paint);
    }

    public void Line(IEnumerable<Vector2> points, Colour colour, float width)
    {
        using var paint = Paint(colour, width);
        Draw(Join(points, isClosed: false), paint);
    }

    public void Disc(float x, float y, float radius, Colour colour) => Oval(x, y, radius, radius, colour);

    public void Oval(float x, float y, float radiusX, float radiusY, Colour colour)
    {
        using var paint = Paint(colour);
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    /// <inheritdoc cref="Fill(string, Colour, Colour?)"/>
    public void Box(float left, float top, float width, float height, Colour colour, float round = 0, Colour? bottom = null)
    {
        using var gradient = bottom is { } end ? Gradient(top, top + height, colour, end) : null;
        using var paint = Paint(gradient == null ? colour : Colour.White);
        paint.Shader = gradient;
        canvas.DrawRoundRect(left, top, width, height, round, round, paint);
    }

    /// <summary>Draws raw RGBA pixels, one to a unit, from the origin.</summary>
    public void Pixels(byte[] pixels, int width, int height)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>An oval that fades out towards its edge: lamplight, haze, mist.</summary>
    public void Glow(float x, float y, float radius, Colour colour, float flatness = 1)
    {
        SKColor[] fade = [colour.ToSkia(), colour.Fade(.4f).ToSkia(), colour.Fade(.1f).ToSkia(), colour.Fade(0).ToSkia()];
        using var shader = SKShader.CreateRadialGradient(default, radius, fade, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        using var _ = At(x, y);
        canvas.Scale(1, flatness);
        canvas.DrawCircle(0, 0, radius, paint);
    }

    /// <summary>A shape cut from thick plate, like the pictures of goods.</summary>
    public void Slab(string outline, Colour colour, float depth = 8)
    {
        for (float below = depth; below > 0; below--)
        {
            using var _ = At(0, below);
            Fill(outline, colour.Darker(.55f));
        }

        Shade(outline, colour.Lighter(.35f), colour, colour);
    }

    /// <summary>An icon of the sheet around a centre; with a depth it is cut from thick plate.</summary>
    public void Icon(string name, float x, float y, float size, Colour colour, float depth = 0)
    {
        var shape = Icons.Sheet.Find(name)?.At(new Vector2(size)) ?? throw new KeyNotFoundException($"There is no icon \"{name}\".");
        for (float below = depth; below >= 0; below--)
        {
            var area = SKRect.Create(x - size / 2, y - size / 2 + below, size, size);
            var bottom = below > 0 ? colour.Darker(.55f) : colour;
            var top = below == 0 && depth > 0 ? colour.Lighter(.35f) : bottom;
            using var shader = Gradient(area.Top, area.MidY, top, bottom);
            using var tint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcIn };
            canvas.SaveLayer(area, null);
            using (new SKAutoCanvasRestore(canvas))
                shape.Draw(canvas, area);
            canvas.DrawPaint(tint);
            canvas.Restore();
        }
    }

    /// <summary>Moves the origin until the result is disposed.</summary>
    public IDisposable At(float x, float y, float scale = 1, float degrees = 0)
    {
        var restore = new SKAutoCanvasRestore(canvas);
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        return restore;
    }

    /// <summary>Clips to an outline until the result is disposed.</summary>
    public IDisposable Inside(string outline)
    {
        var restore = new SKAutoCanvasRestore(canvas);
        using var path = Parse(outline);
        canvas.ClipPath(path, antialias: true);
        return restore;
    }

    /// <summary>Draws once as given and once mirrored left to right.</summary>
    public void BothSides(Action draw)
    {
        draw();
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.Scale(-1, 1);
        draw();
    }

    /// <summary>Draws translucently as a whole, so that overlapping shapes do not add up.</summary>
    public void Layer(float opacity, Vector2 centre, float reach, Action draw)
    {
        using var paint = Paint(Colour.White.Fade(opacity));
        canvas.SaveLayer(SKRect.Create(centre.X - reach, centre.Y - reach, reach * 2, reach * 2), paint);
        draw();
        canvas.Restore();
    }

    private static SKShader Gradient(float top, float bottom, params Colour[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [.. colours.Select(Tones.ToSkia)], SKShaderTileMode.Clamp);

    private static SKPaint Paint(Colour colour, float lineWidth = 0) => new()
    {
        IsAntialias = true, Color = colour.ToSkia(),
        IsStroke = lineWidth > 0, StrokeWidth = lineWidth, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    private static SKPath Parse(string outline) => SKPath.ParseSvgPathData(outline) ?? throw new FormatException($"Bad outline: {outline}");

    private static SKPath Join(IEnumerable<Vector2> points, bool isClosed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points.Select(point => new SKPoint(point.X, point.Y)).ToArray(), isClosed);
        return path.Detach();
    }

    private void Shade(SKPath path, Colour[] colours)
    {
        var bounds = path.TightBounds;
        using var shader = Gradient(bounds.Top, bounds.Bottom, colours);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Draw(path, paint);
    }

    private void Draw(SKPath path, SKPaint paint)
    {
        using (path)
            canvas.DrawPath(path, paint);
    }
}
