using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Client.Content;

/// <summary>White meshes of light, for a material of <see cref="Shading.Air"/> to colour.</summary>
public static class LightShapes
{
    /// <summary>Stands on a ring around the origin and fades upwards.</summary>
    public static Mesh Wall(float radius, float height)
    {
        var light = new Surface(0xffffff, Gloss: 0, Glow: 0.11f);
        var mesh = new MeshData();
        AddSleeve(mesh, sides: 72, around => (
            new Vertex((around * radius).OnGround(), Vector3.Zero, Vector2.Zero, light, Light: 0.55f),
            new Vertex((around * radius).OnGround(height), Vector3.Zero, Vector2.Zero, light, Light: 0)));
        return new Mesh(mesh);
    }

    /// <summary>The lit dust in a spotlight's beam, from the origin along z.</summary>
    public static Mesh Cone(float length, float startRadius, float endRadius)
    {
        var light = new Surface(0xffffff, Gloss: 0, Glow: 0.05f);
        var mesh = new MeshData();
        foreach (float shell in (float[])[0.5f, 0.72f, 0.94f])
        {
            AddSleeve(mesh, sides: 40, around => (
                new Vertex(new(around * startRadius * shell, 0), new(around, 0), Vector2.Zero, light, Light: 0.22f),
                new Vertex(new(around * endRadius * shell, length), new(around, 0), Vector2.Zero, light, Light: 0)));
        }
        return new Mesh(mesh);
    }

    private static void AddSleeve(MeshData mesh, int sides, Func<Vector2, (Vertex Start, Vertex End)> seam)
    {
        int first = mesh.Vertices.Count;
        for (int side = 0; side < sides; side++)
        {
            var (start, end) = seam(new Vector2(float.CosPi(2f * side / sides), float.SinPi(2f * side / sides)));
            int here = first + side * 2, next = first + (side + 1) % sides * 2;
            mesh.Vertices.AddRange([start, end]);
            mesh.Indices.AddRange([here, here + 1, next, next, here + 1, next + 1]);
        }
    }
}
