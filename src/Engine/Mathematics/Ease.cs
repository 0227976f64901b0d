namespace Brakmoor.Engine.Mathematics;

/// <summary>Easing functions; t runs from 0 to 1.</summary>
public static class Ease
{
    public static float In(float t) => t * t * t;

    public static float Out(float t) => 1 - In(1 - t);

    public static float InOut(float t) => t * t * (3 - 2 * t);

    /// <summary>Overshoots slightly and settles.</summary>
    public static float Pop(float t) => 1 + 2.4f * In(t - 1) + 1.4f * (t - 1) * (t - 1);
}
