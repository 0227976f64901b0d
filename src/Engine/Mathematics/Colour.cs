namespace Brakmoor.Engine.Mathematics;

/// <summary>An sRGB colour with straight (not premultiplied) alpha.</summary>
public readonly record struct Colour(byte Red, byte Green, byte Blue, byte Alpha = 255)
{
    public static readonly Colour White = new(0xFFFFFF), Black = new(0x000000), Clear = new(0, 0, 0, 0);

    /// <param name="rgb">As 0xRRGGBB.</param>
    public Colour(uint rgb) : this((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb) { }

    /// <summary>Its alpha from 0 to 1.</summary>
    public float Opacity => Alpha / 255f;

    /// <summary>From channels in the range 0 to 1.</summary>
    public static Colour FromFloats(float red, float green, float blue, float alpha = 1) =>
        new(ToByte(red), ToByte(green), ToByte(blue), ToByte(alpha));

    public static Colour FromFloats(Vector4 parts) => FromFloats(parts.X, parts.Y, parts.Z, parts.W);

    public static Colour Mix(Colour from, Colour to, float part) =>
        FromFloats(Vector4.Lerp(from.ToVector4(), to.ToVector4(), MathX.Clamp01(part)));

    /// <summary>Multiplies channel by channel.</summary>
    public static Colour operator *(Colour a, Colour b) => FromFloats(a.ToVector4() * b.ToVector4());

    /// <summary>Maps 0..1 to 0..255.</summary>
    public static byte ToByte(float part) => (byte)(MathX.Clamp01(part) * 255 + .5f);

    /// <summary>With its alpha multiplied.</summary>
    public Colour Fade(float factor) => WithOpacity(Opacity * factor);

    public Colour WithOpacity(float opacity) => this with { Alpha = ToByte(opacity) };

    /// <summary>As channels in the range 0 to 1.</summary>
    public Vector4 ToVector4() => new Vector4(Red, Green, Blue, Alpha) / 255;

    /// <summary>Packed with premultiplied alpha, as the GPU blends it.</summary>
    internal uint ToPixel(float alpha)
    {
        float a = Alpha * alpha / 255;
        return (uint)(Red * a + .5f) | (uint)(Green * a + .5f) << 8 | (uint)(Blue * a + .5f) << 16 | (uint)(a * 255 + .5f) << 24;
    }
}
