using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>The convex hull of a few points. Every point costs time in every contact.</summary>
public sealed class HullCollider(IReadOnlyList<Vector3> points) : Collider
{
    public override Bounds LocalBounds { get; } = points.Aggregate(Bounds.Empty, (bounds, point) => bounds.With(point));

    private protected override void AddShapes(in Placement placement) => Shapes.Add(new Hull([.. points.Select(placement.Apply)]));

    /// <summary>The solver's own hull computes its mass when created, which takes longer than building all the rest of a body.</summary>
    private sealed class Hull(Vector3[] points) : RigidBodyShape
    {
        private readonly Vector3 _centre = points.Aggregate(Vector3.Add) / points.Length;

        public override void GetCenter(out JVector point) => point = _centre.ToSolver();

        public override void SupportMap(in JVector direction, out JVector result)
        {
            Vector3 along = direction.ToEngine(), farthest = default;
            float most = float.MinValue;
            foreach (var point in points)
            {
                float reach = Vector3.Dot(point, along);
                if (reach > most)
                {
                    most = reach;
                    farthest = point;
                }
            }
            result = farthest.ToSolver();
        }
    }
}
