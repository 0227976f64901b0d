namespace Brakmoor.Engine.Mathematics;

/// <summary>Scalar maths helpers. Angles are in degrees.</summary>
public static class MathX
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    /// <summary>NaN becomes the lower bound.</summary>
    public static float Clamp(float value, float min, float max) => value >= min ? (value > max ? max : value) : min;

    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Clamped, unlike <see cref="float.Lerp"/>.</summary>
    public static float Lerp(float from, float to, float part) => from + (to - from) * Clamp01(part);

    /// <summary>Returns where a value is between two others, clamped to 0..1; 0 if they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    /// <summary>As <see cref="InverseLerp"/>, with a soft start and end.</summary>
    public static float SmoothStep(float from, float to, float value)
    {
        float part = InverseLerp(from, to, value);
        return part * part * (3 - 2 * part);
    }

    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.CopySign(1, to - from) * step;

    /// <summary>1 for zero and above, -1 below.</summary>
    public static float Sign(float value) => value < 0 ? -1 : 1;

    /// <summary>Wraps a value, negative ones too, into the range from 0 to the length.</summary>
    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 to the length and back.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    /// <summary>Wraps an angle into (-180, 180].</summary>
    public static float WrapAngle(float degrees)
    {
        degrees %= 360;
        return degrees > 180 ? degrees - 360 : degrees <= -180 ? degrees + 360 : degrees;
    }

    /// <summary>The shortest turn from one angle to another.</summary>
    public static float DeltaAngle(float from, float to) => WrapAngle(to - from);
}
