using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The mossy trunk of an old pine that lies along z, with its roots at -z.</summary>
public sealed record FallenPine(float Radius, float Length) : Prop, IOvergrown
{
    public bool HasRoots { get; init; } = true;

    private float AxisHeight => Radius * 0.75f;

    public override void Build(MeshBuilder builder, int seed)
    {
        const float wholeTree = 60;
        var random = new RandomSource(seed);
        using (builder.At(0, AxisHeight, -Length / 2 + 0.6f, pitch: 90))
        {
            float length = Length - 1.4f;
            int rings = IsNear(builder) ? 8 : 4;
            builder.Bole(Radius, wholeTree, [.. Enumerable.Range(0, rings).Select(ring => ring * length / (rings - 1))], flare: 0, seed);
            using (builder.At(0, length, 0))
                builder.Splinters(Radius * Boles.Taper(length, wholeTree), seed);
            using (builder.At(0, 0, 0, pitch: 180))
            {
                if (HasRoots)
                    Roots(builder, random);
                else
                    builder.Splinters(Radius, seed + 1);
            }
        }

        for (int i = 0; i < Length / 6; i++)
        {
            using (builder.At(0, AxisHeight, random.Range(-0.2f, 0.4f) * Length, roll: random.Range(-45, 45f)))
            using (builder.At(0, 0, 0, pitch: -70))
                builder.Snag(0.45f, Radius + random.Range(0.3f, 1.5f));
        }
        Brackets(builder, random);
    }

    public void Grow(MeshBuilder foliage, int seed, int level)
    {
        var random = new RandomSource(seed);
        for (int i = 0; i < Length / 3; i++)
        {
            using (foliage.At(random.Range(-0.4f, 0.4f), AxisHeight + Radius * 0.82f, random.Range(-0.45f, 0.3f) * Length, scale: 0.9f))
                foliage.Fern(seed + i, fronds: level == 0 ? 8 : 5, leaflets: level == 0 ? 6 : 0, LeafColours.Lime);
        }
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Box(new(0, (AxisHeight + Radius - 3) / 2, 0), new(Radius * 2, AxisHeight + Radius + 3, Length))];

    private void Roots(MeshBuilder builder, RandomSource random)
    {
        builder.Surface = Surfaces.Bark.Tint(0x5a4434);
        builder.Lathe([new(Radius * 0.9f, -1.4f), new(Radius * 1.12f, 0), new(Radius * 0.7f, 0.45f), new(0, 0.6f)], 0, 12);
        builder.Surface = Surfaces.Bark.Tint(0x7d6450);
        for (int root = 0; root < 13; root++)
        {
            float length = Radius * random.Range(1.6f, 2.3f), bend = random.Range(-0.7f, 0.7f);
            var elbow = new Vector3(bend, 0.3f, length * 0.72f);
            using var _ = builder.At(0, 0, 0, yaw: (root - 6) * 10.5f + random.Range(-5, 5f));
            builder.Limb(0.36f, new(0, -0.5f, Radius * 0.5f), elbow, new(-bend, random.Range(-0.4f, 1), length));
            builder.Limb(0.16f, elbow, elbow + new Vector3(bend + 0.3f, 0.3f, 0.4f), elbow + new Vector3(bend * 2, 0.1f, 1.2f));
        }
    }

    /// <summary>Shelves of fungus on both flanks.</summary>
    private void Brackets(MeshBuilder builder, RandomSource random)
    {
        for (int i = 0; i < (IsNear(builder) ? Length * 0.7f : 0); i++)
        {
            float z = (Noise.Hash(i / 3, 5) - 0.55f) * Length * 0.7f + random.Range(-0.5f, 0.5f), size = random.Range(0.25f, 0.48f);
            builder.Surface = new Surface(Rgb.Mix(0xd98a32, 0xe8cf9a, random.Value()));
            using (builder.At((i / 3 % 2 * 2 - 1) * Radius * 0.88f, AxisHeight + random.Range(-0.4f, 0.5f), z))
                builder.Lathe([new(0, -0.14f), new(size, 0), new(0, 0.1f)], 0, 7);
        }
    }
}
