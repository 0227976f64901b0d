using GameServerCommon.Timer;

namespace Brakmoor.Services.Rooms;

/// <summary>The timers of all rooms. They call back inside <see cref="RunDue"/>, and skip intervals that they have missed.</summary>
internal sealed class RoomTimers(TimeProvider clock) : ITimerProvider
{
    private readonly PriorityQueue<Entry, (long DueAt, long Number)> _queue = new();
    private readonly long _origin = clock.GetTimestamp();
    private long _started;

    private long NowMs => (long)clock.GetElapsedTime(_origin).TotalMilliseconds;

    public object CreateTimer(Action callback, int intervalMs, int dueTimeMs) =>
        Add(new Entry(Math.Max(intervalMs, 1)) { Callback = callback }, dueTimeMs > 0 ? dueTimeMs : intervalMs);

    public object ScheduledAction(Action callback, int dueTimeMs) => Add(new Entry(intervalMs: null) { Callback = callback }, dueTimeMs);

    public void StopTimer(ref object? timer)
    {
        (timer as Entry)?.Callback = null;
        timer = null;
    }

    public void RunDue()
    {
        long now = NowMs;
        while (_queue.TryPeek(out var entry, out var order) && order.DueAt <= now)
        {
            _queue.Dequeue();
            if (entry.Callback is not { } callback)
                continue;

            if (entry.IntervalMs is { } interval)
                _queue.Enqueue(entry, (order.DueAt + interval > now ? order.DueAt + interval : now + interval, order.Number));
            callback();
        }
    }

    private Entry Add(Entry entry, int firstInMs)
    {
        _queue.Enqueue(entry, (NowMs + firstInMs, _started++));
        return entry;
    }

    private sealed class Entry(int? intervalMs)
    {
        public int? IntervalMs => intervalMs;

        /// <summary>Null once the timer is stopped.</summary>
        public Action? Callback { get; set; }
    }
}
