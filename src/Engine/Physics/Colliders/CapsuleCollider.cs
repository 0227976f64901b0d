using Jitter2.Collision.Shapes;

namespace Brakmoor.Engine.Physics;

/// <summary>A capsule along the y axis of its object.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Centre { get; set => Change(ref field, value); }
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>From tip to tip.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    public override Bounds LocalBounds => Bounds.Around(Centre, 2 * new Vector3(Radius, MathF.Max(Height / 2, Radius), Radius));

    private protected override void AddShapes(in Placement placement)
    {
        var scale = Vector3.Abs(placement.Scale);
        float radius = MathF.Max(Radius * MathF.Max(scale.X, scale.Z), Thinnest);
        AddAt(new CapsuleShape(radius, MathF.Max(Height * scale.Y - 2 * radius, 0)), Centre, placement);
    }
}
