namespace Brakmoor.Engine.Rendering;

/// <summary>The outline of a sprite; sprite.frag draws them by these numbers.</summary>
public enum SpriteShape : byte
{
    /// <summary>A ragged ball of smoke or dust.</summary>
    Puff = 0,

    /// <summary>A round light that fades towards its rim.</summary>
    Glow = 1,

    Ring = 2,
    Square = 3,

    /// <summary>A four-pointed star with a white centre.</summary>
    Star = 4,

    /// <summary>A ball of fire in its own colours, which billows, cools to soot and is gone as its fraction runs to 1.</summary>
    Fire = 5,

    /// <summary>Soft across and uniform along: a segment of a beam.</summary>
    Band = 6,

    /// <summary>A band that is ragged like smoke.</summary>
    Wisp = 7,
}

/// <summary>Which frame of its shape a sprite shows.</summary>
/// <param name="Variant">Picks its outline.</param>
/// <param name="Fraction">From new (0) to gone (1).</param>
/// <param name="Depth">How far it bulges towards the camera, in metres. A flat one ends sharply where it meets a surface.</param>
internal readonly record struct SpriteFrame(int Variant, float Fraction, float Depth = 0);

/// <summary>A renderer made of flat sprites. All sprites of a view are sorted together and drawn in one call.</summary>
public abstract class SpriteRenderer : Renderer
{
    private protected SpriteRenderer(Material material, SpriteShape shape) : base(material) => Shape = shape;

    public SpriteShape Shape { get; set; }

    internal abstract void AddTo(SpriteBatch batch);
}
