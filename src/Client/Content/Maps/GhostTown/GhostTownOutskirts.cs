using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The horizon: the moor, spoil heaps with a ropeway, and streets that climb the slopes.</summary>
internal static class GhostTownOutskirts
{
    /// <summary>How far the moor reaches from the middle.</summary>
    public const float Reach = 410;

    private static readonly (Vector2 At, float Height)[] Heaps =
        [(new(-136, 112), 42), (new(-150, -50), 33), (new(-118, -108), 25), (new(158, 46), 36), (new(-66, 166), 28)];

    private static readonly Vector2[] HeapProfile =
        [new(1.4f, 0), new(1.14f, 0.18f), new(0.9f, 0.37f), new(0.68f, 0.52f), new(0.42f, 0.71f), new(0.18f, 0.88f), new(0, 1)];

    private static readonly Spot[] NearRows =
    [
        new(-30, -89), new(-4, -88), new(22, -90), new(48, -87, -20), new(75, -38, -90), new(76, -66, -60),
        new(76, 16, -90), new(75, 44, -90), new(30, 89, 180), new(4, 88, 180), new(-22, 90, 180), new(-48, 87, 160),
        new(-75, 44, 90), new(64, 80, 225), new(-62, -81, 45),
    ];

    private static readonly Spot[] Sheds = [new(-80, -30, 84), new(-88, -2, 20)];

    private static readonly Vector3 TowardsSun = Looks.GhostTown.Light.TowardsSun;

    private static Land Land => GhostTownPlan.Map.Land;

    /// <summary>Rings around the town's wall, ever wider apart.</summary>
    public static MeshData Moor()
    {
        const int around = 120, rings = 24;
        var mesh = new MeshData();
        for (int ring = 0; ring <= rings; ring++)
        {
            for (int step = 0; step < around; step++)
            {
                var way = new Vector2(float.CosPi(step * 2f / around), float.SinPi(step * 2f / around));
                float wall = 60;
                while (Land.Outside(way.X * wall, way.Y * wall) < -0.5f)
                    wall += 0.25f;
                mesh.Vertices.Add(MoorCorner(way * (wall + ring * (3 + ring * 0.42f))));

                int here = ring * around + step, next = ring * around + (step + 1) % around;
                if (ring < rings)
                    mesh.Indices.AddRange([here, next + around, next, here, here + around, next + around]);
            }
        }
        return mesh;
    }

    public static bool IsOnHeap(float x, float z) => Heaps.Any(heap => Vector2.Distance(heap.At, new(x, z)) < heap.Height * 1.3f);

    public static MeshData Buildings()
    {
        var builder = new MeshBuilder { Smallest = 0.125f };
        foreach (var row in NearRows)
        {
            House[] houses = [new(7), new(7, Eaves: 6.6f), new(7) { IsRuin = Noise.Hash(row.Seed, 1) < 0.4f }];
            using (builder.At(Land.On(row.X, row.Z, -0.1f), yaw: row.Turn))
                new Terrace(houses) { Wall = row.Z > 0 ? Masonry.Brick : Masonry.Stone }.Build(builder, row.Seed);
        }

        int first = builder.Mesh.Vertices.Count;
        for (int street = 0; street < 3; street++)
        {
            for (float bearing = street * 5 - 22; bearing < 215; bearing += 15 - street * 2)
            {
                var at = Quaternion.Yaw(bearing).Rotate(new Vector3(0, 0, 118 + street * 17));
                if (!IsOnHeap(at.X, at.Z) && Noise.Hash((int)bearing, street) < 0.8f - street * 0.15f)
                    FarRow(builder, at, bearing + 180, (int)bearing + street);
            }
        }
        foreach (var shed in Sheds)
        {
            using (builder.At(Land.On(shed.X, shed.Z, -0.2f), yaw: shed.Turn))
                new Works(Length: 19, Depth: 9, Eaves: 4.8f).Build(builder, shed.Seed);
        }
        foreach (var (at, height) in Heaps)
            Heap(builder, FootOf(at, height), height);
        Ropeway(builder, new(-74, 0, 20), FootOf(Heaps[0].At, Heaps[0].Height) + Vector3.UnitY * (Heaps[0].Height - 3));
        Ropeway(builder, new(-76, 0, -10), FootOf(Heaps[1].At, Heaps[1].Height) + Vector3.UnitY * (Heaps[1].Height - 3));
        builder.Mesh.Change(InShade, first);
        return builder.Mesh;
    }

    private static Vertex MoorCorner(Vector2 at) => InShade(
        new(Land.On(at.X, at.Y, -0.08f), Land.Normal(at.X, at.Y), GroundPaint.UvOf(at.X, at.Y, Reach), default));

    // Turned away from the low sun, or the slope in the east would shine like the sky, and show the shadow of the whole town.
    private static Vertex InShade(Vertex vertex)
    {
        float sunlight = MathF.Max(0, Vector3.Dot(vertex.Normal, TowardsSun));
        return vertex with { Normal = (vertex.Normal - TowardsSun * sunlight * 0.93f).Normalized() };
    }

    // Three cottages, each at the height of the ground before its yard, whose wall would otherwise hang in the air on a steep slope.
    private static void FarRow(MeshBuilder builder, Vector3 middle, float turn, int seed)
    {
        const float width = 6, depth = 7, eaves = 4.4f, ridge = 7.8f;
        for (int i = 0; i < 3; i++)
        {
            var at = middle + Quaternion.Yaw(turn).Rotate(new Vector3((i - 1) * width, 0, 0));
            var yard = middle + Quaternion.Yaw(turn).Rotate(new Vector3((i - 1) * width, 0, depth / 2 + 1.4f));
            float foot = Land.Height(yard.X, yard.Z) + Noise.Hash(seed, i) - 0.6f;
            using var place = builder.At(at with { Y = foot }, yaw: turn);
            builder.Surface = Surfaces.Concrete.Tint(Rgb.Mix(0x5c463e, 0x787264, Noise.Hash(seed, i, 1)));
            builder.Panel(0, eaves / 2 - 1, depth / 2, width, eaves + 2);
            builder.Both(_ => builder.Gable(width / 2, depth, -2, eaves, ridge));
            builder.Box(width / 2 - 0.6f, ridge + 0.2f, 0, 0.9f, 2.2f, 1.3f, bevel: 0);
            builder.Surface = Surfaces.Concrete.Tint(Rgb.Mix(0x383c48, 0x4c484c, Noise.Hash(seed, i, 2)));
            builder.Face(new(0, 0.72f, 0.7f), new(-3, eaves - 0.3f, 3.9f), new(3, eaves - 0.3f, 3.9f), new(3, ridge, 0), new(-3, ridge, 0));
            builder.Surface = Surfaces.Concrete.Tint(0x2e2c30);
            builder.Box(0, -0.8f, depth / 2 + 1.4f, width, 4.6f, 2.8f, bevel: 0);
            for (int window = 0; window < 2; window++)
            {
                builder.Surface = Noise.Hash(seed, i * 2 + window, 3) < 0.06f ? Facades.LitRoom : Facades.Hole;
                builder.Panel(window * 2.8f - 1.4f, 2.6f, depth / 2 + 0.1f, 1, 1.4f);
            }
        }
    }

    // As low as the lowest ground under its rim.
    private static Vector3 FootOf(Vector2 at, float height)
    {
        const int directions = 16;
        return at.OnGround(Enumerable.Range(0, directions).Min(direction =>
        {
            var (sine, cosine) = float.SinCosPi(direction * 2f / directions);
            var rim = at + new Vector2(sine, cosine) * HeapProfile[0].X * height;
            return Land.Height(rim.X, rim.Y);
        }));
    }

    // A cone with gullies, and streaks of burnt shale down them.
    private static void Heap(MeshBuilder builder, Vector3 foot, float height)
    {
        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.Rock;
        using (builder.At(foot, scale: height))
            builder.Lathe(HeapProfile, 0, 64);
        builder.Mesh.Change(Erode, first);

        Vertex Erode(Vertex vertex)
        {
            var outward = (vertex.Position - foot).Flat();
            var way = outward.Normalized();
            float gully = Noise.Value(way.X * 6 + foot.X, way.Z * 6 + vertex.Position.Y * 0.07f, seed: 5) - 0.5f;
            return vertex with
            {
                Position = vertex.Position + outward * gully * 0.16f,
                Normal = (vertex.Normal + Vector3.Cross(way, Vector3.UnitY) * gully * 1.3f).Normalized(),
                Surface = Surfaces.Rock.Tint(Rgb.Mix(0x2c2c32, 0x5a4844, MathX.SmoothStep(-0.1f, 0.4f, gully))),
                Uv = vertex.Position.XZ() * 0.03f,
            };
        }
    }

    private static void Ropeway(MeshBuilder builder, Vector3 from, Vector3 to)
    {
        const int pylons = 4;
        const float tall = 11;
        builder.Surface = Facades.Iron;
        builder.Bar(0.13f, 3, [from + Vector3.UnitY * tall, to + Vector3.UnitY * tall]);
        for (int i = 0; i < pylons; i++)
        {
            var top = Vector3.Lerp(from, to, i / (pylons - 1f)) + Vector3.UnitY * tall;
            var foot = Land.On(top.X, top.Z);
            builder.Girder(foot, top, Vector3.UnitZ * 2, chord: 0.22f);
            builder.Box(top.X, top.Y, top.Z, 0.6f, 0.6f, 5, bevel: 0);
            if (i == 0)
                continue;

            var bucket = top - (to - from) / (pylons - 1) * 0.45f;
            builder.Bar(0.1f, 3, [bucket, bucket - Vector3.UnitY * 2]);
            builder.Taper(bucket.X, bucket.Y - 2.6f, bucket.Z, 1.2f, 1.3f, 1.2f, 2, 2, bevel: 0);
        }
    }
}
