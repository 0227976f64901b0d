using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>A named image. It is redrawn for every size at which it is shown, so it is sharp on every screen.</summary>
/// <param name="size">Its own size, in reference units.</param>
/// <param name="draw">Draws it over an area; y points down.</param>
public sealed class Sprite(string name, Vector2 size, Action<SKCanvas, SKRect> draw)
{
    private const int MaskSize = 128;

    private byte[]? _mask;

    public string Name => name;
    public Vector2 Size => size;

    /// <inheritdoc cref="Shape.Border"/>
    public Vector2 Border { get; init; }

    /// <summary>A white shape, to be tinted, from SVG path data on a square grid.</summary>
    public static Sprite FromOutline(string name, string pathData, float grid) => new(name, new Vector2(grid), (canvas, area) =>
    {
        using var path = SKPath.ParseSvgPathData(pathData) ?? throw new FormatException($"The outline of \"{name}\" cannot be read.");
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / grid, area.Height / grid);
        canvas.DrawPath(path, white);
    });

    /// <summary>Returns the sprite at one size, for a pen. This allocates, so cache the result.</summary>
    public Shape At(Vector2 shown) => new Sized(this, new Vector2(Border.X > 0 ? 0 : shown.X, Border.Y > 0 ? 0 : shown.Y));

    /// <summary>How opaque it is, 0 to 1, at a point given in parts of its size from the lower left corner.</summary>
    public float AlphaAt(Vector2 point)
    {
        _mask ??= DrawMask();
        int column = Math.Clamp((int)(point.X * MaskSize), 0, MaskSize - 1);
        int line = Math.Clamp((int)((1 - point.Y) * MaskSize), 0, MaskSize - 1);
        return _mask[line * MaskSize + column] / 255f;
    }

    public override string ToString() => name;

    private void Draw(SKCanvas canvas, SKRect area) => draw(canvas, area);

    private byte[] DrawMask()
    {
        using var mask = new SKBitmap(new SKImageInfo(MaskSize, MaskSize, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(mask);
        canvas.Clear();
        canvas.Scale(MaskSize / size.X, MaskSize / size.Y);
        draw(canvas, SKRect.Create(size.X, size.Y));
        return mask.Bytes;
    }

    private sealed record Sized(Sprite Sprite, Vector2 Shown) : Shape
    {
        public override Vector2 Size => Shown;
        public override Vector2 Border => Sprite.Border;

        public override void Draw(SKCanvas canvas, SKRect area) => Sprite.Draw(canvas, area);
    }
}
