using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Triangulates a land: a grid that is dense inside the border and spreads out over the hills.</summary>
public static class LandMesh
{
    /// <summary>Metres between two grid lines inside the border. One runs through the origin.</summary>
    public const float Step = 2.5f;

    /// <summary>The ground's texture reaches this far beyond the land's <see cref="Land.Reach"/>.</summary>
    public const float PaintMargin = 12;

    private const float Reach = 320;
    private const int CellsInBlock = 32;

    /// <summary>Returns the mesh in a few blocks, so that those behind the camera can be culled.</summary>
    public static IEnumerable<MeshData> Blocks(Land land)
    {
        List<float> outwards = [];
        for (float line = Step, step = Step; line < Reach; line += step)
        {
            outwards.Add(line);
            step *= line > land.Reach + 1 ? 1.22f : 1;
        }

        float[] lines = [.. outwards.Select(line => -line).Reverse(), 0, .. outwards];
        List<float[]> stretches = [];
        for (int first = 0; first < lines.Length - 1; first += CellsInBlock)
            stretches.Add(lines[first..Math.Min(lines.Length, first + CellsInBlock + 1)]);
        return stretches.SelectMany(rows => stretches.Select(columns => Block(land, columns, rows)));
    }

    private static MeshData Block(Land land, float[] columns, float[] rows)
    {
        var mesh = new MeshData();
        mesh.Vertices.AddRange(rows.SelectMany(z => columns.Select(x => Corner(land, x, z))));
        for (int row = 0; row < rows.Length - 1; row++)
        {
            for (int column = 0; column < columns.Length - 1; column++)
            {
                int near = row * columns.Length + column, far = near + columns.Length;
                mesh.Indices.AddRange([near, near + 1, far + 1, near, far + 1, far]);
            }
        }
        return mesh;
    }

    private static Vertex Corner(Land land, float x, float z)
    {
        // Where the painted square ends, the forest floor's own colour takes over.
        var forestFloor = new Surface(Rgb.Mix(0x363a20, 0x55502f, Noise.Cloud(x * 0.05f, z * 0.05f, octaves: 2, seed: 51)), Wear: 1);
        float unpainted = MathX.SmoothStep(2, PaintMargin - 2, land.Outside(x, z));
        var uv = GroundPaint.UvOf(x, z, land.Reach + PaintMargin);
        return new Vertex(land.On(x, z), land.Normal(x, z), uv, forestFloor, Edge: unpainted);
    }
}
