using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>
/// A drawing that the atlas keeps at the real pixel size, in white to be tinted or in its own colours. Equal shapes
/// share one tile. All measures are reference units; y points down, as always in SkiaSharp.
/// </summary>
public abstract record Shape
{
    internal Tile? Tile;

    protected Shape() { }

    /// <summary>A copy does not inherit the atlas tile.</summary>
    protected Shape(Shape original) { }

    /// <summary>Its size; not needed along an axis in which it stretches.</summary>
    public virtual Vector2 Size => default;

    /// <summary>The size of the corners that are not stretched; 0 if the shape has none along an axis.</summary>
    public virtual Vector2 Border => default;

    /// <summary>How far it is drawn beyond its own edge, as shadows and frames are.</summary>
    public virtual float Spill => 0;

    /// <summary>Draws the shape into an area that is aligned to whole pixels.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect area);

    // The atlas tile is not part of a shape's identity.
    public virtual bool Equals(Shape? other) => other != null && EqualityContract == other.EqualityContract;
    public override int GetHashCode() => EqualityContract.GetHashCode();
}
