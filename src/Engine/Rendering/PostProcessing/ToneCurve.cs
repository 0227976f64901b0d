namespace Brakmoor.Engine.Rendering;

/// <summary>Maps HDR light to the screen's range. Every camera applies it, with or without post-processing.</summary>
/// <param name="Contrast">How much of an S-curve is mixed in, 0 to 1.</param>
public readonly record struct ToneCurve(float Exposure, float Contrast)
{
    public static readonly ToneCurve Default = new(Exposure: 0.88f, Contrast: 0.3f);
}
