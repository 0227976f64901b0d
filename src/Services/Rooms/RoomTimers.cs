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
        Add(new Entry(callback, Math.Max(intervalMs, 1)), dueTimeMs > 0 ? dueTimeMs : intervalMs);

    public object ScheduledAction(Action callback, int dueTimeMs) => Add(new Entry(callback, intervalMs: null), dueTimeMs);

    public void StopTimer(ref object? timer)
    {
        if (timer is Entry entry)
            _queue.Remove(entry, out _, out _);
        timer = null;
    }

    public void RunDue()
    {
        long now = NowMs;
        while (_queue.TryPeek(out var entry, out var order) && order.DueAt <= now)
        {
            _queue.Dequeue();
            if (entry.IntervalMs is { } interval)
                _queue.Enqueue(entry, (order.DueAt + interval > now ? order.DueAt + interval : now + interval, order.Number));
            entry.Callback();
        }
    }

    private Entry Add(Entry entry, int firstInMs)
    {
        _queue.Enqueue(entry, (NowMs + firstInMs, _started++));
        return entry;
    }

    private sealed class Entry(Action callback, int? intervalMs)
    {
        public Action Callback => callback;
        public int? IntervalMs => intervalMs;
    }
}
