namespace MorvelLib.SharedLogic.Modules;

/// <summary>Recognises times that were saved while the clock was far ahead.</summary>
internal static class ClockExtensions
{
    /// <summary>No clock that shows an earlier date is right: it is behind, and the saved times may be correct.</summary>
    private static readonly DateTime EarliestDate = new(2026, 1, 1);

    /// <summary>A clock that is put right by less than this ends no wait early.</summary>
    private static readonly TimeSpan Tolerance = TimeSpan.FromDays(1);

    public static bool IsPossible(this DateTime now) => now >= EarliestDate;

    /// <param name="longestWait">How far ahead the time may be. Zero for something that has already happened.</param>
    public static bool IsTooEarlyFor(this DateTime now, long ticks, TimeSpan longestWait = default) =>
        now.IsPossible() && ticks > (now + longestWait + Tolerance).Ticks;

    /// <summary>Returns the end of a wait, or now if it is further ahead than the longest wait can be.</summary>
    public static long EndOfWait(this DateTime now, long endTicks, TimeSpan longestWait) =>
        now.IsTooEarlyFor(endTicks, longestWait) ? now.Ticks : endTicks;
}
