namespace Brakmoor.Client.Content;

/// <summary>A level town in a bowl of bare moor. The bowl is low in the west, where the sun comes in.</summary>
public sealed class TownLand : Land
{
    public static readonly Octagon Border = new(HalfWidth: 66, HalfLength: 76, Cut: 16);

    public override Vector2 Half => Border.Half;

    public override float Outside(float x, float z) => Border.Outside(x, z);

    public override float Height(float x, float z)
    {
        float beyond = Outside(x, z);
        if (beyond <= 0)
            return 0;

        float west = MathX.SmoothStep(0.45f, 1, -x / MathF.Sqrt(x * x + z * z));
        float peaks = 22 + Noise.Cloud(x * 0.009f + 7, z * 0.009f + 3, octaves: 4, seed: 4) * 82;
        return (MathX.SmoothStep(10, 230, beyond) * peaks + MathX.SmoothStep(16, 75, beyond) * 12) * (1 - west * 0.62f);
    }
}
