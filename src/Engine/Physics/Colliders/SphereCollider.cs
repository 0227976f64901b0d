/*
 * Gives the solver one sphere that stays round under uneven scale, with a radius no smaller than
 * Thinnest.
 */
using Jitter2.Collision.Shapes;

namespace Brakmoor.Engine.Physics;

/// <summary>A sphere, scaled by the largest component of its object's scale.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Centre { get; set => Change(ref field, value); }
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    public override Bounds LocalBounds => Bounds.Around(Centre, new Vector3(2 * Radius));

    private protected override void AddShapes(in Placement placement)
    {
        // Mirrored axes count by their size: a scale of (1, -3, 2) turns radius 0.5 into 1.5.
        var scale = Vector3.Abs(placement.Scale);
        float radius = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        AddAt(new SphereShape(MathF.Max(radius, Thinnest)), Centre, placement);
    }
}
