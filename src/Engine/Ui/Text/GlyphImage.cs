using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>A glyph as the atlas keeps it.</summary>
/// <param name="Size">Pixels.</param>
/// <param name="Phase">The horizontal offset in quarter pixels.</param>
/// <param name="Blur">Pixels; above 0 it is the halo of the glyph.</param>
internal readonly record struct GlyphImage(Glyph Glyph, float Size, int Phase, float Blur = 0)
{
    /// <summary>The pixels that it covers, from the beginning of its base line; y points down.</summary>
    public SKRectI Measure()
    {
        var outline = Glyph.Outline(Size);
        if (outline == null || outline.IsEmpty)
            return SKRectI.Empty;

        var edges = outline.Bounds;
        edges.Offset(Phase / 4f, 0);
        edges.Inflate(Blur * 2, Blur * 2);
        return SKRectI.Ceiling(edges, true);
    }

    public void Draw(SKCanvas canvas)
    {
        var outline = Glyph.Outline(Size);
        using var soft = Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur / 2) : null;
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = soft };

        // A halo grows from thickened letters: thin strokes would blur to nothing before a bright sky.
        if (Blur > 0)
        {
            white.Style = SKPaintStyle.StrokeAndFill;
            white.StrokeWidth = Blur;
            white.StrokeJoin = SKStrokeJoin.Round;
        }
        canvas.Translate(Phase / 4f, 0);
        canvas.DrawPath(outline, white);
    }
}
