namespace Brakmoor.Engine.Modelling;

/// <summary>Arithmetic on the 0xRRGGBB colours of surfaces.</summary>
public static class Rgb
{
    public static Vector3 ToVector(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255f;

    public static uint FromVector(Vector3 colour) => (uint)(ToByte(colour.X) << 16 | ToByte(colour.Y) << 8 | ToByte(colour.Z));

    public static uint Scale(uint rgb, float factor) => FromVector(ToVector(rgb) * factor);

    public static uint Mix(uint from, uint to, float share) => FromVector(Vector3.Lerp(ToVector(from), ToVector(to), share));

    /// <summary>0 to 1 as 0 to 255.</summary>
    public static byte ToByte(float share) => (byte)(MathX.Clamp01(share) * 255 + 0.5f);
}
