namespace Brakmoor.Engine.Modelling;

/// <summary>Arithmetic on the 0xRRGGBB colours of surfaces.</summary>
public static class Rgb
{
    public static Vector3 ToVector(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255f;

    public static uint FromVector(Vector3 parts) =>
        (uint)(Colour.ToByte(parts.X) << 16 | Colour.ToByte(parts.Y) << 8 | Colour.ToByte(parts.Z));

    public static uint Scale(uint rgb, float factor) => FromVector(ToVector(rgb) * factor);

    public static uint Mix(uint from, uint to, float share) => FromVector(Vector3.Lerp(ToVector(from), ToVector(to), share));

    /// <summary>For painting in several layers without rounding after each.</summary>
    public static Vector3 Mix(Vector3 from, uint to, float share) => Vector3.Lerp(from, ToVector(to), share);
}
