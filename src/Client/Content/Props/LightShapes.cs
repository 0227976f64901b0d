using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>White light meshes, to be coloured by a material with <see cref="Shading.Air"/>.</summary>
public static class LightShapes
{
    /// <summary>A wall along a fraction of a ring around the origin, fading upwards.</summary>
    public static Mesh Wall(float radius, float height, float share, float strength)
    {
        var light = new Surface(0xffffff, Gloss: 0.25f, Glow: 0.11f);
        var mesh = new MeshData();
        AddSleeve(mesh, sides: (int)MathF.Ceiling(48 * share), share, around => (
            new Vertex((around * radius).OnGround(), Vector3.Zero, Vector2.Zero, light, Light: strength),
            new Vertex((around * radius).OnGround(height), Vector3.Zero, Vector2.Zero, light, Light: 0)));
        return new Mesh(mesh);
    }

    /// <summary>A vertical shaft, opaque enough to keep its colour against the sky. A fading one is soft at both ends.</summary>
    public static Mesh Beacon(float radius, float foot, float top, bool isFading)
    {
        var light = new Surface(0xffffff, Gloss: 0.9f, Glow: 0.11f);
        var mesh = new MeshData();
        if (isFading)
            AddShaft((foot * 0.6f, 0), (foot, 0.6f));
        AddShaft((foot, isFading ? 0.6f : 0.3f), (top, isFading ? 0 : 0.9f));
        return new Mesh(mesh);

        void AddShaft((float Y, float Light) low, (float Y, float Light) high) => AddSleeve(mesh, sides: 8, share: 1, around => (
            new Vertex((around * radius).OnGround(low.Y), Vector3.Zero, Vector2.Zero, light, Light: low.Light),
            new Vertex((around * radius).OnGround(high.Y), Vector3.Zero, Vector2.Zero, light, Light: high.Light)));
    }

    /// <summary>The lit dust in a spotlight's beam, from the origin along z.</summary>
    public static Mesh Cone(float length, float startRadius, float endRadius)
    {
        var light = new Surface(0xffffff, Gloss: 0, Glow: 0.05f);
        var mesh = new MeshData();
        foreach (float shell in (float[])[0.5f, 0.72f, 0.94f])
        {
            AddSleeve(mesh, sides: 40, share: 1, around => (
                new Vertex(new(around * startRadius * shell, 0), new(around, 0), Vector2.Zero, light, Light: 0.22f),
                new Vertex(new(around * endRadius * shell, length), new(around, 0), Vector2.Zero, light, Light: 0)));
        }
        return new Mesh(mesh);
    }

    private static void AddSleeve(MeshData mesh, int sides, float share, Func<Vector2, (Vertex Start, Vertex End)> seam)
    {
        int first = mesh.Vertices.Count;
        for (int side = 0; side <= sides; side++)
        {
            var (sine, cosine) = float.SinCosPi(2 * share * side / sides);
            var (start, end) = seam(new Vector2(cosine, sine));
            int here = first + side * 2, next = here + 2;
            mesh.Vertices.AddRange([start, end]);
            if (side < sides)
                mesh.Indices.AddRange([here, here + 1, next, next, here + 1, next + 1]);
        }
    }
}
