namespace Brakmoor.Engine.Rendering;

/// <summary>The outline of a sprite; sprite.frag draws them by these numbers.</summary>
public enum SpriteShape : byte
{
    /// <summary>A ragged ball of smoke or flame.</summary>
    Puff = 0,

    /// <summary>A round light that fades towards its rim.</summary>
    Glow = 1,

    Ring = 2,
    Square = 3,

    /// <summary>Soft across and even along: a stretch of a beam.</summary>
    Band = 4,

    /// <summary>A band that is ragged like smoke.</summary>
    Wisp = 5,
}

/// <summary>A renderer made of flat patches of smoke or light. Those of a whole picture are sorted and drawn in one call.</summary>
public abstract class SpriteRenderer : Renderer
{
    private protected SpriteRenderer(Material material, SpriteShape shape) : base(material) => Shape = shape;

    public SpriteShape Shape { get; set; }

    internal abstract void AddTo(SpriteBatch batch);
}
