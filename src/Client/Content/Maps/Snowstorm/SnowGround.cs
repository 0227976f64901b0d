using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The triangles that <see cref="SnowPaint"/> colours: the yard, the drifts against its props, and the hills around it.</summary>
internal static class SnowGround
{
    private static readonly Surface FarSnow = new(0xdde5f0, Wear: 1);
    private static readonly float[] Rings = [1.5f, 4, 8, 13, 19, 26, 35, 46, 60, 78, 100, 130, 170, 230];

    public static MeshData Yard()
    {
        var mesh = new MeshData();
        var edge = Cover.Walk(SnowLand.Border.Corners, 20).ToArray();
        AddRings(mesh, edge.Length, 7, (i, ring) => Corner((edge[i].At * ring / 6 * 1.02f).OnGround(), Vector3.UnitY));
        return mesh;
    }

    public static MeshData Hills()
    {
        var mesh = new MeshData();
        var edge = Cover.Walk(SnowLand.Border.Corners, 4.5f).ToArray();
        AddRings(mesh, edge.Length, Rings.Length, (i, ring) =>
        {
            var outwards = Vector2.Lerp(edge[i].Outwards, edge[i].At.Normalized(), MathX.SmoothStep(0, 12, Rings[ring]));
            float x = edge[i].At.X + outwards.X * Rings[ring], z = edge[i].At.Y + outwards.Y * Rings[ring];
            var normal = new Vector3(SnowLand.Hills(x - 1, z) - SnowLand.Hills(x + 1, z), 2,
                SnowLand.Hills(x, z - 1) - SnowLand.Hills(x, z + 1));
            return Corner(new(x, SnowLand.Hills(x, z), z), normal.Normalized()) with { Edge = MathX.SmoothStep(2, 8, Rings[ring]) };
        });
        return mesh;
    }

    /// <summary>Highest and longest in the lee. They have no colliders: wheels sink into them.</summary>
    public static MeshData Drifts(MapPlan plan)
    {
        var mesh = new MeshData();
        foreach (var (spot, prop) in plan.Props)
        {
            var origin = plan.Ground(spot);
            var turn = Quaternion.Yaw(spot.Turn);
            foreach (var outline in (prop as StationProp)?.Outlines ?? [])
            {
                var foot = Cover.Walk(outline, 2.4f)
                    .Select(point => (At: origin + turn.Rotate(point.At.OnGround()), Outwards: turn.Rotate(point.Outwards.OnGround())))
                    .ToArray();
                AddRings(mesh, foot.Length, 3, (i, ring) => Drift(plan, foot[i].At, foot[i].Outwards, ring));
            }
        }
        return mesh;
    }

    private static Vertex Drift(MapPlan plan, Vector3 foot, Vector3 outwards, int ring)
    {
        bool isIndoors = MathF.Abs(foot.X) < PumpHall.HalfWidth && MathF.Abs(foot.Z) < PumpHall.HalfLength;
        float lee = 0.5f + 0.5f * Vector3.Dot(outwards, SnowPaint.Wind.OnGround());
        float size = isIndoors ? 0.02f : (0.45f + 0.55f * lee) * (0.35f + 1.1f * Noise.Value(foot.X * 0.33f, foot.Z * 0.33f, seed: 6));

        // It must not bury the ring of a control point.
        float room = plan.ControlPoints.Min(point => Vector3.Distance(plan.Ground(point), foot)) - ControlRing.Radius;
        size = MathX.Clamp(size, 0.02f, MathF.Max(0.02f, room / 3));
        var (reach, height, lean) = ring switch { 0 => (-0.15f, 0.8f, 0.8f), 1 => (0.9f, 0.27f, 0.4f), _ => (2.8f, -0.02f, 0f) };
        return Corner(foot + (outwards * reach + Vector3.UnitY * height) * size, (Vector3.UnitY + outwards * lean).Normalized(),
            outwards * (2 - ring) * 0.35f);
    }

    /// <param name="paintShift">Samples the paint beside the vertex, because it is dark below a prop.</param>
    private static Vertex Corner(Vector3 at, Vector3 normal, Vector3 paintShift = default) =>
        new(at, normal, GroundPaint.UvOf(at.X + paintShift.X, at.Z + paintShift.Z, SnowPaint.Half), FarSnow);

    /// <summary>Joins closed rings of corners, from the innermost outwards.</summary>
    private static void AddRings(MeshData mesh, int around, int rings, Func<int, int, Vertex> corner)
    {
        int first = mesh.Vertices.Count;
        for (int ring = 0; ring < rings; ring++)
        {
            for (int i = 0; i < around; i++)
            {
                mesh.Vertices.Add(corner(i, ring));
                int here = first + ring * around + i, next = first + ring * around + (i + 1) % around;
                if (ring < rings - 1)
                    mesh.Indices.AddRange([here, here + around, next + around, here, next + around, next]);
            }
        }
    }
}
