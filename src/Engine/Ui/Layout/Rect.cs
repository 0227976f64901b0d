/*
 * Stores a corner and a size, and derives the other edges from them. Between turns a negative
 * extent into 0, and Intersect, Round and the transformed bounds go through it; Inset does not, so
 * a width of 10 inset by 6 becomes -2. Round moves the edges rather than the size: left 0.4 and
 * width 1.2 become 0 and 2.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>A rectangle with y pointing up: Top is greater than Bottom.</summary>
public readonly record struct Rect(float Left, float Bottom, float Width, float Height)
{
    public float Right => Left + Width;
    public float Top => Bottom + Height;
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(Left + Width / 2, Bottom + Height / 2);

    public static Rect Between(float left, float bottom, float right, float top) =>
        new(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));

    public static Rect Around(Vector2 centre, float width, float height) => new(centre.X - width / 2, centre.Y - height / 2, width, height);

    /// <summary>Returns the bounds of a rectangle at (0, 0) after a transformation.</summary>
    internal static Rect Around(Matrix3x2 change, Vector2 size)
    {
        // All four corners are needed, since a rotation or mirroring can make any of them the
        // outermost.
        Vector2 a = Vector2.Transform(default, change), b = Vector2.Transform(size, change);
        Vector2 c = Vector2.Transform(size with { X = 0 }, change), d = Vector2.Transform(size with { Y = 0 }, change);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return Between(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// The left and bottom edges count as inside, the right and top do not, so a point where two
    /// rectangles adjoin belongs to only one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Bottom && point.Y < Top;

    public bool Contains(Rect other) => other.Left >= Left && other.Right <= Right && other.Bottom >= Bottom && other.Top <= Top;

    /// <summary>
    /// The comparisons are strict: rectangles that merely share an edge do not overlap.
    /// </summary>
    public bool Overlaps(Rect other) => other.Left < Right && other.Right > Left && other.Bottom < Top && other.Top > Bottom;

    /// <summary>
    /// For rectangles that lie apart, the width or height is 0.
    /// </summary>
    public Rect Intersect(Rect other) =>
        Between(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    /// <summary>With its edges on whole numbers.</summary>
    public Rect Round() => Between(MathF.Floor(Left + .5f), MathF.Floor(Bottom + .5f), MathF.Floor(Right + .5f), MathF.Floor(Top + .5f));

    public Rect Move(float x, float y) => new(Left + x, Bottom + y, Width, Height);

    /// <summary>Smaller by the same distance at all sides; larger when it is negative.</summary>
    public Rect Inset(float distance) => new(Left + distance, Bottom + distance, Width - distance * 2, Height - distance * 2);

    /// <summary>A strip along one side.</summary>
    public Rect TopStrip(float height) => new(Left, Top - height, Width, height);
    /// <summary>
    /// The bottom edge stays, so only the height changes; TopStrip has to move it.
    /// </summary>
    public Rect BottomStrip(float height) => this with { Height = height };
    public Rect LeftStrip(float width) => this with { Width = width };
    public Rect RightStrip(float width) => new(Right - width, Bottom, width, Height);
}
