namespace QVUtils.Sources.Extensions;

/// <summary>Readings of the 32-bit millisecond counter, which wraps every 49.7 days. Never compare two of them directly.</summary>
public static class TimestampExtensions
{
    /// <summary>The counter as this clock reads it now.</summary>
    public static int GetTickCount(this TimeProvider time) =>
        unchecked((int)((Int128)time.GetTimestamp() * 1000 / time.TimestampFrequency));

    /// <summary>Negative when this reading is the earlier one.</summary>
    public static int MillisecondsSince(this int reading, int other) => unchecked(reading - other);

    /// <inheritdoc cref="MillisecondsSince"/>
    public static float SecondsSince(this int reading, int other) => reading.MillisecondsSince(other) / 1000f;

    public static bool IsAfter(this int reading, int other) => reading.MillisecondsSince(other) > 0;

    public static bool HasReached(this int reading, int deadline) => reading.MillisecondsSince(deadline) >= 0;

    /// <summary>The distance between two readings in either order. Forward over the wrap it is one millisecond short.</summary>
    public static int TimeStampsAbsIncrement(this int last, int next)
    {
        if (last > 0 && next < 0)
        {
            long overTheWrap = ((long)int.MaxValue - last) + ((long)next - int.MinValue);
            if (overTheWrap <= int.MaxValue)
                return (int)overTheWrap;
        }

        return (int)Math.Min(Math.Abs((long)next.MillisecondsSince(last)), int.MaxValue);
    }
}
