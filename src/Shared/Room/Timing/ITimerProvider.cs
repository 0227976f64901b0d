namespace GameServerCommon.Timer;

/// <summary>The host's timers. Callbacks run on the host's thread, never concurrently with another call into the same room.</summary>
public interface ITimerProvider
{
    /// <summary>Calls back at every interval, not before the due time has passed, and returns the timer's handle.</summary>
    object CreateTimer(Action callback, int intervalMs, int dueTimeMs);

    /// <summary>Calls back once, after the due time, and returns the timer's handle.</summary>
    object ScheduledAction(Action callback, int dueTimeMs);

    /// <summary>Stops the timer, if there is one, and clears the caller's handle.</summary>
    void StopTimer(ref object? timer);
}
