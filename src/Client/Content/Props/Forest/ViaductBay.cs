using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>One pier of a sandstone viaduct that runs along z, with half an arch on each side. It is laid course by course.</summary>
public sealed record ViaductBay : Prop, IOvergrown
{
    public const float Span = 15, Width = 6.4f, PierLength = 3.4f;

    private const float Half = Span / 2, ArchRadius = Half - PierLength / 2, Course = 0.9f, RingDepth = 1.1f, Joint = 0.045f;
    private const int ArchCourses = 9, RingStones = 9;

    private static readonly Surface Mortar = Surfaces.Rock.Tint(0x50473c);

    /// <summary>The height of the rails above the pier's foot.</summary>
    public float Deck { get; init; } = 20;

    /// <summary>How far the masonry still reaches towards +z; less than half a span is broken off.</summary>
    public float Ahead { get; init; } = Half;

    public float Behind { get; init; } = Half;

    /// <summary>How many metres of its height have fallen.</summary>
    public float Lost { get; init; }

    public bool HasCreeper { get; init; }
    public bool HasEngine { get; init; }

    private float Spring => Deck - ArchCourses * Course;

    public override void Build(MeshBuilder builder, int seed)
    {
        int first = builder.Mesh.Vertices.Count;
        float grain = builder.Grain;
        builder.Grain = 0.2f;
        Pier(builder, seed);
        if (Lost == 0)
        {
            HalfArch(builder, Ahead, seed);
            using (builder.At(0, 0, 0, yaw: 180))
                HalfArch(builder, Behind, seed + 1);
        }
        builder.Grain = grain;
        builder.Mesh.Change(Weathered, first);
        if (Lost == 0)
            Rails(builder);
        if (!HasEngine)
            return;

        using (builder.At(0, Deck + 0.2f, Ahead - 3.4f, pitch: 5, yaw: 3, scale: 1.15f))
            builder.TankEngine();
    }

    public void Grow(MeshBuilder foliage, int seed, int level)
    {
        var random = new RandomSource(seed);
        int leaves = level switch { 0 => 150, 1 => 50, _ => 22 };
        if (!HasEngine)
            foliage.Birch(new(random.Range(-2, 2f), Deck - Lost, Lost > 0 ? 0 : -1.5f), random.Range(4.5f, 7.5f), seed, level);

        foreach (int side in (int[])[-1, 1])
        {
            for (int strand = 0; strand < (Lost == 0 ? 3 : 0); strand++)
            {
                float length = random.Range(1, 3.2f);
                var middle = new Vector3(side * (Width / 2 + 0.3f), Deck + 0.8f - length, random.Range(-Behind, Ahead) * 0.9f);
                foliage.LeafCloud(middle, new(0.35f, length, random.Range(0.5f, 1.2f)), leaves / 2, LeafColours.Ivy, seed + strand);
            }
            for (float y = 1.5f; HasCreeper && y < Deck - Lost - 5; y += 2.6f)
            {
                var middle = new Vector3(side * (Width / 2 + 0.1f), y, random.Range(-1, 1f));
                foliage.LeafCloud(middle, new(0.5f, 2, 1.9f - y * 0.07f), leaves, LeafColours.Creeper, seed + (int)y);
            }
        }
    }

    public override IEnumerable<SceneObject> Solids()
    {
        yield return Solid.Box(new(0, (Deck - Lost - 3) / 2, 0), new(Width, Deck - Lost + 3, PierLength));
        if (Lost == 0)
            yield return Solid.Box(new(0, Deck - 1, (Ahead - Behind) / 2), new(Width, 3, Ahead + Behind));
    }

    private static Surface Ashlar(RandomSource random) =>
        Surfaces.Rock.Tint(
            Rgb.Scale(Rgb.Mix(0x8e806e, 0x846a5a, random.Value()), random.Chance(0.1f) ? 0.68f : random.Range(0.86f, 1.08f)));

    /// <summary>One course of face stones on a wall that faces along x.</summary>
    private static void Stones(MeshBuilder builder, float x, float y, float from, float to, int seed)
    {
        var random = new RandomSource(seed);
        float face = x + MathF.Sign(x) * 0.05f, low = y + Joint, high = y + Course - Joint;
        for (float start = from, end; start < to; start = end)
        {
            end = start + random.Range(1.1f, 2.3f);
            end = end > to - 0.6f ? to : end;
            builder.Surface = Ashlar(random);
            var normal = new Vector3(MathF.Sign(x), random.Range(-0.08f, 0.08f), random.Range(-0.08f, 0.08f));
            float left = start + Joint, right = end - Joint;
            builder.Face(normal, new(face, low, left), new(face, low, right), new(face, high, right), new(face, high, left));
        }
    }

    // Moss rises from the ground, and rain has left streaks.
    private static Vertex Weathered(Vertex vertex)
    {
        var at = vertex.Position;
        float streak = Noise.Value(at.X * 0.6f + at.Z * 0.6f, at.Y * 0.1f, seed: 71);
        float damp = Noise.Cloud(at.Z * 0.25f + at.X * 0.2f, at.Y * 0.25f, octaves: 2, seed: 72) + MathX.SmoothStep(9, 0, at.Y) * 0.3f;
        uint colour = Rgb.Scale(vertex.Surface.Colour, 0.72f + 0.36f * streak);
        float moss = MathF.Max(MathX.SmoothStep(0.55f, 0.9f, damp) * 0.75f, MathX.SmoothStep(0.7f, 1, vertex.Normal.Y) * 0.8f);
        return vertex with { Surface = vertex.Surface.Tint(Rgb.Mix(colour, Crags.Moss, moss)) };
    }

    private void Pier(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        float top = Lost > 0 ? Deck - Lost - Course * 2 : Spring;
        for (float y = top - Course; y > 0.3f; y -= Course)
        {
            foreach (int side in (int[])[-1, 1])
            {
                Stones(builder, side * Width / 2, y, -PierLength / 2, PierLength / 2, random.Range(0, 9999));
                using (builder.At(0, 0, 0, yaw: 90))
                    Stones(builder, side * PierLength / 2, y, -Width / 2, Width / 2, random.Range(0, 9999));
            }
        }
        builder.Surface = Mortar;
        builder.Box(0, (top - 3) / 2, 0, Width, top + 3, PierLength, bevel: 0);
        builder.Surface = Ashlar(random);
        builder.Taper(0, -0.6f, 0, Width + 0.6f, 3.6f, PierLength + 0.6f, Width + 0.35f, PierLength + 0.35f, bevel: 0);
        if (Lost == 0)
        {
            builder.Box(0, top - 0.2f, 0, Width + 0.7f, 0.55f, PierLength + 0.7f, bevel: 0);
            return;
        }

        for (int stone = 0; stone < 8; stone++)
        {
            float height = Course * Math.Max(1, 4 - stone / 2 - random.Range(0, 2));
            builder.Surface = Ashlar(random);
            float x = (stone / 2 - 1.5f) * Width / 4, z = (stone % 2 - 0.5f) * PierLength / 2;
            builder.Box(x, top + height / 2, z, Width / 4 - 0.06f, height, PierLength / 2, bevel: 0);
        }
    }

    private void HalfArch(MeshBuilder builder, float reach, int seed)
    {
        const float middleRadius = ArchRadius + RingDepth / 2;
        var random = new RandomSource(seed);
        bool isWhole = reach == Half;
        for (int course = 0; course < ArchCourses; course++)
        {
            float rise = course * Course, y = Spring + rise;
            float toArch = Half - MathF.Sqrt(MathF.Max(0, MathF.Pow(ArchRadius + 0.15f, 2) - rise * rise));
            float end = isWhole ? toArch : MathF.Min(toArch, reach + random.Range(-0.8f, 0.5f));
            Stones(builder, Width / 2, y, 0, end, random.Range(0, 9999));
            Stones(builder, -Width / 2, y, 0, end, random.Range(0, 9999));
            builder.Surface = isWhole ? Mortar : Mortar.Tint(0x7a6a54);
            builder.Box(0, y + Course / 2, end / 2, Width, Course, end, bevel: 0);
            for (int tooth = 0; tooth < (end < toArch ? 3 : 0); tooth++)
            {
                builder.Surface = Ashlar(random);
                float x = (tooth - 1) * 2.3f + random.Range(-0.3f, 0.3f);
                builder.Box(x, y + Course / 2, end, 1.2f, Course - Joint, random.Range(0.3f, 2.8f), bevel: 0);
            }
        }

        for (int stone = 0; stone < RingStones; stone++)
        {
            float angle = (stone + 0.5f) * 90 / RingStones;
            if (!isWhole && Half - middleRadius * MathF.Cos(angle * MathX.Deg2Rad) > reach + 0.6f)
                break;

            float depth = RingDepth + stone % 2 * 0.3f, length = ArchRadius * MathF.PI / 2 / RingStones;
            float width = Width + 0.24f + stone % 2 * 0.12f;
            builder.Surface = Surfaces.Rock.Tint(Rgb.Scale(0x988c7a, random.Range(0.8f, 1.08f)));
            using (builder.At(0, Spring, Half, pitch: angle - 90))
                builder.Taper(0, ArchRadius + depth / 2, 0, width, depth, length + 0.02f, width, length * 1.15f, bevel: 0);
        }

        float deck = isWhole ? Half : reach - 1.1f;
        builder.Surface = Ashlar(random);
        builder.Box(0, Deck - 0.1f, deck / 2, Width + 0.9f, 0.45f, deck, bevel: 0);
        for (float z = 0; z < deck - 1.8f; z += Half / 4)
        {
            foreach (int side in (int[])[-1, 1])
            {
                float height = random.Pick<float>([0, 0.6f, 1.2f, 1.2f, 1.2f]);
                builder.Surface = Ashlar(random);
                if (height > 0 && !HasEngine)
                    builder.Box(side * (Width / 2 - 0.2f), Deck + height / 2, z + Half / 8, 0.6f, height, Half / 4 - 0.05f, bevel: 0);
            }
        }
    }

    /// <summary>Where the deck is broken off, the track hangs into the gap.</summary>
    private void Rails(MeshBuilder builder)
    {
        foreach (var (reach, turn) in ((float, float)[])[(Ahead, 0), (Behind, 180)])
        {
            if (reach == Half)
                continue;

            using var _ = builder.At(0, Deck + 0.25f, 0, yaw: turn);
            Vector3[] track =
                [.. Enumerable.Range(0, 8).Select(i => new Vector3(i * i * 0.02f, -i * i * 0.13f, reach - 1 + i * (1.35f - i * 0.06f)))];
            builder.Surface = Surfaces.Rust;
            foreach (float x in (float[])[-0.95f, 0.95f])
                builder.Bar(0.12f, 4, [.. track.Select(point => point + Vector3.UnitX * x)]);
            builder.Surface = Surfaces.Timber.Tint(0x4d3d30);
            foreach (var (from, to) in track.Zip(track.Skip(1)))
            {
                using (builder.Along(from, to))
                    builder.Box(0, -0.15f, 0.4f, 3, 0.2f, 0.42f, bevel: 0);
            }
        }
    }
}
