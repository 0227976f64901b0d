namespace Brakmoor.Client.Content;

/// <summary>A yard with cut corners, ploughed out of deep snow among hills. It is level, so no gun looks over the cover.</summary>
public sealed class SnowLand : Land
{
    /// <summary>The depth of the snow around the yard.</summary>
    public const float Depth = 4.3f;

    public static readonly Octagon Border = new(HalfWidth: 66, HalfLength: 72, Cut: 28);

    public override Vector2 Half => Border.Half;

    public override float Outside(float x, float z) => Border.Outside(x, z);

    // The step up is inside the border's wall, more than one cell of the ground's collider from its face.
    public override float Height(float x, float z) => Outside(x, z) < 3.6f ? 0 : Hills(x, z);

    /// <summary>The height of the snow around the yard.</summary>
    public static float Hills(float x, float z)
    {
        float beyond = Border.Outside(x, z);
        float crest = 1 - MathF.Abs(Noise.Cloud(x * 0.014f + 5, z * 0.014f + 5, octaves: 3, seed: 4) * 2 - 1);
        float dunes = Noise.Cloud(x * 0.06f, z * 0.09f, octaves: 2, seed: 8);
        return Depth + MathX.SmoothStep(3, 22, beyond) * dunes * 5 + MathX.SmoothStep(8, 120, beyond) * (12 + crest * crest * 52);
    }
}
