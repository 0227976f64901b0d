using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Low plants. Each grows from the origin.</summary>
public static class Undergrowth
{
    /// <summary>A few blades of grass, coloured like the land they grow from.</summary>
    public static void Tuft(this MeshBuilder builder, float height, uint ground, RandomSource random)
    {
        builder.Surface = Surfaces.Grass with { Sway = 0.7f };
        uint root = Rgb.Scale(ground, 0.92f), tip = Rgb.Mix(Rgb.Scale(ground, 1.22f), 0xb9b07a, random.Range(0.15f, 0.5f));
        float halfWidth = 0.02f + height * 0.055f;
        int blades = random.Range(3, 5);
        for (int blade = 0; blade < blades; blade++)
        {
            float length = height * random.Range(0.6f, 1.2f), lean = length * random.Range(0.25f, 0.7f);
            using var _ = builder.At(0, 0, 0, yaw: (blade + random.Value()) * 360 / blades);
            builder.Leaf(Upright(-halfWidth, 0, 0.05f, root), Upright(0, length, 0.05f + lean, tip), Upright(halfWidth, 0, 0.05f, root));
        }

        static LeafCorner Upright(float x, float y, float z, uint colour) => new(new(x, y, z), Vector3.UnitY, colour);
    }

    /// <summary>A few thin stems, each with a five-petalled blossom.</summary>
    public static void Flowers(this MeshBuilder builder, int seed, uint petals)
    {
        const uint stem = 0x56682e, heart = 0xe8b83a;
        const int stems = 4, petalCount = 5;
        var random = new RandomSource(seed);
        for (int i = 0; i < stems; i++)
        {
            float height = random.Range(0.24f, 0.46f), lean = random.Range(0.08f, 0.28f);
            using var _ = builder.At(0, 0, 0, yaw: (i + random.Value()) * 360 / stems);
            builder.Surface = Surfaces.Grass with { Sway = 0.7f };
            builder.Leaf(Corner(-0.014f, 0, 0.04f, stem), Corner(0, height, lean, stem), Corner(0.014f, 0, 0.04f, stem));
            for (int petal = 0; petal < petalCount; petal++)
            {
                using (builder.At(0, height, lean, pitch: 25))
                using (builder.At(0, 0, 0, yaw: petal * 360 / petalCount))
                    builder.Leaf(Corner(0, 0, 0, heart), Corner(-0.03f, 0.02f, 0.06f, petals), Corner(0.03f, 0.02f, 0.06f, petals));
            }
        }

        static LeafCorner Corner(float x, float y, float z, uint colour) => new(new(x, y, z), Vector3.UnitY, colour);
    }

    /// <summary>A cushion with a radius of one metre: short spikes with coloured tips.</summary>
    public static void Heather(this MeshBuilder builder, int seed, int spikes)
    {
        const float goldenAngle = 137.5f;
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Grass with { Sway = 0.25f };
        uint bloom = Rgb.Mix(0x9a4f86, 0xc07aa0, random.Value());
        float halfWidth = 0.63f / MathF.Sqrt(spikes);
        for (int spike = 0; spike < spikes; spike++)
        {
            float radius = MathF.Sqrt((spike + 0.5f) / spikes), height = (0.62f - 0.38f * radius) * random.Range(0.75f, 1.25f);
            var normal = new Vector3(0, 1, radius);
            using var _ = builder.At(0, 0, 0, yaw: spike * goldenAngle);
            builder.Leaf(
                new(new(-halfWidth, 0, radius * 0.9f), normal, 0x3a3a24),
                new(new(0, height, radius * 0.9f + 0.12f), normal, Rgb.Mix(bloom, 0x6d7a3c, random.Range(0, 0.55f))),
                new(new(halfWidth, 0, radius * 0.9f), normal, 0x3f4026));
        }
    }

    /// <summary>Fronds about a metre long that rise, bend over and taper.</summary>
    public static void Bracken(this MeshBuilder builder, int seed, int fronds)
    {
        const uint dark = 0x2c331b;
        const float halfWidth = 0.085f;
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Grass with { Sway = 0.4f };
        uint bright = Rgb.Mix(0x4d6632, 0x6b5a34, random.Value()), middle = Rgb.Mix(dark, bright, 0.6f);
        for (int frond = 0; frond < fronds; frond++)
        {
            float rise = random.Range(0.5f, 0.85f);
            using var _ = builder.At(0, 0, 0, yaw: (frond + random.Range(0, 0.6f)) * 360 / fronds, scale: random.Range(0.75f, 1.25f));
            builder.Leaf(Corner(0, 0, 0, dark), Knee(-1), Knee(1));
            builder.Leaf(Knee(-1), Bend(-1), Knee(1));
            builder.Leaf(Knee(1), Bend(-1), Bend(1));
            builder.Leaf(Bend(-1), Corner(0, rise * 0.45f, 1.05f, bright), Bend(1));

            LeafCorner Knee(int side) => Corner(side * halfWidth, rise * 0.82f, 0.34f, middle);

            LeafCorner Bend(int side) => Corner(side * halfWidth, rise * 0.86f, 0.72f, bright);
        }

        static LeafCorner Corner(float x, float y, float z, uint colour) => new(new(x, y, z), new(0, 1, 0.4f), colour);
    }
}
