using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>What has grown since the town was left: dry grass, willowherb, ivy and birches, among the dead trees.</summary>
internal static class GhostTownGreen
{
    private static MapPlan Plan => GhostTownPlan.Map;

    public static MeshData Grass(GhostTownGround ground, float share)
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(9);
        foreach (var (index, tuft) in Plan.Land.Tufts(density: 4.5f, share, Chance).Index())
        {
            float x = tuft.Position.X, z = tuft.Position.Z, growth = ground.Growth(x, z);
            using var _ = builder.At(tuft.Position);
            builder.Tuft((0.21f + growth * 0.2f) * tuft.Scale, Rgb.Mix(ground.ColourAt(x, z), 0xa88c54, 0.65f), random);
            if (index % 30 == 0 && growth > 0.7f && Plan.Land.FlatDistance(x, z) < 2.5f)
                Willowherb(builder, random);
        }
        return builder.Mesh;

        float Chance(float x, float z) => Plan.Land.FlatDistance(x, z) > 0 ? MathF.Pow(ground.Growth(x, z), 2) + 0.012f : 0;
    }

    public static MeshData Trees(bool isNear)
    {
        var builder = new MeshBuilder();
        foreach (var (at, prop) in Plan.Props)
        {
            using var _ = Plan.MoveTo(builder, at);
            if (prop is BackYards yards)
                Birch(builder, new(yards.Length * (Noise.Hash(at.Seed, 1) - 0.5f) * 0.7f, 0, 0.6f), 8.5f, at.Seed, isNear ? 560 : 130);
            if (prop is Terrace terrace)
                Overgrow(builder, terrace, at.Seed, isNear);
        }

        var random = new RandomSource(5);
        for (int i = 0; i < 1100; i++)
        {
            float x = random.Range(-190, 190f), z = random.Range(-190, 190f), beyond = Plan.Land.Outside(x, z);
            bool isInWood = Noise.Value(x * 0.03f, z * 0.03f, seed: 3) > 0.62f;
            if (beyond < 2 || beyond > (isInWood ? 60 : 9) || GhostTownOutskirts.IsOnHeap(x, z))
                continue;

            if (i % 2 == 0 && beyond < 9)
                Birch(builder, Plan.Land.On(x, z, -0.3f), 8 + Noise.Hash(i, 1) * 4, i, isNear ? 500 : 130);
            else
                DeadTree(builder, Plan.Land.On(x, z, -0.3f), i, forks: isNear && beyond < 9 ? 4 : 3);
        }
        return builder.Mesh;
    }

    private static void Overgrow(MeshBuilder builder, Terrace terrace, int seed, bool isNear)
    {
        float x = -terrace.Length / 2;
        foreach (var house in terrace.Houses)
        {
            if (house.IsRuin)
                Birch(builder, new(x + house.Width * 0.65f, 2.5f, 0.8f), 8, seed, isNear ? 560 : 130);
            if (house.Shop == null && Noise.Hash(seed, (int)x) < 0.6f)
                Ivy(builder, new(x + 0.6f, 0, House.Depth / 2), seed + (int)x, isNear);
            x += house.Width;
        }
        using (builder.At(0, 0, 0, yaw: seed % 2 == 0 ? 90 : -90))
            Ivy(builder, new(-2.6f, 0, terrace.Length / 2), seed, isNear);
    }

    private static void Ivy(MeshBuilder builder, Vector3 root, int seed, bool isNear)
    {
        var random = new RandomSource(seed);
        uint tip = random.Chance(0.4f) ? 0x94482eu : 0x687c44u;
        builder.Surface = Surfaces.Needles with { Sway = 0.1f };
        for (int leaf = 0; leaf < (isNear ? 380 : 70); leaf++)
        {
            float up = MathF.Pow(random.Value(), 1.3f), spread = 0.3f + 1.1f * (1 - up) + Noise.Value(up * 6, seed) * 0.6f;
            var at = root + new Vector3(random.Range(-1, 1f) * spread * random.Value(), 0.2f + up * 5.4f, random.Range(0.12f, 0.3f));
            Leaf(builder, at, Vector3.UnitZ, isNear ? 0.19f : 0.42f, Rgb.Mix(0x38482e, tip, random.Value()), random);
        }
    }

    /// <summary>A pale stem with clumps of autumn leaves. Fewer leaves are larger.</summary>
    private static void Birch(MeshBuilder builder, Vector3 root, float height, int seed, int leaves)
    {
        const int clumps = 11;
        var random = new RandomSource(seed);
        uint bright = Rgb.Mix(0xb08034, 0x80803c, random.Value());
        var lean = random.InsideUnitCircle().OnGround() * 0.08f + Vector3.UnitY;
        builder.Surface = Surfaces.Bark.Tint(0x9c968a);
        builder.Bar(height * 0.016f, 3, [root, root + lean * height * 0.8f]);
        var middles = Enumerable.Range(0, clumps).Select(clump =>
        {
            float up = clump / (clumps - 1f);
            var outward = Quaternion.Yaw(clump * 137.5f).Rotate(Vector3.UnitZ) * 0.19f * (1.05f - up * up);
            return root + (lean * (0.45f + 0.5f * up) + outward) * height;
        }).ToArray();

        builder.Surface = Surfaces.Needles;
        for (int leaf = 0; leaf < leaves; leaf++)
        {
            var offset = random.InsideUnitSphere();
            var at = middles[leaf % clumps] + offset * new Vector3(0.11f, 0.14f, 0.11f) * height;
            uint colour = Rgb.Mix(0x403e26, bright, MathX.Clamp01(0.6f + offset.Y * 0.5f));
            Leaf(builder, at, (offset + Vector3.UnitY * 0.5f).Normalized(), height * 0.7f / MathF.Sqrt(leaves), colour, random);
        }
    }

    /// <summary>Bare boughs as flat strips: they are only ever seen against the sky.</summary>
    private static void DeadTree(MeshBuilder builder, Vector3 root, int seed, int forks)
    {
        builder.Surface = Surfaces.Bark;
        Bough(root, Vector3.UnitY, 3.6f + Noise.Hash(seed, 1) * 1.5f, 0.36f, 0, seed);

        void Bough(Vector3 from, Vector3 way, float length, float radius, int fork, int branch)
        {
            var to = from + way * length;
            var across = Vector3.Cross(way, root.Flat()).Normalized() * radius;
            builder.Leaf(Corner(from - across), Corner(from + across), Corner(to + across * 0.6f));
            builder.Leaf(Corner(from - across), Corner(to + across * 0.6f), Corner(to - across * 0.6f));
            for (int i = 0; i < (fork < forks ? 3 - fork % 2 : 0); i++)
            {
                var bend = new RandomSource(branch * 3 + i).OnUnitSphere() * 0.85f + Vector3.UnitY * 0.2f;
                Bough(to, (way + bend).Normalized(), length * 0.7f, radius * 0.55f, fork + 1, branch * 3 + i + 1);
            }
        }

        static LeafCorner Corner(Vector3 at) => new(at, Vector3.UnitY, 0x342c2a);
    }

    private static void Leaf(MeshBuilder builder, Vector3 at, Vector3 normal, float size, uint colour, RandomSource random)
    {
        var one = Vector3.Cross(normal, random.OnUnitSphere()).Normalized() * size;
        var other = Vector3.Cross(normal, one) * 0.7f;
        builder.Leaf(
            new(at + one, normal, colour),
            new(at - one / 2 + other, normal, colour),
            new(at - one / 2 - other, normal, Rgb.Scale(colour, 0.75f)));
    }

    private static void Willowherb(MeshBuilder builder, RandomSource random)
    {
        for (int stalk = 0; stalk < 7; stalk++)
        {
            float top = random.Range(0.9f, 1.5f);
            using var _ = builder.At(random.InsideUnitCircle().OnGround() * 0.5f, yaw: stalk * 67, roll: random.Range(-9, 9f));
            builder.Leaf(Corner(0, 0, 0x3a4424), Corner(-0.07f, top * 0.65f, 0x66763a), Corner(0.07f, top * 0.65f, 0x66763a));
            builder.Leaf(Corner(0, top, 0xc8988c), Corner(-0.06f, top * 0.62f, 0x9c5058), Corner(0.06f, top * 0.62f, 0x9c5058));
        }

        static LeafCorner Corner(float x, float y, uint colour) => new(new(x, y, 0), Vector3.UnitY, colour);
    }
}
