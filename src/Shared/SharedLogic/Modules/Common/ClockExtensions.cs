namespace MorvelLib.SharedLogic.Modules;

/// <summary>Compares saved times with a clock that may be wrong, or may have been wrong when they were saved.</summary>
internal static class ClockExtensions
{
    /// <summary>No clock that shows an earlier date is right: it is behind, and the saved times may be correct.</summary>
    private static readonly DateTime EarliestDate = new(2026, 1, 1);

    /// <summary>A clock that shows the time of another zone is wrong by less. Putting it right ends nothing early.</summary>
    private static readonly TimeSpan Tolerance = TimeSpan.FromHours(14);

    public static bool IsPossible(this DateTime now) => now >= EarliestDate;

    /// <param name="longestWait">How far ahead the time may be. Zero for something that has already happened.</param>
    public static bool IsTooEarlyFor(this DateTime now, long ticks, TimeSpan longestWait = default) =>
        now.IsPossible() && ticks > (now + longestWait + Tolerance).Ticks;

    /// <summary>Whether now is in the period of this length that ends then, and neither after nor before it.</summary>
    public static bool IsWithin(this DateTime now, long endTicks, TimeSpan length) =>
        now.Ticks < endTicks && !now.IsTooEarlyFor(endTicks, length);

    /// <summary>Returns the end of a wait: at most the longest wait from now, and now if it was impossibly far ahead.</summary>
    public static long EndOfWait(this DateTime now, long endTicks, TimeSpan longestWait) =>
        now.IsTooEarlyFor(endTicks, longestWait) ? now.Ticks : Math.Min(endTicks, (now + longestWait).Ticks);
}
