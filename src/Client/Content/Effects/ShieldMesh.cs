/*
 * Builds the shield's sphere from an icosahedron. IcosahedronFaces gives its 20 faces, Triangles
 * splits each into 36 small ones pushed out to the unit sphere, and Build cuts each of those into
 * six pieces of the cells around its corners. That makes 4320 triangles, which share no vertices.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A ball of hexagonal cells, with twelve pentagons among them. The cells' borders are marked as edges.</summary>
internal static class ShieldMesh
{
    /// <summary>Cells along each edge of the icosahedron that they are laid out on.</summary>
    private const int Frequency = 6;

    private const float GoldenRatio = 1.618034f;

    public static Mesh Build(float radius)
    {
        var mesh = new MeshData();
        foreach (var (a, b, c) in Triangles())
        {
            // The corners of a triangle are the centres of three cells, which meet in its middle.
            var middle = a + b + c;
            // Each piece runs from a cell's centre to the midpoint of a side and to the middle.
            // Only the centre has edge 0, so the value rises to 1 along the whole border. The
            // winding alternates between pieces, so nothing may depend on it.
            foreach (var (centre, neighbour) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, b), (b, a), (b, c), (c, b), (c, a), (a, c)])
            {
                AddCorner(centre, edge: 0);
                AddCorner(centre + neighbour, edge: 1);
                AddCorner(middle, edge: 1);
            }
        }

        return new Mesh(mesh);

        void AddCorner(Vector3 direction, float edge)
        {
            var normal = direction.Normalized();
            var uv = new Vector2(normal.X + normal.Y * 0.7f, normal.Z + normal.Y * 0.4f);
            mesh.Indices.Add(mesh.Vertices.Count);
            mesh.Vertices.Add(new Vertex(normal * radius, normal, uv, new Surface(0xffffff) { Wear = 1 }, edge));
        }
    }

    private static IEnumerable<(Vector3, Vector3, Vector3)> Triangles()
    {
        foreach (var (a, b, c) in IcosahedronFaces())
        {
            for (int row = 0; row < Frequency; row++)
                for (int column = 0; row + column < Frequency; column++)
                {
                    yield return (At(row, column), At(row + 1, column), At(row, column + 1));
                    // The last column of a row has no inverted triangle beside it, so a face gets
                    // 21 upright and 15 inverted ones.
                    if (row + column < Frequency - 1)
                        yield return (At(row + 1, column), At(row + 1, column + 1), At(row, column + 1));
                }

            Vector3 At(int row, int column) => (a * (Frequency - row - column) + b * row + c * column).Normalized();
        }
    }

    private static IEnumerable<(Vector3, Vector3, Vector3)> IcosahedronFaces()
    {
        Vector3[] corners =
        [
            .. from one in (float[])[-1, 1]
               from golden in (float[])[-GoldenRatio, GoldenRatio]
               from corner in (Vector3[])[new(0, one, golden), new(one, golden, 0), new(golden, 0, one)]
               select corner,
        ];
        // Descending indices yield each face once, not in all six orders.
        return
            from a in Enumerable.Range(0, corners.Length)
            from b in Enumerable.Range(0, a)
            from c in Enumerable.Range(0, b)
            where AreNeighbours(a, b) && AreNeighbours(b, c) && AreNeighbours(c, a)
            select (corners[a], corners[b], corners[c]);

        // Dot products of neighbours equal the golden ratio, and those of other pairs are
        // negative.
        bool AreNeighbours(int first, int second) => Vector3.Dot(corners[first], corners[second]) > 0;
    }
}
