using GameServerProtocol.Sources.Logger;

namespace GameServerCommon.Timer;

/// <summary>Wraps the host's timers for one room: all stop with the room, and a callback's exception never reaches the host.</summary>
internal sealed class RoomTimerProvider(ITimerProvider host, ILogger logger) : ITimerProvider, IDisposable
{
    private readonly HashSet<RoomTimer> _running = [];
    private bool _disposed;

    public object CreateTimer(Action callback, int intervalMs, int dueTimeMs) =>
        Start(new RoomTimer(this, callback, repeats: true), tick => host.CreateTimer(tick, intervalMs, dueTimeMs));

    public object ScheduledAction(Action callback, int dueTimeMs) =>
        Start(new RoomTimer(this, callback, repeats: false), tick => host.ScheduledAction(tick, dueTimeMs));

    public void StopTimer(ref object? timer)
    {
        if (timer is RoomTimer roomTimer)
            Stop(roomTimer);

        timer = null;
    }

    public void Dispose()
    {
        _disposed = true;
        foreach (var timer in _running.ToArray())
            Stop(timer);
    }

    private RoomTimer Start(RoomTimer timer, Func<Action, object> startOnHost)
    {
        if (_disposed)
            return timer;

        _running.Add(timer);
        timer.HostHandle = startOnHost(timer.Tick);

        // A host may call back before it returns the handle, and that call may have ended the timer or the room.
        if (!_running.Contains(timer))
            Stop(timer);

        return timer;
    }

    private void Stop(RoomTimer timer)
    {
        _running.Remove(timer);
        timer.Release();
        if (timer.HostHandle is not null)
            host.StopTimer(ref timer.HostHandle);
    }

    private void Run(RoomTimer timer, Action callback)
    {
        if (!timer.Repeats)
            Stop(timer);

        try
        {
            callback();
        }
        catch (Exception exception)
        {
            logger.LogError($"a timer of the room failed: {exception}");
        }
    }

    private sealed class RoomTimer(RoomTimerProvider owner, Action callback, bool repeats)
    {
        public object? HostHandle;

        // Dropped when the timer stops: a tick that the host had already queued does nothing and keeps nothing alive.
        private (RoomTimerProvider Owner, Action Callback)? _target = (owner, callback);

        public bool Repeats => repeats;

        public void Tick() => _target?.Owner.Run(this, _target.Value.Callback);

        public void Release() => _target = null;
    }
}
