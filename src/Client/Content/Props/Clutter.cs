using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Small props. Each is built standing on the origin.</summary>
public static class Clutter
{
    public static void Barrel(this MeshBuilder builder, uint colour)
    {
        builder.Surface = Surfaces.Enamel with { Colour = colour, Wear = 0.8f };
        Vector2[] profile =
        [
            new(0, 0), new(0.29f, 0), new(0.29f, 0.30f), new(0.305f, 0.32f), new(0.29f, 0.34f), new(0.29f, 0.58f), new(0.305f, 0.60f),
            new(0.29f, 0.62f), new(0.29f, 0.90f), new(0.26f, 0.90f), new(0.26f, 0.87f), new(0, 0.87f),
        ];
        builder.Lathe(profile, 0.008f, 14);
    }

    public static void Crate(this MeshBuilder builder, float size)
    {
        builder.Surface = Surfaces.Timber.Tint(0xa9855a);
        builder.Variety = 0.1f;
        builder.Box(0, size / 2, 0, size * 0.94f, size * 0.94f, size * 0.94f, 0.01f);

        builder.Surface = Surfaces.Timber.Tint(0x8a6742);
        float batten = size * 0.11f, edge = (size - batten) / 2;
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, size / 2, 0, yaw: side * 90);
            builder.Box(edge, 0, edge, batten, size, batten, 0.012f);
            builder.Box(0, -edge, edge, size, batten, batten, 0.012f);
            builder.Box(0, edge, edge, size, batten, batten, 0.012f);
        }
        builder.Variety = 0;
    }

    /// <summary>A concrete road barrier along x.</summary>
    public static void Barrier(this MeshBuilder builder, float length)
    {
        builder.Surface = Surfaces.Concrete.Tint(0xb0aba0);
        builder.Variety = 0.06f;
        Vector2[] outline =
        [
            new(-0.34f, 0), new(0.34f, 0), new(0.32f, 0.16f), new(0.15f, 0.36f),
            new(0.11f, 0.92f), new(-0.11f, 0.92f), new(-0.15f, 0.36f), new(-0.32f, 0.16f),
        ];
        builder.Extrude(Axis.X, outline, -length / 2, length / 2, 0.03f);
        builder.Variety = 0;

        foreach (float yaw in (float[])[0, 180])
        {
            using (builder.At(0, 0, 0, yaw: yaw))
            using (builder.At(0, 0.7f, 0.128f, pitch: -4.5f))
                builder.Stripes(0, 0, 0.008f, length * 0.9f, 0.2f, 6, new Surface(0xd8602a, Gloss: 0.3f));
        }
    }

    public static void TyreStack(this MeshBuilder builder, int count, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Rubber;
        for (int i = 0; i < count; i++)
        {
            var askew = random.InsideUnitCircle() * 0.06f;
            builder.Pipe(Axis.Y, askew.X, 0.15f + i * 0.29f, askew.Y, radius: 0.52f, inner: 0.3f, length: 0.28f, bevel: 0.07f, sides: 14);
        }
    }

    /// <summary>The pole of a power line, with its arms along x.</summary>
    public static void Pole(this MeshBuilder builder, float height)
    {
        builder.Surface = Surfaces.Timber.Tint(0x5d4a38);
        builder.Drum(Axis.Y, 0, height / 2 - 0.3f, 0, 0.15f, height + 0.6f, bevel: 0, endRadius: 0.1f, sides: 8);
        builder.Box(0, height - 0.7f, 0, 2.2f, 0.14f, 0.12f, 0.015f);
        builder.Box(0, height - 1.4f, 0, 1.5f, 0.12f, 0.10f, 0.015f);
        builder.Surface = Surfaces.Glass.Tint(0x47727a);
        foreach (float x in (float[])[-1, -0.45f, 0.45f, 1])
            builder.Drum(Axis.Y, x, height - 0.55f, 0, 0.05f, 0.16f, 0.01f, sides: 8);
    }

    /// <summary>A sagging wire. It casts no shadow, because one this thin would be dotted.</summary>
    public static void Wire(this MeshBuilder builder, Vector3 from, Vector3 to)
    {
        const float sag = 0.9f;
        builder.Surface = Surfaces.Dark;
        builder.Bar(0.035f, 3, [.. Enumerable.Range(0, 9).Select(step => Along(step / 8f))]);

        Vector3 Along(float way) => Vector3.Lerp(from, to, way) - Vector3.UnitY * (4 * way * (1 - way) * sag);
    }
}
