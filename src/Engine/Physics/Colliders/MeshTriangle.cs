using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>
/// A triangle that shares no edge: a ray through the edge between two neighbours hits exactly one of them. The solver's own triangles
/// exclude their edges, so that such a ray slips through the mesh.
/// </summary>
internal sealed class MeshTriangle(TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    /// <summary>Hits the face from outside only.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        ref readonly var triangle = ref Mesh.Indices[Index];
        normal = triangle.Normal;
        lambda = 0;
        float approach = -JVector.Dot(normal, direction);
        if (approach <= 0)
            return false;

        var a = Mesh.Vertices[triangle.IndexA] - origin;
        var b = Mesh.Vertices[triangle.IndexB] - origin;
        var c = Mesh.Vertices[triangle.IndexC] - origin;
        if (!IsInside(a, b, direction) || !IsInside(b, c, direction) || !IsInside(c, a, direction))
            return false;

        lambda = -JVector.Dot(normal, a) / approach;
        return lambda >= 0;
    }

    /// <summary>
    /// Whether a ray from the origin passes an edge on the triangle's side. The neighbour has the same edge the other way round, so the
    /// ends are always taken in the same order: then rounding gives both the same result, and the edge itself belongs to one of them.
    /// </summary>
    private static bool IsInside(in JVector from, in JVector to, in JVector direction) => Precedes(from, to)
        ? JVector.Dot(direction, JVector.Cross(to, from)) >= 0
        : JVector.Dot(direction, JVector.Cross(from, to)) < 0;

    private static bool Precedes(in JVector first, in JVector second) =>
        first.X != second.X ? first.X < second.X
        : first.Z != second.Z ? first.Z < second.Z
        : first.Y < second.Y;
}
