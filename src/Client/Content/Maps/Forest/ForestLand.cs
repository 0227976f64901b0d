namespace Brakmoor.Client.Content;

/// <summary>A round piece of land that is level at its own height.</summary>
/// <param name="Blend">Over how many metres it meets the land around it.</param>
public readonly record struct Shelf(Clearing Top, float Height, float Blend);

/// <summary>
/// A basin with a knoll in the middle and a stream that parts around it. Height 0 is the water level.
/// Inside the border it is the same on opposite sides of the origin; outside, the stream falls in from the east and leaves to the west.
/// </summary>
/// <param name="border">A closed line.</param>
public sealed class ForestLand(GroundLine border, GroundLine[] streams, Rise[] rises, Shelf[] shelves) : Land
{
    public const float HalfSize = 80, KnollHeight = 6.6f, KnollTop = 11.5f, KnollFoot = 31, FallsHeight = 14;

    private const float BedDepth = 0.5f, FordDepth = 0.24f, BankSlope = 0.4f, Plain = 1.1f;

    /// <summary>Where the stream crosses the eastern border; it leaves at the opposite place.</summary>
    public static readonly Vector2 Falls = new(79.7f, -1);

    public override Vector2 Half => new(HalfSize);

    public override float Outside(float x, float z) => border.DistanceTo(x, z) * (border.Contains(x, z) ? -1 : 1);

    /// <summary>Returns the distance to the stream's centre line.</summary>
    public float StreamDistance(float x, float z) => GroundLine.DistanceToNearest(streams, x, z);

    /// <summary>How high the rocks of the border stand above the floor.</summary>
    public static float Rim(float x, float z)
    {
        float usual = 3.2f + Noise.Value(x * 0.05f + 7, z * 0.05f + 7, seed: 3) * 3.5f;
        float atFalls = 1 - MathX.SmoothStep(10, 48, Vector2.Distance(new(x, z), Falls));
        float atOutflow = 1 - MathX.SmoothStep(8, 30, Vector2.Distance(new(x, z), -Falls));
        return float.Lerp(float.Lerp(usual, FallsHeight, atFalls), 2.2f, atOutflow);
    }

    public override float Height(float x, float z)
    {
        float beyond = Outside(x, z), floor = Floor(x, z);
        if (beyond <= 2.5f)
            return floor;

        float hills = 46 * (0.5f + Noise.Cloud(x * 0.012f + 5, z * 0.012f + 5, octaves: 3, seed: 8));
        float valley = x < 0 ? MathX.SmoothStep(4, 40, StreamDistance(x, z)) : 1;
        float upland = Rim(x, z) * MathX.SmoothStep(2.5f, 6, beyond) * 0.9f + MathX.SmoothStep(0, 170, beyond) * hills;
        return floor + upland * valley;
    }

    /// <summary>The height without the rim and the hills behind it.</summary>
    public float Floor(float x, float z)
    {
        float height = Plain + Swell(x, z) + Swell(-x, -z);
        foreach (var (foot, top) in rises)
            height += top * (1 - MathX.SmoothStep(0, foot.Radius, foot.DistanceTo(x, z)));

        float fromMiddle = new Vector2(x, z).Length();
        float down = (MathX.InverseLerp(KnollTop, KnollFoot, fromMiddle) * 2 + MathX.SmoothStep(KnollTop, KnollFoot, fromMiddle)) / 3;
        height = float.Lerp(KnollHeight, height, down);
        foreach (var (top, level, blend) in shelves)
            height = float.Lerp(level, height, MathX.SmoothStep(top.Radius, top.Radius + blend, top.DistanceTo(x, z)));

        float ford = 1 - MathX.SmoothStep(3, 8, RoadDistance(x, z));
        float fromStream = StreamDistance(x, z) + (Wobble(x, z) + Wobble(-x, -z)) - ford * 0.6f;
        float bank = MathX.SmoothStep(1.2f, 6.5f, fromStream) * 1.2f + MathF.Max(0, fromStream - 5) * BankSlope;
        return SoftMin(height, bank - float.Lerp(BedDepth, FordDepth, ford));

        static float Swell(float x, float z) => (Noise.Cloud(x * 0.07f + 9, z * 0.07f + 9, octaves: 2, seed: 6) - 0.45f) * 1.2f;

        static float Wobble(float x, float z) => (Noise.Value(x * 0.13f + 20, z * 0.13f + 20, seed: 7) - 0.5f) * 1.3f;
    }

    /// <summary>High where moss and ferns grow, low where only fallen needles lie.</summary>
    public static float Moisture(float x, float z) => Noise.Cloud(x * 0.075f + 3, z * 0.075f + 30, octaves: 4, seed: 43) * 1.7f - 0.35f;

    /// <summary>1 on the knoll's grass, 0 under the trees.</summary>
    public static float Meadow(float x, float z) => 1 - MathX.SmoothStep(22, 31, new Vector2(x, z).Length() + (Patches(x, z) - 0.5f) * 12);

    private static float SoftMin(float one, float other)
    {
        const float rounding = 0.8f;
        float overlap = MathF.Max(rounding - MathF.Abs(one - other), 0) / rounding;
        return MathF.Min(one, other) - overlap * overlap * rounding / 4;
    }
}
