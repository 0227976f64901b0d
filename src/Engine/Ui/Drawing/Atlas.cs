using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>
/// Allocates the regions of all plates, icons and glyphs in one texture, at screen resolution. When the scale changes or
/// the atlas is full, it is cleared and everything on the screen is redrawn. Pixels are only painted when there is a
/// window: see <see cref="AtlasPicture"/>.
/// </summary>
internal sealed class Atlas
{
    /// <summary>The side of the white square in the upper left corner.</summary>
    public const int WhiteSize = 4;

    private const int Gap = 1, SmallestSize = 2048, LargestSize = 8192;

    /// <summary>A longer shape is kept at this many pixels and stretched.</summary>
    private const int LongestShape = 1920;

    /// <summary>A point inside of plain white.</summary>
    public static readonly Patch White = new(WhiteSize / 2, WhiteSize / 2, 0, 0);

    private static int _epochs;

    private readonly Dictionary<Shape, Tile> _shapes = [];
    private readonly Dictionary<GlyphImage, Tile> _glyphs = [];
    private readonly List<Shelf> _shelves = [];
    private float _scale = 1;
    private bool _isFresh;

    public Atlas() => Clear(SmallestSize);

    /// <summary>Unique for every atlas and changed by every clear. Tiles of an earlier epoch are invalid.</summary>
    public int Epoch { get; private set; }

    public int Size { get; private set; }

    /// <summary>Regions that are allocated but not yet painted, each with a callback that draws from its upper left corner.</summary>
    public List<(Patch Patch, object Source, Action<SKCanvas> Draw)> Unpainted { get; } = [];

    /// <summary>Called once everything on the screen has been allocated.</summary>
    public void Settle() => _isFresh = false;

    /// <summary>Clears the atlas for a new screen scale.</summary>
    public void Begin(float scale)
    {
        _scale = scale;
        Clear(scale > 1 ? SmallestSize * 2 : SmallestSize);
    }

    public Tile Get(Shape shape)
    {
        if (shape.Tile is { } known && known.Epoch == Epoch)
            return known;
        if (!_shapes.TryGetValue(shape, out var tile))
            _shapes[shape] = tile = Place(shape);
        return shape.Tile = tile;
    }

    public Tile Get(GlyphImage image)
    {
        if (!_glyphs.TryGetValue(image, out var tile))
            _glyphs[image] = tile = Place(image);
        return tile;
    }

    private Tile Place(Shape shape)
    {
        float scale = _scale, spill = MathF.Ceiling(shape.Spill * scale);
        var size = new Vector2(Length(shape, 0), Length(shape, 1));
        var kept = Vector2.Min(size, new Vector2(LongestShape));
        var tile = Place((int)(kept.X + spill * 2), (int)(kept.Y + spill * 2), default);
        Unpainted.Add((tile.Patch, shape, canvas =>
        {
            canvas.Translate(spill, spill);
            canvas.Scale(scale * kept.X / size.X, scale * kept.Y / size.Y);
            shape.Draw(canvas, SKRect.Create(size.X / scale, size.Y / scale));
        }
        ));
        return tile;
    }

    // Of a shape that stretches only the corners and two pixels between them are kept.
    private float Length(Shape shape, int axis) => shape.Border[axis] > 0
        ? MathF.Ceiling(shape.Border[axis] * _scale) * 2 + 2
        : MathX.Clamp(MathF.Round(shape.Size[axis] * _scale), 1f, ushort.MaxValue);

    private Tile Place(GlyphImage image)
    {
        var bounds = image.Measure();
        if (bounds.IsEmpty)
            return new Tile(Epoch, default);

        var tile = Place(bounds.Width, bounds.Height, new Vector2(bounds.Left, -bounds.Bottom));
        Unpainted.Add((tile.Patch, image.Glyph, canvas =>
        {
            canvas.Translate(-bounds.Left, -bounds.Top);
            image.Draw(canvas);
        }
        ));
        return tile;
    }

    private Tile Place(int width, int height, Vector2 offset)
    {
        var shelf = LowestShelfFor(width, height);
        if (shelf == null)
        {
            // Full for the second time in one frame: the screen's content needs a larger atlas.
            if (_shelves[^1].Bottom + height > Size)
                Clear(_isFresh ? Math.Min(Size * 2, LargestSize) : Size);
            shelf = new Shelf(_shelves[^1].Bottom, height);
            _shelves.Add(shelf);
        }

        var tile = new Tile(Epoch, new Patch(shelf.End, shelf.Top, width, height), offset);
        shelf.End += width + Gap;
        return tile;
    }

    private Shelf? LowestShelfFor(int width, int height)
    {
        Shelf? lowest = null;
        foreach (var shelf in _shelves)
        {
            if (shelf.Takes(width, height, Size) && (lowest == null || shelf.Height < lowest.Height))
                lowest = shelf;
        }
        return lowest;
    }

    private void Clear(int size)
    {
        Size = size;
        Unpainted.Clear();
        _shapes.Clear();
        _glyphs.Clear();
        _shelves.Clear();
        _shelves.Add(new Shelf(0, WhiteSize) { End = WhiteSize + Gap });
        _isFresh = true;
        Epoch = Interlocked.Increment(ref _epochs);
    }

    private sealed record Shelf(int Top, int Height)
    {
        public int End { get; set; }
        public int Bottom => Top + Height + Gap;

        // Taller tiles do not fit, and much shorter ones would waste space.
        public bool Takes(int width, int height, int size) => height <= Height && Height <= height * 1.25f + 4 && End + width + Gap <= size;
    }
}
