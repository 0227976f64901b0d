/*
 * Runs each timer as a routine on the engine event provider, so callbacks arrive within frames.
 * Both creating methods start the same sequence of steps, which compares tick counts once a frame,
 * and return the routine as an opaque object. StopTimer takes that object back by reference, stops
 * it and clears the caller's variable.
 */
using System.Collections;
using GameServerCommon.Timer;

namespace Brakmoor.Client.Core;

/// <summary>Timers that call back inside a frame. They use the machine's clock and do not catch up on missed intervals.</summary>
public sealed class RoutineTimerProvider : ITimerProvider
{
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    /// <summary>The first interval begins when the due time has passed.</summary>
    public object CreateTimer(Action? callback, int intervalMs, int dueTimeMs) => Start(Run(callback, intervalMs, dueTimeMs, repeat: true));

    /// <summary>
    /// The delay is passed as the interval and the due time is zero, so the single callback comes
    /// after one wait.
    /// </summary>
    public object ScheduledAction(Action? callback, int dueTimeMs) => Start(Run(callback, dueTimeMs, dueTimeMs: 0, repeat: false));

    public void StopTimer(ref object? timer)
    {
        if (timer == null)
            return;

        if (timer is not Routine routine)
            throw new ArgumentException("The timer does not belong to this provider.", nameof(timer));

        routine.Stop();
        timer = null;
    }

    private Routine Start(IEnumerator steps) =>
        _EngineEventProvider.StartRoutine(steps) ?? throw new InvalidOperationException("No timer can start: the application has ended.");

    private IEnumerator Run(Action? callback, int intervalMs, int dueTimeMs, bool repeat)
    {
        for (int start = _TimeProvider.GetTickCount(); MillisecondsSince(start) < dueTimeMs;)
            yield return null;

        do
        {
            // The start is read anew for each interval: at 16 ms a frame, an interval of 100 ms
            // fires after 112 ms, then every 128 ms.
            for (int start = _TimeProvider.GetTickCount(); MillisecondsSince(start) < intervalMs;)
                yield return null;

            callback?.Invoke();
            // Without this pause, a repeating timer with an interval of zero would never leave the
            // frame.
            yield return null;
        }
        while (repeat);
    }

    private int MillisecondsSince(int start) => _TimeProvider.GetTickCount().MillisecondsSince(start);
}
