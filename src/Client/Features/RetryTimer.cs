using GameServerCommon.Timer;

namespace Brakmoor.Client.Features;

/// <summary>Repeats a failed attempt after a delay that doubles each time, up to a limit.</summary>
internal sealed class RetryTimer(ITimerProvider timers, int firstDelaySec, int maxDelaySec, Action attempt)
{
    private object? _timer;
    private int _failures;

    public bool IsScheduled => _timer != null;

    /// <summary>The delay of the next retry.</summary>
    public int DelaySec => Math.Min(firstDelaySec << _failures, maxDelaySec);

    /// <summary>Does nothing while a retry is scheduled.</summary>
    public void Schedule()
    {
        if (IsScheduled)
            return;

        _timer = timers.ScheduledAction(Retry, DelaySec * 1000);
        if (DelaySec < maxDelaySec)
            _failures++;
    }

    public void ResetDelay() => _failures = 0;

    public void Cancel() => timers.StopTimer(ref _timer);

    private void Retry()
    {
        _timer = null;
        attempt();
    }
}
