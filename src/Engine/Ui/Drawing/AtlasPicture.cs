using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>The pixels of an atlas. Lines are cleared as they come into use, so that a first frame touches little memory.</summary>
internal sealed class AtlasPicture(Atlas atlas) : IDisposable
{
    private SKBitmap _pixels = new();
    private int _epoch, _clearedLines;

    public ReadOnlySpan<byte> Lines(int from, int to) => Writable(from, to);

    /// <summary>Paints the atlas's new regions. Returns the range of rows that changed.</summary>
    public (int From, int To) Paint()
    {
        bool beginsAnew = _epoch != atlas.Epoch;
        if (!beginsAnew && atlas.Unpainted.Count == 0)
            return default;

        if (_pixels.Width != atlas.Size)
        {
            _pixels.Dispose();
            _pixels = new SKBitmap(new SKImageInfo(atlas.Size, atlas.Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        }

        using var canvas = new SKCanvas(_pixels);
        var changed = (From: atlas.Size, To: 0);
        if (beginsAnew)
        {
            _epoch = atlas.Epoch;
            _clearedLines = 0;
            var corner = new Patch(0, 0, Atlas.WhiteSize, Atlas.WhiteSize);
            changed = Paint(canvas, corner, this, static white => white.DrawColor(SKColors.White));
        }
        foreach (var (patch, source, draw) in atlas.Unpainted)
        {
            var (from, to) = Paint(canvas, patch, source, draw);
            changed = (Math.Min(changed.From, from), Math.Max(changed.To, to));
        }
        atlas.Unpainted.Clear();
        return changed;
    }

    public void Dispose() => _pixels.Dispose();

    private (int From, int To) Paint(SKCanvas canvas, Patch patch, object source, Action<SKCanvas> draw)
    {
        // One extra row, because bilinear filtering samples beyond the edge.
        int end = Math.Min(atlas.Size, (int)(patch.Y + patch.Height) + 1);
        if (end > _clearedLines)
        {
            Writable(_clearedLines, end).Clear();
            _clearedLines = end;
        }

        int saved = canvas.Save();
        canvas.ClipRect(SKRect.Create(patch.X, patch.Y, patch.Width, patch.Height));
        canvas.Translate(patch.X, patch.Y);
        try
        {
            draw(canvas);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, source);
        }
        canvas.RestoreToCount(saved);
        return ((int)patch.Y, end);
    }

    private Span<byte> Writable(int from, int to) => _pixels.GetPixelSpan()[(from * _pixels.RowBytes)..(to * _pixels.RowBytes)];
}
