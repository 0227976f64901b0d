namespace Brakmoor.Client.Content;

/// <summary>A round piece of land.</summary>
public readonly record struct Clearing(float X, float Z, float Radius)
{
    public float DistanceTo(float x, float z) => Vector2.Distance(new(X, Z), new(x, z));
}

/// <summary>A rolling valley floor among hills: its height and what covers it, at any x and z.</summary>
/// <param name="roads">The (x, z) points of each road's middle.</param>
/// <param name="yards">Where wheels have worn the grass away.</param>
/// <param name="flats">Where it is level, at height 0.</param>
public sealed class Land(Vector2[][] roads, Clearing[] yards, Clearing[] flats)
{
    /// <summary>How far from the middle the hills begin.</summary>
    public const float ValleyRadius = 58;

    public float Height(float x, float z)
    {
        float uphill = MathF.Max(0, MathF.Sqrt(x * x * 0.85f + z * z) - ValleyRadius);
        float peaks = 46 * (0.45f + Noise.Cloud(x * 0.012f + 5, z * 0.012f + 5, octaves: 3, seed: 4) * 1.1f);
        float hills = MathX.SmoothStep(0, 150, uphill) * peaks + MathX.SmoothStep(0, 16, uphill) * 3;

        float uneven = 1;
        foreach (var flat in flats)
            uneven = MathF.Min(uneven, MathX.SmoothStep(flat.Radius * 0.8f, flat.Radius * 1.5f, flat.DistanceTo(x, z)));
        uneven *= 0.35f + 0.65f * MathX.SmoothStep(2, 9, RoadDistance(x, z));
        return hills + (Noise.Cloud(x * 0.045f, z * 0.045f, octaves: 3, seed: 2) - 0.5f) * 2.6f * uneven;
    }

    public Vector3 On(float x, float z, float above = 0) => new(x, Height(x, z) + above, z);

    public Vector3 Normal(float x, float z)
    {
        const float step = 0.6f;
        return new Vector3(Height(x - step, z) - Height(x + step, z), step * 2, Height(x, z - step) - Height(x, z + step)).Normalized();
    }

    /// <summary>To the middle of the nearest road.</summary>
    public float RoadDistance(float x, float z)
    {
        var point = new Vector2(x, z);
        float nearest = float.MaxValue;
        foreach (var road in roads)
        {
            for (int i = 1; i < road.Length; i++)
            {
                var stretch = road[i] - road[i - 1];
                float along = MathX.Clamp01(Vector2.Dot(point - road[i - 1], stretch) / stretch.LengthSquared());
                nearest = MathF.Min(nearest, Vector2.DistanceSquared(point, road[i - 1] + stretch * along));
            }
        }
        return MathF.Sqrt(nearest);
    }

    /// <summary>How much of a yard it is here, 0 to 1.</summary>
    public float Yard(float x, float z)
    {
        float ragged = (Patches(x, z) - 0.5f) * 9, most = 0;
        foreach (var yard in yards)
            most = MathF.Max(most, 1 - MathX.SmoothStep(yard.Radius * 0.55f, yard.Radius * 1.1f, yard.DistanceTo(x, z) + ragged));
        return most;
    }

    /// <summary>How far the grass is worn away, 0 to 1.</summary>
    public float Bare(float x, float z) => Bare(Yard(x, z), RoadDistance(x, z), Patches(x, z), Speckles(x, z));

    /// <summary>Whether plants are left alone here.</summary>
    public bool IsWild(float x, float z) => RoadDistance(x, z) > 4.6f && yards.All(yard => yard.DistanceTo(x, z) >= yard.Radius * 1.12f);

    /// <summary>High where heather grows, low where bracken does.</summary>
    public static float Heath(float x, float z) => Noise.Cloud(x * 0.055f + 3, z * 0.055f, octaves: 3, seed: 41) * 1.5f - 0.25f;

    /// <summary>Noise that changes within a few metres.</summary>
    internal static float Patches(float x, float z) => Noise.Cloud(x * 0.35f, z * 0.35f, octaves: 3, seed: 12);

    /// <summary>Noise that changes within a step.</summary>
    internal static float Speckles(float x, float z) => Noise.Cloud(x * 2.1f, z * 2.1f, octaves: 3, seed: 13);

    internal static float Bare(float yard, float roadDistance, float patches, float speckles) =>
        MathF.Max(yard, 1 - MathX.SmoothStep(2.6f, 4, roadDistance + (patches - 0.5f) * 1.5f + (speckles - 0.5f) * 1.4f));
}
