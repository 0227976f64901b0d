using Jitter2.Collision.Shapes;

namespace Brakmoor.Engine.Physics;

/// <summary>A box along the axes of its object.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set => Change(ref field, value); }
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    public override Bounds LocalBounds => Bounds.Around(Centre, Size);

    private protected override void AddShapes(in Placement placement)
    {
        var size = Vector3.Max(Vector3.Abs(Size * placement.Scale), new Vector3(Thinnest));
        AddAt(new BoxShape(size.ToSolver()), Centre, placement);
    }
}
