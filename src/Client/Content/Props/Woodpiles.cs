using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Logs and boards; all run along z.</summary>
public static class Woodpiles
{
    public const float LogRadius = 0.3f;

    /// <summary>A trunk with pale sawn ends.</summary>
    public static void Log(this MeshBuilder builder, Vector3 centre, float radius, float length)
    {
        const int sides = 10;
        float half = length / 2, thinEnd = radius * 0.94f, proud = half + 0.004f;
        using var _ = builder.At(centre, pitch: 90);
        (builder.Surface, builder.Variety) = (Stuff.Bark.Tint(0x6b5140), 0.22f);
        builder.Lathe([new(radius, -half), new(thinEnd, half)], 0, sides);
        (builder.Surface, builder.Variety) = (Stuff.FreshWood, 0.12f);
        builder.Lathe([new(0, -half), new(radius, -half)], 0, sides);
        builder.Lathe([new(thinEnd, half), new(0, half)], 0, sides);
        if (builder.Smallest <= 0.1f)
        {
            // A growth ring on each end.
            builder.Surface = Stuff.FreshWood.Tint(0xa87a48);
            builder.Lathe([new(radius * 0.55f, proud), new(radius * 0.45f, proud)], 0, sides);
            builder.Lathe([new(radius * 0.45f, -proud), new(radius * 0.55f, -proud)], 0, sides);
        }
        builder.Variety = 0;
    }

    /// <summary>So many logs side by side and on top of each other, between posts.</summary>
    public static void LogPile(this MeshBuilder builder, int wide, int high, float length, int seed)
    {
        var random = new RandomSource(seed);
        for (int row = 0; row < high; row++)
        {
            int count = wide - row % 2;
            for (int i = 0; i < count; i++)
            {
                var centre = new Vector3((i - (count - 1) / 2f) * 2.02f, 1 + row * 1.76f, 0) * LogRadius;
                var askew = new Vector3(random.Range(-0.015f, 0.015f), 0, random.Range(-0.25f, 0.25f));
                builder.Log(centre + askew, LogRadius * random.Range(0.88f, 1.04f), length * random.Range(0.95f, 1.03f));
            }
        }

        builder.Surface = Stuff.Rust;
        float height = high * LogRadius * 1.9f;
        foreach (float z in (float[])[-length * 0.32f, length * 0.32f])
            builder.Both(_ => builder.Box(wide * LogRadius * 1.01f + 0.1f, height / 2, z, 0.14f, height + 0.3f, 0.14f));
    }

    /// <summary>Sawn boards on bearers; every fourth layer is a thin spacer.</summary>
    public static void Boards(this MeshBuilder builder, float width, int layers, float length, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Stuff.Timber;
        builder.Box(0, 0.08f, -length * 0.35f, width, 0.16f, 0.14f, 0.01f);
        builder.Box(0, 0.08f, length * 0.35f, width, 0.16f, 0.14f, 0.01f);

        builder.Variety = 0.16f;
        for (int layer = 0; layer < layers; layer++)
        {
            var (colour, thickness, shorter) = layer % 4 == 3 ? (0x8f6b42u, 0.05f, 0.3f) : (0xcba06au, 0.12f, 0);
            builder.Surface = Stuff.FreshWood.Tint(colour);
            for (int board = 0; board < 4; board++)
            {
                float x = (board - 1.5f) * width / 4, y = 0.22f + layer * 0.125f;
                builder.Box(x, y, random.Range(-0.08f, 0.08f), width / 4 - 0.015f, thickness, length - shorter, 0.008f);
            }
        }
        builder.Variety = 0;
    }

    /// <summary>A heap some eight metres across and two high.</summary>
    public static void Sawdust(this MeshBuilder builder)
    {
        builder.Surface = new Surface(0xcfa76c, Gloss: 0.03f);
        builder.Lathe([new(4.2f, -0.4f), new(2.6f, 0.75f), new(1.0f, 1.75f), new(0, 1.95f)], 0, 18);
    }
}
