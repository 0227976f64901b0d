namespace Brakmoor.Client.Content;

/// <summary>
/// A rolling valley floor among hills: its height and what covers it, at any x and z. The floor is a square with cut corners.
/// Its own unevenness is alike on opposite sides of the origin, so that it favours neither team.
/// </summary>
/// <param name="roads">The (x, z) points of each road's middle.</param>
/// <param name="yards">Where wheels have worn the grass away.</param>
/// <param name="flats">Where it is level, at height 0. So is the floor's edge.</param>
public sealed class Land(Vector2[][] roads, Clearing[] yards, Footprint[] flats, Rise[] rises)
{
    /// <summary>How far the valley floor reaches from the middle, along x and z.</summary>
    public const float Half = 80;

    /// <summary>How much of each side a cut corner takes.</summary>
    public const float CornerCut = 28;

    private const float FlatMargin = 2.5f, FlatBlend = 9;

    /// <summary>How far beyond the valley floor a place lies; less than 0 on it.</summary>
    public static float Outside(float x, float z)
    {
        (x, z) = (MathF.Abs(x), MathF.Abs(z));
        return MathF.Max(MathF.Max(x, z) - Half, (x + z - Half * 2 + CornerCut) / MathF.Sqrt(2));
    }

    public float Height(float x, float z)
    {
        float outside = Outside(x, z);
        if (outside >= 0)
        {
            float peaks = 40 * (0.45f + Noise.Cloud(x * 0.012f + 5, z * 0.012f + 5, octaves: 3, seed: 4) * 1.1f);
            return MathX.SmoothStep(0, 150, outside) * peaks + MathX.SmoothStep(2, 18, outside) * 4.5f;
        }

        float height = (Swell(x, z) + Swell(-x, -z)) * (0.35f + 0.65f * MathX.SmoothStep(2, 9, RoadDistance(x, z)));
        foreach (var (foot, top) in rises)
            height += top * (1 - MathX.SmoothStep(0, foot.Radius, foot.DistanceTo(x, z)));
        return height * MathX.SmoothStep(FlatMargin, FlatMargin + FlatBlend, MathF.Min(1.5f - outside, FlatDistance(x, z)));

        static float Swell(float x, float z) => (Noise.Cloud(x * 0.045f + 9, z * 0.045f + 9, octaves: 3, seed: 2) - 0.5f) * 1.8f;
    }

    /// <summary>To the edge of the nearest level place; 0 on it.</summary>
    public float FlatDistance(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (ref readonly var flat in flats.AsSpan())
            nearest = MathF.Min(nearest, flat.DistanceTo(x, z));
        return nearest;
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
    public bool IsWild(float x, float z) =>
        RoadDistance(x, z) > 4.6f && FlatDistance(x, z) > 0 && yards.All(yard => yard.DistanceTo(x, z) >= yard.Radius);

    /// <summary>High where heather grows, low where bracken does.</summary>
    public static float Heath(float x, float z) => Noise.Cloud(x * 0.055f + 3, z * 0.055f, octaves: 3, seed: 41) * 1.5f - 0.25f;

    /// <summary>Noise that changes within a few metres.</summary>
    internal static float Patches(float x, float z) => Noise.Cloud(x * 0.35f, z * 0.35f, octaves: 3, seed: 12);

    /// <summary>Noise that changes within a step.</summary>
    internal static float Speckles(float x, float z) => Noise.Cloud(x * 2.1f, z * 2.1f, octaves: 3, seed: 13);

    internal static float Bare(float yard, float roadDistance, float patches, float speckles) =>
        MathF.Max(yard, 1 - MathX.SmoothStep(2.6f, 4, roadDistance + (patches - 0.5f) * 1.5f + (speckles - 0.5f) * 1.4f));
}
