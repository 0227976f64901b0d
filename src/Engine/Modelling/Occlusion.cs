namespace Brakmoor.Engine.Modelling;

/// <summary>Bakes ambient occlusion and sun shadow from a set of meshes into vertices, on all cores.</summary>
public sealed class Occlusion(params ReadOnlySpan<MeshData> blockers)
{
    private const float GoldenShare = 0.618034f;

    private readonly TriangleTree _tree = new(blockers);
    private readonly Vector3[] _directions = Spread(40);

    /// <summary>How many rays each vertex sends; fewer bake faster and shade large faces less evenly.</summary>
    public int Rays { get => _directions.Length; init => _directions = Spread(value); }

    /// <summary>Returns the unblocked fraction of the sky within a distance, 0 to 1. The seed rotates the rays.</summary>
    public float OpenSky(Vector3 position, Vector3 normal, float reach, int seed)
    {
        var level = Vector3.Cross(MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, normal).Normalized();
        var (sine, cosine) = MathF.SinCos(seed % 4096 * GoldenShare % 1 * MathF.Tau);
        var right = level * cosine + Vector3.Cross(normal, level) * sine;
        var up = Vector3.Cross(normal, right);
        int free = 0;
        foreach (var direction in _directions)
        {
            if (!_tree.IsBlocked(position + normal * 0.012f, right * direction.X + up * direction.Y + normal * direction.Z, reach))
                free++;
        }
        return free / (float)Rays;
    }

    /// <summary>Whether a ray hits anything within the given distance.</summary>
    public bool IsBlocked(Vector3 from, Vector3 direction, float reach) => _tree.IsBlocked(from, direction, reach);

    /// <summary>Writes ambient occlusion into every vertex of a mesh.</summary>
    public void Bake(MeshData mesh, float reach, float darkest = 0.22f)
    {
        var middles = FaceMiddles(mesh);
        Cores.For(mesh.Vertices.Count, i =>
        {
            // Corners are often buried in other parts, so the rays start a third of the way into the faces around them.
            var vertex = mesh.Vertices[i];
            var inward = middles[i].W > 0 ? (middles[i].AsVector3() / middles[i].W - vertex.Position) * 0.3f : Vector3.Zero;
            inward -= vertex.Normal * Vector3.Dot(inward, vertex.Normal);
            mesh.Vertices[i] = vertex with { Light = float.Lerp(darkest, 1, OpenSky(vertex.Position + inward, vertex.Normal, reach, i)) };
        });
    }

    /// <summary>For foliage, which is lit per vertex: writes whether the sun reaches each vertex.</summary>
    public void BakeSun(MeshData mesh, Vector3 towardsSun, float reach = 60) => Cores.For(mesh.Vertices.Count, i =>
    {
        var vertex = mesh.Vertices[i];
        bool isShaded = _tree.IsBlocked(vertex.Position + vertex.Normal * 0.12f + towardsSun * 0.15f, towardsSun, reach);
        mesh.Vertices[i] = vertex with { Edge = isShaded ? 0 : 1 };
    });

    /// <summary>For each vertex the middles of its faces, weighted by their areas; w is the sum of the weights.</summary>
    private static Vector4[] FaceMiddles(MeshData mesh)
    {
        var middles = new Vector4[mesh.Vertices.Count];
        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            Vector3 a = Corner(i), b = Corner(i + 1), c = Corner(i + 2);
            var middle = new Vector4((a + b + c) / 3, 1) * Vector3.Cross(b - a, c - a).Length();
            for (int corner = i; corner < i + 3; corner++)
                middles[mesh.Indices[corner]] += middle;
        }
        return middles;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    // Cosine-weighted over the hemisphere; z is the surface normal.
    private static Vector3[] Spread(int rays) => [.. Enumerable.Range(0, rays).Select(ray => Direction(ray, rays))];

    private static Vector3 Direction(int ray, int rays)
    {
        float spread = MathF.Sqrt((ray + 0.5f) / rays);
        var (sine, cosine) = MathF.SinCos(ray * GoldenShare * MathF.Tau);
        return new Vector3(cosine * spread, sine * spread, MathF.Sqrt(1 - spread * spread));
    }
}
