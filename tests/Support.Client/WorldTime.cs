namespace Brakmoor.Testing;

/// <summary>A wall clock that advances only with the frames of a world, and when a test skips ahead.</summary>
public sealed class WorldTime(Clock clock) : TimeProvider
{
    public static readonly DateTimeOffset Start = new(2027, 3, 1, 12, 0, 0, TimeSpan.Zero);

    private TimeSpan _skipped, _slept;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    private TimeSpan Passed => TimeSpan.FromSeconds(clock.RealNow) + _skipped;

    /// <summary>Lets time pass without a frame, as while the game is closed or minimised.</summary>
    public void Skip(TimeSpan span) => _skipped += span;

    /// <summary>Lets the machine sleep. On Linux, its monotonic clock stands still meanwhile.</summary>
    public void Sleep(TimeSpan span) => _slept += span;

    public override DateTimeOffset GetUtcNow() => Start + Passed + _slept;

    public override long GetTimestamp() => Passed.Ticks;
}
