using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The triangles that <see cref="SnowPaint"/> colours: the yard, the drifts against its props, and the hills around it.</summary>
internal static class SnowGround
{
    /// <summary>How far beyond the border the battle camera gets (m).</summary>
    public const float LensReach = 8;

    private static readonly Surface FarSnow = new(0xdde5f0, Wear: 1);
    private static readonly float[] Rings = [1.5f, 4, 8, 13, 19, 26, 35, 46, 60, 78, 100, 130, 170, 230];

    // The snow that shows while the first rings are left out: from below the yard's edge, whose paint it takes on, up to the hills.
    private static readonly (float Distance, float Height, float Edge)[] Rise =
        [(-0.3f, -0.005f, 0), (1.5f, 0, 1), (4, 0.2f, 1), (LensReach, 1, 1)];

    public static MeshData Yard()
    {
        var mesh = new MeshData();
        var edge = Cover.Walk(SnowLand.Border.Corners, 20).ToArray();
        AddRings(mesh, edge.Length, 7, (i, ring) => Corner((edge[i].At * ring / 6).OnGround(), Vector3.UnitY));
        return mesh;
    }

    public static MeshData Hills(MapPlan plan)
    {
        var mesh = new MeshData();
        var edge = Edge(plan).ToArray();
        AddRings(mesh, edge.Length, Rings.Length, (i, ring) =>
        {
            var (at, outwards, part, drop) = edge[i];
            var hill = Hill(at, outwards, Rings[ring]);
            return Rings[ring] > LensReach ? hill : hill with { Position = hill.Position + drop, Part = part };
        });

        AddRings(mesh, edge.Length, Rise.Length, (i, ring) =>
        {
            var (distance, height, fading) = Rise[ring];
            var hill = Hill(edge[i].At, edge[i].Outwards, distance);
            return hill with { Position = hill.Position * new Vector3(1, height, 1), Edge = fading };
        });
        return mesh;
    }

    /// <summary>Returns a corner of the hills at a distance from a point of the border.</summary>
    private static Vertex Hill(Vector2 at, Vector2 away, float distance)
    {
        var outwards = Vector2.Lerp(away, at.Normalized(), MathX.SmoothStep(0, 12, distance));
        float x = at.X + outwards.X * distance, z = at.Y + outwards.Y * distance;
        var normal = new Vector3(SnowLand.Hills(x - 1, z) - SnowLand.Hills(x + 1, z), 2,
            SnowLand.Hills(x, z - 1) - SnowLand.Hills(x, z + 1));
        return Corner(new(x, SnowLand.Hills(x, z), z), normal.Normalized()) with { Edge = MathX.SmoothStep(2, 8, distance) };
    }

    /// <summary>
    /// Points along the border with the part of their wall: while the camera looks through the wall, the snow behind is left out, too.
    /// Where two walls meet, the snow of each goes down to the ground, so that it is not hollow beside the other's gap.
    /// </summary>
    private static IEnumerable<(Vector2 At, Vector2 Outwards, short Part, Vector3 Drop)> Edge(MapPlan plan)
    {
        var points = Cover.Walk(SnowLand.Border.Corners, 4.5f).ToArray();
        for (int i = 0; i < points.Length; i++)
        {
            var (at, outwards) = points[i];
            short before = PartBetween(points[(i + points.Length - 1) % points.Length].At, at);
            short after = PartBetween(at, points[(i + 1) % points.Length].At);
            yield return (at, outwards, before, default);
            if (after == before)
                continue;

            var along = new Vector2(-outwards.Y, outwards.X) * 4;
            yield return (at, outwards, before, (along - outwards * 1.5f).OnGround(-6));
            yield return (at, outwards, after, (-along - outwards * 1.5f).OnGround(-6));
            yield return (at, outwards, after, default);
        }

        // A wall's x axis runs along the border.
        short PartBetween(Vector2 from, Vector2 to) => plan.PartAt(plan.Props
            .Where(placed => placed.Prop is SnowWall)
            .MaxBy(wall => Vector3.Dot(Quaternion.Yaw(wall.At.Turn).Rotate(Vector3.UnitX), (to - from).OnGround())).At);
    }

    /// <summary>Highest and longest in the lee. They have no colliders: wheels sink into them.</summary>
    public static MeshData Drifts(MapPlan plan)
    {
        var mesh = new MeshData();
        foreach (var (spot, prop) in plan.Props)
        {
            var origin = plan.Ground(spot);
            var turn = Quaternion.Yaw(spot.Turn);
            short part = plan.PartAt(spot);
            foreach (var outline in (prop as StationProp)?.Outlines ?? [])
            {
                var foot = Cover.Walk(outline, 2.4f)
                    .Select(point => (At: origin + turn.Rotate(point.At.OnGround()), Outwards: turn.Rotate(point.Outwards.OnGround())))
                    .ToArray();
                AddRings(mesh, foot.Length, 3, (i, ring) => Drift(plan, foot[i].At, foot[i].Outwards, ring) with { Part = part });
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
