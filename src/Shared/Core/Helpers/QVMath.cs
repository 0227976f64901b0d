namespace QVUtils.Sources.Extensions;

/// <summary>Clamps that accept bounds in the wrong order: the lower bound is tested first.</summary>
public static class QVMath
{
    public static int Clamp(int value, int min, int max) => value < min ? min : Math.Min(value, max);

    public static float Clamp(float value, float min, float max)
    {
        if (value < min)
            return min;

        return value > max ? max : value;
    }
}
