/*
 * Collects stateless float, int and decimal helpers, the larger ones built from the smaller:
 * interpolation rests on Clamp, angles on Repeat. The order of operands and the casts between
 * float and double are part of the result, so a rewrite that is equal on paper can change the last
 * bits or the handling of NaN. Angle helpers count in degrees.
 */
namespace MorvelLib.SharedLogicBase;

/// <summary>Arithmetic of the rules. Which step is single and which double precision is fixed: client and backend must agree.</summary>
public static class MorvelMathf
{
    // PI and Deg2Rad are one bit off the nearest floats; saved results depend on it.
    public const float PI = 3.14159298f;
    public const float Deg2Rad = 0.0174532905f;
    public const float Rad2Deg = 57.2957802f;
    public const float Infinity = float.PositiveInfinity;
    public const float NegativeInfinity = float.NegativeInfinity;

    /// <summary>
    /// The smallest positive float, about 1.4E-45, and not the gap between 1 and its neighbour.
    /// </summary>
    public static readonly float Epsilon = float.Epsilon;

    public static float Sin(float f) => (float)Math.Sin(f);

    public static float Cos(float f) => (float)Math.Cos(f);

    public static float Tan(float f) => (float)Math.Tan(f);

    public static float Asin(float f) => (float)Math.Asin(f);

    public static float Acos(float f) => (float)Math.Acos(f);

    public static float Atan(float f) => (float)Math.Atan(f);

    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);

    public static float Sqrt(float f) => MathF.Sqrt(f);

    /// <summary>
    /// NaN is tested first because Math.Pow returns 1 for a power of 0 or a base of 1, even if the
    /// other argument is NaN.
    /// </summary>
    public static float Pow(float f, float p) => float.IsNaN(f) || float.IsNaN(p) ? float.NaN : (float)Math.Pow(f, p);

    public static float Exp(float power) => (float)Math.Exp(power);

    public static float Log(float f) => (float)Math.Log(f);

    public static float Log(float f, float p) => (float)Math.Log(f, p);

    public static float Log10(float f) => (float)Math.Log10(f);

    public static float Abs(float f) => MathF.Abs(f);

    /// <summary>Returns int.MinValue unchanged instead of throwing.</summary>
    public static int Abs(int value) => value < 0 ? unchecked(-value) : value;

    /// <summary>
    /// Zero counts as positive, so the result is never 0.
    /// </summary>
    public static float Sign(float f) => f >= 0 ? 1 : -1;

    /// <summary>
    /// If either argument is NaN the comparison fails and b is returned, so the order of the
    /// arguments matters.
    /// </summary>
    public static float Min(float a, float b) => a < b ? a : b;

    public static float Max(float a, float b) => a > b ? a : b;

    public static int Min(int a, int b) => a < b ? a : b;

    public static int Max(int a, int b) => a > b ? a : b;

    /// <summary>
    /// Returns 0 for an empty array. As next is passed first, a later NaN is skipped, but a NaN in
    /// first place stays.
    /// </summary>
    public static float Min(params float[] values) => values.DefaultIfEmpty().Aggregate((least, next) => Min(next, least));

    public static float Max(params float[] values) => values.DefaultIfEmpty().Aggregate((most, next) => Max(next, most));

    public static int Min(params int[] values) => values.DefaultIfEmpty().Min();

    public static int Max(params int[] values) => values.DefaultIfEmpty().Max();

    public static float Ceil(float f) => MathF.Ceiling(f);

    public static float Floor(float f) => MathF.Floor(f);

    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static float Round(float f) => MathF.Round(f, MidpointRounding.ToEven);

    public static int CeilToInt(float f) => (int)Ceil(f);

    /// <summary>
    /// Throws an OverflowException if the result does not fit an int.
    /// </summary>
    public static int CeilToInt(decimal d) => (int)Math.Ceiling(d);

    public static int FloorToInt(float f) => (int)Floor(f);

    public static int RoundToInt(float f) => (int)Round(f);

    public static int RoundToInt(decimal d) => (int)Math.Round(d, MidpointRounding.ToEven);

    /// <summary>
    /// The lower bound is tested first and wins if min exceeds max and the value is below it. A NaN
    /// value is returned as it is.
    /// </summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : Min(max, value);

    public static int Clamp(int value, int min, int max) => value < min ? min : Min(max, value);

    public static float Clamp01(float value) => Clamp(value, 0f, 1f);

    public static float Lerp(float from, float to, float t) => (to - from) * Clamp01(t) + from;

    public static float InverseLerp(float from, float to, float value)
    {
        if (from < to)
            return (Clamp(value, from, to) - from) / (to - from);
        // A falling range is measured from its lower end and inverted: from 10 to 0, the value 2.5
        // gives 1 - 0.25 = 0.75.
        if (from > to)
            return (float)(1 - ((double)Clamp(value, to, from) - to) / ((double)from - to));
        return 0;
    }

    public static float SmoothStep(float from, float to, float t)
    {
        double linear = Clamp01(t);
        // Rounded to single precision before the blend in double. For t = 0.25 it is 0.1875 -
        // 0.03125 = 0.15625.
        double eased = (float)(3 * linear * linear - 2 * linear * linear * linear);
        return (float)(to * eased + (1 - eased) * from);
    }

    public static float Gamma(float value, float absmax, float gamma)
    {
        float magnitude = Abs(value);
        // Only magnitudes up to absmax are bent: -1 with absmax 2 and gamma 2 gives 0.5 * 0.5 * 2,
        // so -0.5.
        float bent = magnitude > absmax ? magnitude : Pow(magnitude / absmax, gamma) * absmax;
        return value < 0 ? -bent : bent;
    }

    /// <summary>
    /// The tolerance is a millionth of the larger magnitude; the Epsilon term keeps it above 0, so
    /// that two zeros match.
    /// </summary>
    public static bool Approximately(float a, float b) => Abs(b - a) < Max(0.000001f * Max(Abs(a), Abs(b)), Epsilon * 8);

    /// <summary>
    /// Floor, unlike a remainder, brings negative input into range: -30 with length 360 gives 330.
    /// </summary>
    public static float Repeat(float t, float length) => t - Floor(t / length) * length;

    /// <summary>
    /// For t = 5 and length 3, Repeat gives 5 and the result is 3 - 2 = 1.
    /// </summary>
    public static float PingPong(float t, float length) => length - Abs(Repeat(t, length + length) - length);

    public static float DeltaAngle(float current, float target)
    {
        // From 350 to 10 this is 20; from 10 to 350 it is 340, which becomes -20.
        float turn = Repeat(target - current, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    public static float LerpAngle(float a, float b, float t) => DeltaAngle(a, b) * Clamp01(t) + a;

    public static float MoveTowards(float current, float target, float maxDelta) =>
        Abs(target - current) <= maxDelta ? target : current + Sign(target - current) * maxDelta;

    /// <summary>
    /// The result is not wrapped: from 350 towards 10 it ends at 370.
    /// </summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta) =>
        MoveTowards(current, current + DeltaAngle(current, target), maxDelta);

    internal static long RandomToLong(Random r)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        r.NextBytes(bytes);
        // Clearing the sign bit gives 0 to long.MaxValue; the fixed byte order makes it the same
        // on every platform.
        return System.Buffers.Binary.BinaryPrimitives.ReadInt64LittleEndian(bytes) & long.MaxValue;
    }
}
