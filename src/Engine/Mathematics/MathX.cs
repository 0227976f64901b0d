namespace Brakmoor.Engine.Mathematics;

/// <summary>Arithmetic on single numbers. Angles are degrees.</summary>
public static class MathX
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    /// <summary>Not-a-number becomes the lower bound.</summary>
    public static float Clamp(float value, float min, float max) => value >= min ? (value > max ? max : value) : min;

    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Stays between its ends, which <see cref="float.Lerp"/> does not.</summary>
    public static float Lerp(float from, float to, float part) => from + (to - from) * Clamp01(part);

    /// <summary>How far a value is on the way between two others, 0 to 1; 0 when they are the same.</summary>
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

    /// <summary>Equal but for rounding.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) <= MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>Brings a value into 0 up to the length, also from below.</summary>
    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 to the length and back.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    /// <summary>Brings an angle into (-180, 180].</summary>
    public static float WrapAngle(float degrees)
    {
        degrees %= 360;
        return degrees > 180 ? degrees - 360 : degrees <= -180 ? degrees + 360 : degrees;
    }

    /// <summary>The shortest turn from one angle to another.</summary>
    public static float DeltaAngle(float from, float to) => WrapAngle(to - from);

    public static float LerpAngle(float from, float to, float part) => from + DeltaAngle(from, to) * Clamp01(part);

    public static float MoveTowardsAngle(float from, float to, float step) => MoveTowards(from, from + DeltaAngle(from, to), step);

    /// <summary>Follows a target as a critically damped spring does, alike at all frame rates.</summary>
    /// <param name="smoothTime">Roughly the seconds that it lags behind.</param>
    public static float SmoothDamp(float from, float to, ref float velocity, float smoothTime, float seconds)
    {
        float stiffness = 2 / MathF.Max(smoothTime, 1e-4f), left = MathF.Exp(-stiffness * seconds);
        float pull = (velocity + stiffness * (from - to)) * seconds;
        velocity = (velocity - stiffness * pull) * left;
        return to + (from - to + pull) * left;
    }
}
