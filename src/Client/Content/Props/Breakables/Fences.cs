using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A garden fence along x that has lost some of its pickets.</summary>
public sealed record PicketFence(float Length) : Breakable
{
    private const int Sections = 6;
    private const float PicketSpacing = 0.36f;

    public override IEnumerable<MeshData> Chunks(int seed)
    {
        var random = new RandomSource(seed);
        float width = Length / Sections;
        for (int section = 0; section < Sections; section++)
            yield return Chunk(builder => Section(builder, from: section * width - Length / 2, width, random));
    }

    private static void Section(MeshBuilder builder, float from, float width, RandomSource random)
    {
        builder.Surface = Surfaces.Timber;
        builder.Box(from + width / 2, 0.4f, 0, width, 0.13f, 0.06f, bevel: 0);
        builder.Box(from + width / 2, 0.95f, 0, width, 0.13f, 0.06f, bevel: 0);
        int pickets = (int)MathF.Round(width / PicketSpacing);
        for (int i = 0; i < pickets; i++)
        {
            if (random.Chance(0.14f))
                continue;

            float top = random.Range(1.1f, 1.35f);
            builder.Surface = Surfaces.Timber.Tint(Rgb.Mix(0x8a7a62, 0xd6ceb8, random.Value()));
            using var _ = builder.At(from + (i + 0.5f) * width / pickets, 0, 0.04f, roll: random.Range(-6, 6f));
            Vector3[] picket = [new(-0.11f, 0, 0), new(0.11f, 0, 0), new(0.11f, top, 0), new(-0.11f, top + 0.12f, 0)];
            builder.Face(Vector3.UnitZ, picket);
            builder.Face(-Vector3.UnitZ, picket);
        }
    }
}

/// <summary>Three posts with two rails between each pair, along x.</summary>
public sealed record RailFence(float Length, uint Colour = 0x74583c) : Breakable
{
    private const float Height = 1.45f;

    public override IEnumerable<MeshData> Chunks(int seed)
    {
        var random = new RandomSource(seed);
        foreach (float x in (float[])[-Length / 2, 0, Length / 2])
        {
            yield return Chunk(builder =>
            {
                builder.Surface = Surfaces.Timber.Tint(0x54402c);
                using (builder.At(x, 0, 0, roll: random.Range(-4, 4f)))
                    builder.Box(0, Height / 2 - 0.05f, 0, 0.2f, Height + 0.1f, 0.2f, bevel: 0);
            });
        }
        for (int rail = 0; rail < 4; rail++)
        {
            yield return Chunk(builder =>
            {
                builder.Surface = Surfaces.Timber.Tint(Rgb.Scale(Colour, random.Range(0.82f, 1.1f)));
                using (builder.At((rail % 2 - 0.5f) * Length / 2, 0.55f + rail / 2 * 0.58f, 0.13f, roll: random.Range(-2, 2f)))
                    builder.Box(0, 0, 0, Length / 2 + 0.2f, 0.24f, 0.07f, bevel: 0);
            });
        }
    }
}

/// <summary>Crossed poles along x, on which beans once grew.</summary>
public sealed record BeanRow(float Length) : Breakable
{
    public override float SpeedResistance => 0.08f;

    public override IEnumerable<MeshData> Chunks(int seed)
    {
        var random = new RandomSource(seed);
        yield return Poles([new Vector3(-Length / 2, 1.85f, 0), new Vector3(Length / 2, 1.8f, 0)]);
        for (float x = -Length / 2; x <= Length / 2; x += 0.8f)
        {
            yield return Poles(
                [new(x, 0, -0.55f), new(x + random.Range(-0.3f, 0.3f), 2.2f, 0.12f)],
                [new(x, 0, 0.55f), new(x + random.Range(-0.3f, 0.3f), 2.2f, -0.12f)]);
        }
    }

    private static MeshData Poles(params Vector3[][] poles) => Chunk(builder =>
    {
        builder.Surface = Surfaces.Timber.Tint(0x9c8a66);
        foreach (var ends in poles)
            builder.Bar(0.035f, 3, ends);
    });
}
