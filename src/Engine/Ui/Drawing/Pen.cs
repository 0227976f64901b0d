using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Ui;

/// <summary>
/// Draws an element. Coordinates are reference units from its lower left corner. Edges snap to whole pixels
/// unless the element is rotated or scaled.
/// </summary>
public sealed partial class Pen
{
    private readonly Screen _screen;
    private readonly Cutter _cutter = new();
    private Batch _batch = new();
    private View _view;
    private Matrix3x2 _alignedToScreen;      // from axis-aligned pixels to the screen, for rotated and scaled elements
    private bool _isAligned;
    private Rect _clip;
    private (Vector2 Centre, float From, float To)? _sector;

    internal Pen(Screen screen) => _screen = screen;

    /// <summary>The element's own rectangle.</summary>
    public Rect Area { get; private set; }

    /// <summary>True if the element lies wholly outside the screen or outside a parent that clips it.</summary>
    public bool IsClippedAway => Rect.Around(_view.ToScreen, Area.Size).Intersect(_view.Clip) is { Width: <= 0 } or { Height: <= 0 };

    private float Scale => _screen.Scale;
    private uint Grey => (uint)(_view.Grey * 255);

    internal void Begin(Batch batch, View view, Vector2 size)
    {
        _batch = batch;
        _view = view;
        Area = new Rect(0, 0, size.X, size.Y);
        var m = view.ToScreen;
        _isAligned = m.M12 == 0 && m.M21 == 0 && MathF.Abs(m.M11 - Scale) < 1e-4f && MathF.Abs(m.M22 - Scale) < 1e-4f;
        _sector = null;
        _alignedToScreen = Matrix3x2.CreateScale(1 / Scale) * m;
        _clip = _isAligned ? view.Clip : new Rect(-1e6f, -1e6f, 2e6f, 2e6f);
    }

    public void Fill(Rect area, Colour colour)
    {
        uint pixel = Pixel(colour);
        Quad(Snap(area), Atlas.White, default, new Corners(pixel, pixel, pixel, pixel));
    }

    /// <summary>Draws a vertical gradient.</summary>
    public void Shade(Rect area, Colour bottom, Colour top)
    {
        uint low = Pixel(bottom), high = Pixel(top);
        Quad(Snap(area), Atlas.White, default, new Corners(low, low, high, high));
    }

    /// <summary>Draws a vertical gradient. If it hides the whole 3D scene, the scene is not drawn.</summary>
    public void Cover(Rect area, Colour bottom, Colour top)
    {
        Shade(area, bottom, top);
        var seen = Snap(area).Intersect(_clip);
        bool coversScreen = _isAligned && seen is { Left: <= 0, Bottom: <= 0 } && seen.Right >= _screen.Size.X && seen.Top >= _screen.Size.Y;
        _batch.HidesScene |= coversScreen && Pixel(bottom) >> 24 == byte.MaxValue && Pixel(top) >> 24 == byte.MaxValue;
    }

    /// <summary>Draws a horizontal gradient.</summary>
    public void ShadeAcross(Rect area, Colour left, Colour right)
    {
        uint first = Pixel(left), last = Pixel(right);
        Quad(Snap(area), Atlas.White, default, new Corners(first, last, last, first));
    }

    /// <summary>Stretches a shape over an area; its corners keep their size.</summary>
    /// <param name="part">Clips the shape to this rectangle, for strips and bars that follow the outline of a plate.</param>
    /// <param name="fillsExactly">Resamples an image that rounding has made a pixel too large or too small.</param>
    public void Stretch(Shape shape, Rect area, Colour colour, Rect? part = null, bool fillsExactly = false) =>
        Stretch(shape, area, colour, colour, part, fillsExactly);

    /// <summary>Stretches a shape over an area, with a vertical gradient.</summary>
    public void Stretch(Shape shape, Rect area, Colour bottom, Colour top, Rect? part = null, bool fillsExactly = false)
    {
        var tile = _screen.Atlas.Get(shape);
        var to = Snap(area).Inset(-MathF.Ceiling(shape.Spill * Scale));
        float tolerance = fillsExactly ? 0 : 1;
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        int columns = Slice(to.Left, to.Width, tile.Width, shape.Border.X, tolerance, x, u);
        int rows = Slice(to.Bottom, to.Height, tile.Height, shape.Border.Y, tolerance, y, v);
        uint low = Pixel(bottom), high = Pixel(top);

        var clip = _clip;
        if (part is { } wanted)
            _clip = _clip.Intersect(Snap(wanted));
        for (int row = 0; row < rows; row++)
        {
            uint lower = Corners.Mix(low, high, (y[row] - to.Bottom) / to.Height);
            uint upper = Corners.Mix(low, high, (y[row + 1] - to.Bottom) / to.Height);
            float line = tile.Patch.Y + tile.Height - v[row + 1], lines = v[row + 1] - v[row];
            for (int column = 0; column < columns; column++)
            {
                var patch = new Patch(tile.Patch.X + u[column], line, u[column + 1] - u[column], lines);
                Quad(Rect.Between(x[column], y[row], x[column + 1], y[row + 1]), patch, default, new Corners(lower, lower, upper, upper));
            }
        }
        _clip = clip;
    }

    /// <summary>Draws a clockwise sector of a stretched shape, measured in turns from the top.</summary>
    public void Sector(Shape shape, Rect area, Colour colour, float from, float to)
    {
        var centre = ToPixels(area.Centre);
        for (; from < to; from += .5f)   // the clipped area must be convex: at most half a turn at once
        {
            _sector = (centre, from, Math.Min(to, from + .5f));
            Stretch(shape, area, colour);
        }
        _sector = null;
    }

    /// <summary>Draws a shape at its own size.</summary>
    public void Stamp(Shape shape, Vector2 centre, Colour colour)
    {
        var tile = _screen.Atlas.Get(shape);
        var at = ToPixels(centre) - new Vector2(tile.Width, tile.Height) / 2;
        DrawTile(tile, Round(at.X), Round(at.Y), Pixel(colour));
    }

    /// <summary>Draws a texture that is not in the atlas.</summary>
    public void Picture(Texture texture, Rect area, Colour colour)
    {
        uint pixel = Pixel(colour);
        var whole = texture.StartsAtBottom ? new Patch(0, 1, 1, -1) : new Patch(0, 0, 1, 1);
        Quad(Snap(area), whole, new Source(texture), new Corners(pixel, pixel, pixel, pixel));
    }

    /// <summary>Draws a blurred copy of everything drawn here before, including the 3D scene.</summary>
    /// <param name="strength">0 to 1.</param>
    internal void Blurred(Rect area, float strength)
    {
        // Even the weakest blur has a low resolution, so it fades in over the sharp image.
        const float fadedInAt = 0.3f;
        var to = Snap(area);
        var screen = _screen.Size;
        uint pixel = Pixel(Colour.White.Fade(strength / fadedInAt));
        var behind = new Patch(to.Left / screen.X, to.Top / screen.Y, to.Width / screen.X, -to.Height / screen.Y);
        Quad(to, behind, new Source(null, strength), new Corners(pixel, pixel, pixel, pixel));
    }

    /// <summary>A line of text.</summary>
    /// <param name="start">The start of the baseline.</param>
    /// <param name="blur">Above 0, draws the halo, which ignores markup colours.</param>
    internal void Letters(ReadOnlySpan<PlacedGlyph> glyphs, Vector2 start, float size, Colour colour, float blur)
    {
        var at = ToPixels(start);
        float baseLine = Round(at.Y), pixels = size * Scale;
        uint plain = Pixel(colour);
        foreach (ref readonly var placed in glyphs)
        {
            // Glyphs are positioned in quarter pixels; whole pixels would make the spacing uneven.
            float quarters = MathF.Floor((at.X + placed.X * pixels) * 4 + .5f);
            float x = MathF.Floor(quarters / 4);
            var tile = _screen.Atlas.Get(new GlyphImage(placed.Glyph, pixels, blur > 0 ? 0 : (int)(quarters - x * 4), blur * Scale));
            uint pixel = blur == 0 && placed.Colour is { } own ? Pixel(own.Fade(colour.Opacity)) : plain;
            if (tile.Width > 0)
                DrawTile(tile, x + tile.Offset.X, baseLine + tile.Offset.Y, pixel);
        }
    }

    // Corner, middle and corner of one axis, on the screen and in the atlas; a shape that does not stretch is one slice.
    private static int Slice(
        float from, float length, float texels, float border, float tolerance, Span<float> places, Span<float> textures)
    {
        if (border == 0)
        {
            // A difference of one pixel comes from rounding, and is rarely worth blurring the image for.
            float covered = MathF.Abs(length - texels) <= tolerance ? texels : length;
            (places[0], places[1], textures[0], textures[1]) = (from, from + covered, 0, texels);
            return 1;
        }

        float corner = (texels - 2) / 2, shown = Math.Min(corner, length / 2);
        (places[0], places[1], places[2], places[3]) = (from, from + shown, from + length - shown, from + length);
        (textures[0], textures[1], textures[2], textures[3]) = (0, corner, corner + 2, texels);
        return 3;
    }

    private uint Pixel(Colour colour) => colour.ToPixel(_view.Alpha);

    private Vector2 ToPixels(Vector2 point) => _isAligned ? Vector2.Transform(point, _view.ToScreen) : point * Scale;

    private float Round(float value) => _isAligned ? MathF.Floor(value + .5f) : value;

    private Rect Snap(Rect area)
    {
        Vector2 low = ToPixels(new(area.Left, area.Bottom)), high = ToPixels(new(area.Right, area.Top));
        return Rect.Between(Round(low.X), Round(low.Y), Round(high.X), Round(high.Y));
    }

    private void DrawTile(Tile tile, float left, float bottom, uint pixel) =>
        Quad(new Rect(left, bottom, tile.Width, tile.Height), tile.Patch, default, new Corners(pixel, pixel, pixel, pixel));

    private void Quad(Rect to, Patch from, Source source, Corners colours)
    {
        var seen = to.Intersect(_clip);
        if (seen.Width <= 0 || seen.Height <= 0)
            return;

        if (seen != to)
        {
            float left = (seen.Left - to.Left) / to.Width, right = (seen.Right - to.Left) / to.Width;
            float bottom = (seen.Bottom - to.Bottom) / to.Height, top = (seen.Top - to.Bottom) / to.Height;
            from = from.Part(left, 1 - top, right, 1 - bottom);
            colours = colours.Part(left, bottom, right, top);
        }

        ReadOnlySpan<Vertex> corners =
        [
            new(new(seen.Left, seen.Bottom), new(from.X, from.Y + from.Height), colours.LowerLeft, Grey),
            new(new(seen.Right, seen.Bottom), new(from.X + from.Width, from.Y + from.Height), colours.LowerRight, Grey),
            new(new(seen.Right, seen.Top), new(from.X + from.Width, from.Y), colours.UpperRight, Grey),
            new(new(seen.Left, seen.Top), new(from.X, from.Y), colours.UpperLeft, Grey),
        ];
        if (_isAligned && _sector == null)
            corners.CopyTo(_batch.Add(source));
        else
            Cut(corners, source);
    }

    private void Cut(ReadOnlySpan<Vertex> corners, Source source)
    {
        _cutter.Begin(corners);
        if (_sector is var (centre, from, to))
        {
            _cutter.Cut(centre, Direction(from + .25f));
            _cutter.Cut(centre, Direction(to - .25f));
        }
        if (!_isAligned)
        {
            _cutter.Transform(_alignedToScreen);
            _cutter.Cut(_view.Clip);
        }
        _cutter.AddTo(_batch, source);

        static Vector2 Direction(float turns) => new(MathF.Sin(turns * MathF.Tau), MathF.Cos(turns * MathF.Tau));
    }
}
