using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>An open shed along z on a concrete floor, with a tin gable roof and plank walls at -x and +z.</summary>
/// <param name="Eaves">The height of its walls.</param>
/// <param name="Ridge">The height of its roof.</param>
public sealed record Shed(float Width, float Length, float Eaves, float Ridge, uint WallColour, uint RoofColour, int Seed)
{
    private const float Overhang = 0.9f, WaveWidth = 0.32f;

    /// <summary>Where its pairs of posts stand.</summary>
    public IEnumerable<float> FramePlaces => Enumerable.Range(0, Bays + 1).Select(frame => (frame / (float)Bays - 0.5f) * Length);

    private int Bays => (int)(Length / 4.5f);

    public void Build(MeshBuilder builder)
    {
        builder.Surface = Stuff.Concrete;
        builder.Box(0, 0.02f, 0, Width + 1.2f, 0.3f, Length + 1.2f, 0.04f);

        (builder.Surface, builder.Variety) = (Stuff.Timber.Tint(0x6f543a), 0.12f);
        foreach (float z in FramePlaces)
            Frame(builder, z);
        builder.Both(_ => builder.Box(Width / 2, Eaves + 0.05f, 0, 0.24f, 0.24f, Length));

        (builder.Surface, builder.Variety) = (Stuff.Timber.Tint(WallColour), 0.2f);
        var random = new RandomSource(Seed);
        using (builder.At(-Width / 2, 0, 0, yaw: 90))
            Wall(builder, Length, random);
        using (builder.At(0, 0, Length / 2))
            Wall(builder, Width, random);
        Gable(builder, Length / 2 + 0.02f);
        Gable(builder, -Length / 2 - 0.02f);

        builder.Variety = 0;
        builder.Both(side => RoofSide(builder, Seed + side));
        builder.Surface = Stuff.TinRoof.Tint(0x5d6a6c);
        Vector2[] cap = [new(-0.34f, Ridge + 0.1f), new(0, Ridge + 0.28f), new(0.34f, Ridge + 0.1f), new(0, Ridge + 0.2f)];
        builder.Extrude(Axis.Z, cap, -Length / 2 - Overhang, Length / 2 + Overhang, bevel: 0);
    }

    private void Frame(MeshBuilder builder, float z)
    {
        float half = Width / 2, middle = (Eaves + Ridge) / 2;
        builder.Both(_ =>
        {
            builder.Box(half, Eaves / 2, z, 0.3f, Eaves, 0.3f, 0.03f);
            builder.Tube(0.07f, new(half, Eaves - 1.2f, z), new(half - 1.3f, Eaves, z));
        });
        builder.Box(0, Eaves, z, Width, 0.26f, 0.2f);
        builder.Box(0, middle, z, 0.18f, Ridge - Eaves, 0.18f);
        builder.Tube(0.09f, new(-half, Eaves, z), new(0, Ridge - 0.1f, z), new(half, Eaves, z));
        builder.Tube(0.06f, new(-half / 2, Eaves, z), new(0, middle, z), new(half / 2, Eaves, z));
    }

    /// <summary>Upright planks along x; now and then one is missing.</summary>
    private void Wall(MeshBuilder builder, float width, RandomSource random)
    {
        int planks = (int)(width / 0.3f);
        float plank = width / planks;
        for (int i = 0; i < planks; i++)
        {
            float top = Eaves + random.Range(-0.07f, 0.07f), z = random.Range(-0.015f, 0.015f);
            if (!random.Chance(0.04f))
                builder.Box((i + 0.5f) * plank - width / 2, (0.1f + top) / 2, z, plank - 0.018f, top - 0.1f, 0.06f, bevel: 0);
        }
    }

    private void Gable(MeshBuilder builder, float z)
    {
        int planks = (int)(Width / 0.34f);
        for (int i = 0; i < planks; i++)
        {
            float x = ((i + 0.5f) / planks - 0.5f) * Width, height = (Ridge - Eaves) * (1 - MathF.Abs(x) / (Width / 2));
            if (height > 0.15f)
                builder.Box(x, Eaves + height / 2, z, Width / planks - 0.02f, height, 0.05f, bevel: 0);
        }
    }

    /// <summary>Wavy sheets from the ridge down towards +x, some faded and some rusty.</summary>
    private void RoofSide(MeshBuilder builder, int seed)
    {
        var corner = new Vector3(0, Ridge + 0.16f, -Length / 2 - Overhang);
        var down = new Vector3(Width / 2, Eaves - Ridge, 0) * (1 + Overhang / (Width / 2));
        var along = Vector3.UnitZ * (Length + Overhang * 2);
        var up = Vector3.Cross(along, down).Normalized();
        int waves = (int)(along.Z / WaveWidth);
        for (int i = 0; i < waves; i++)
        {
            int sheet = i - i % 6;
            uint weathered = Noise.Hash(sheet, seed) > 0.72f ? 0x8a5236u : 0xa9b2b0u;
            builder.Surface = Stuff.TinRoof.Tint(Rgb.Mix(RoofColour, weathered, Noise.Hash(sheet, seed + 5) * 0.55f));
            Vector3 start = corner + along * i / waves, end = start + along / waves, crest = (start + end) / 2 + up * 0.075f;
            builder.Face((up - Vector3.UnitZ * 0.42f).Normalized(), start, start + down, crest + down, crest);
            builder.Face((up + Vector3.UnitZ * 0.42f).Normalized(), crest, crest + down, end + down, end);
        }
        builder.Surface = Stuff.TinRoof.Tint(0x4a4a46);
        builder.Face(-up, corner, corner + down, corner + down + along, corner + along);
    }
}
