using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>
/// A drawing that the atlas keeps at the real pixel size, in white to be tinted or in its own colours. Equal shapes
/// share one place. All measures are reference units; here, as in every drawing by SkiaSharp, y points down.
/// </summary>
public abstract record Shape
{
    internal Tile? Tile;

    protected Shape() { }

    /// <summary>A changed copy has no place in the atlas yet.</summary>
    protected Shape(Shape original) { }

    /// <summary>Its size; not needed along an axis in which it stretches.</summary>
    public virtual Vector2 Size => default;

    /// <summary>How far the corners reach, which keep their size when it is stretched. 0: it has none along this axis.</summary>
    public virtual Vector2 Border => default;

    /// <summary>How far it is drawn beyond its own edge, as shadows and frames are.</summary>
    public virtual float Spill => 0;

    /// <summary>Draws itself into the area, which lies on whole pixels.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect area);

    // The place in the atlas is no part of what a shape is.
    public virtual bool Equals(Shape? other) => other != null && EqualityContract == other.EqualityContract;
    public override int GetHashCode() => EqualityContract.GetHashCode();
}
