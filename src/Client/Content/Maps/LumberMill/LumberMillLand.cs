namespace Brakmoor.Client.Content;

/// <summary>
/// A rolling valley floor among hills. Flats and the border are at height 0. Its unevenness is the same on opposite sides of the
/// origin, so that it favours neither team.
/// </summary>
public sealed class LumberMillLand(Rise[] rises) : Land
{
    public const float HalfSize = 80;

    private const float FlatMargin = 2.5f, FlatBlend = 9;

    public static readonly Octagon Border = new(HalfSize, HalfSize, Cut: 28);

    public override Vector2 Half => Border.Half;

    /// <summary>High where heather grows, low where bracken does.</summary>
    public static float Heath(float x, float z) => Noise.Cloud(x * 0.055f + 3, z * 0.055f, octaves: 3, seed: 41) * 1.5f - 0.25f;

    public override float Outside(float x, float z) => Border.Outside(x, z);

    public override float Height(float x, float z)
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
}
