using Jitter2.Collision.Shapes;

namespace Brakmoor.Engine.Physics;

/// <summary>Triangles for static ground and buildings. The outside of a triangle a, b, c is where (b − a) × (c − a) points.</summary>
public sealed class MeshCollider(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> indices) : Collider
{
    public override Bounds LocalBounds { get; } = vertices.Aggregate(Bounds.Empty, (bounds, vertex) => bounds.With(vertex));

    /// <summary>Hilly ground around the object's origin, in squares of the given size.</summary>
    public static MeshCollider Terrain(Vector2 size, float square, Func<float, float, float> heightAt)
    {
        int columns = (int)MathF.Ceiling(size.X / square) + 1, rows = (int)MathF.Ceiling(size.Y / square) + 1;
        var corners = new Vector3[columns * rows];
        var triangles = new List<int>();
        for (int i = 0; i < corners.Length; i++)
        {
            float x = i % columns * square - size.X / 2, z = i / columns * square - size.Y / 2;
            corners[i] = new(x, heightAt(x, z), z);
            if (i % columns < columns - 1 && i / columns < rows - 1)
                triangles.AddRange([i, i + columns, i + columns + 1, i, i + columns + 1, i + 1]);
        }
        return new(corners, triangles);
    }

    private protected override void AddShapes(in Placement placement)
    {
        Vector3[] placed = [.. vertices.Select(placement.Apply)];
        bool isMirrored = placement.Scale.X * placement.Scale.Y * placement.Scale.Z < 0;
        int[] order = isMirrored ? [.. indices.Reverse()] : [.. indices];
        var mesh = TriangleMesh.Create<Vector3>(placed, order, true);
        Shapes.AddRange(Enumerable.Range(0, mesh.Indices.Length).Select(index => new MeshTriangle(mesh, index)));
    }
}
