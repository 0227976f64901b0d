/*
 * Simulates time in whole milliseconds for code that takes either a TimeProvider or an
 * ITimerProvider. Both kinds of timer go into one queue, and nothing fires until Advance is
 * called. Advance moves the clock from one due moment to the next and runs the callbacks on the
 * caller's thread.
 */
using GameServerCommon.Timer;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Testing.Room;

/// <summary>A clock and its timers, moved by hand. Timers that are due at the same moment run in the order of their start.</summary>
public sealed class ManualTime(int firstTickCount = 0) : TimeProvider, ITimerProvider
{
    private static readonly DateTimeOffset Start = new(2026, 3, 10, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Ordered by due time, then by starting number, which settles ties.
    /// </summary>
    private readonly PriorityQueue<Entry, (long DueAt, long Number)> _queue = new();
    private long _started;

    public long ElapsedMs { get; private set; }

    public int Now => this.GetTickCount();

    /// <summary>
    /// Stopped timers stay queued until they come due, so they have to be left out of the count.
    /// </summary>
    public int RunningTimers => _queue.UnorderedItems.Count(item => !item.Element.Stopped);

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => firstTickCount + ElapsedMs;

    /// <summary>How far the wall clock has been moved, which must change no duration.</summary>
    public TimeSpan WallClockShift { get; set; }

    public override DateTimeOffset GetUtcNow() => Start.AddMilliseconds(ElapsedMs) + WallClockShift;

    /// <summary>
    /// Without a positive due time, the first call comes after one interval. An interval of 100
    /// with due time 30 fires at 30, 130 and 230; with due time 0, at 100 and 200.
    /// </summary>
    public object CreateTimer(Action callback, int intervalMs, int dueTimeMs) =>
        Add(callback, dueTimeMs > 0 ? dueTimeMs : intervalMs, intervalMs);

    public object ScheduledAction(Action callback, int dueTimeMs) => Add(callback, dueTimeMs, intervalMs: null);

    public void StopTimer(ref object? timer)
    {
        (timer as Entry)?.Stopped = true;
        timer = null;
    }

    /// <summary>
    /// Advancing by 0 still runs whatever is due now.
    /// </summary>
    public void Advance(int milliseconds)
    {
        long end = ElapsedMs + milliseconds;
        while (_queue.TryPeek(out var entry, out var place) && place.DueAt <= end)
        {
            _queue.Dequeue();
            // The callback sees its own due time as the present. Timers it starts also run in this
            // call if they fall due by the end.
            ElapsedMs = place.DueAt;
            if (entry.Stopped)
                continue;

            // Queued again before the callback runs, so that the callback can stop its own timer.
            // The number is kept, and with it the place among ties.
            if (entry.IntervalMs is { } interval)
                _queue.Enqueue(entry, (ElapsedMs + interval, place.Number));

            entry.Callback();
        }

        ElapsedMs = end;
    }

    private Entry Add(Action callback, int firstInMs, int? intervalMs)
    {
        var entry = new Entry(callback, intervalMs);
        _queue.Enqueue(entry, (ElapsedMs + firstInMs, _started++));
        return entry;
    }

    private sealed record Entry(Action Callback, int? IntervalMs)
    {
        public bool Stopped { get; set; }
    }
}
