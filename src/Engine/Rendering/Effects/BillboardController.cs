namespace Brakmoor.Engine.Rendering;

/// <summary>A single camera-facing sprite at its object's position.</summary>
public sealed class BillboardController() : SpriteRenderer(Material.Glowing(0.2f), SpriteShape.Glow)
{
    /// <summary>Width and height in metres, before the object's scale.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Degrees about the line of sight.</summary>
    public float Rotation { get; set; }

    /// <summary>The part of the scenery that it belongs to, with which <see cref="Camera.Cuts"/> leave it out; 0 for none.</summary>
    public short Part { get; init; }

    public override Bounds Bounds => Bounds.Around(Transform.Position, new Vector3(ScaledSize.Length()));

    private Vector2 ScaledSize => Size * Transform.LossyScale.XY();

    internal override void AddTo(SpriteBatch batch)
    {
        if (Part == 0 || !batch.IsCut(Part, Transform.Position))
        {
            batch.AddFacing(
                Transform.Position, ScaledSize / 2, Rotation, Colour, new(Variant: 0, Material.GetFloat(MaterialProperty.Fraction)));
        }
    }
}
