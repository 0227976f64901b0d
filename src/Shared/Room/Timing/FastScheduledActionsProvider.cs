/*
 * Keeps pending actions in a list and lets one repeating timer look through it. Each check first
 * moves the due actions to a second list and then runs them, so an action may schedule, cancel or
 * dispose while others are running. The timer starts with the first action and stops at the first
 * check that finds none pending.
 */
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Logger;

namespace GameServerCommon.ScheduledActions;

/// <summary>Checks the pending actions ten times a second, with a timer that runs only while there are any.</summary>
public sealed class FastScheduledActionsProvider : IScheduledActionsProvider
{
    public const int ScheduledActionsCheckRateMs = 100;

    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly ILogger _Logger = null!;

    private readonly List<IScheduledAction> _ScheduledActions = [];
    private readonly List<IScheduledAction?> _due = [];
    private object? _ScheduledActionsTimer;

    /// <summary>
    /// The sum may wrap past the largest int: 2147483000 plus 1000 gives -2147483296.
    /// </summary>
    public IScheduledAction ScheduleDelayedAction(Action? action, int delayMs, bool predictive) =>
        ScheduleTimestampAction(action, unchecked(_TimeProvider.GetTickCount() + delayMs), predictive);

    public IScheduledAction ScheduleTimestampAction(Action? action, int timestamp, bool predictive)
    {
        var scheduled = new ScheduledAction(action, timestamp, predictive);
        _ScheduledActions.Add(scheduled);
        _ScheduledActionsTimer ??= _TimerProvider.CreateTimer(Check, ScheduledActionsCheckRateMs, 0);
        return scheduled;
    }

    public bool CancelScheduledAction(IScheduledAction action)
    {
        // During a check, a due action has already left the pending list. Its slot is emptied, not
        // removed, so the running loop keeps its place. An action that is running or done is in
        // neither list and gives false.
        int place = _due.IndexOf(action);
        if (place < 0)
            return _ScheduledActions.Remove(action);

        _due[place] = null;
        return true;
    }

    public void Dispose()
    {
        _TimerProvider.StopTimer(ref _ScheduledActionsTimer);
        _ScheduledActions.Clear();
        _due.Clear();
    }

    private void Check()
    {
        if (_ScheduledActions.Count == 0)
        {
            _TimerProvider.StopTimer(ref _ScheduledActionsTimer);
            return;
        }

        CollectDue(_TimeProvider.GetTickCount());
        // Count is read anew each time, so a Dispose from within an action ends the loop. Newly
        // scheduled actions wait for a later check.
        for (int place = 0; place < _due.Count; place++)
        {
            var action = _due[place];
            _due[place] = null;
            Run(action);
        }

        _due.Clear();
    }

    private void CollectDue(int now)
    {
        int kept = 0;
        for (int index = 0; index < _ScheduledActions.Count; index++)
        {
            var action = _ScheduledActions[index];
            // A predictive action for 1000 is due from 1100, any other from 1000.
            if (now.HasReached(unchecked(action.ExecuteTimestamp + (action.Predictive ? ScheduledActionsCheckRateMs : 0))))
                _due.Add(action);
            else
                _ScheduledActions[kept++] = action;
        }

        _ScheduledActions.RemoveRange(kept, _ScheduledActions.Count - kept);
    }

    private void Run(IScheduledAction? action)
    {
        // A failing action must not keep the rest of the due list from running. A cancelled one
        // arrives as null and is skipped.
        try
        {
            action?.Invoke();
        }
        catch (Exception exception)
        {
            _Logger.LogError($"{action} failed: {exception}");
        }
    }
}
