namespace GameServerCommon.ScheduledActions;

/// <summary>Runs actions at a time of the room's clock. A predictive one waits one more check, as the clients act ahead of it.</summary>
public interface IScheduledActionsProvider : IDisposable
{
    IScheduledAction ScheduleDelayedAction(Action? action, int delayMs, bool predictive);

    IScheduledAction ScheduleTimestampAction(Action? action, int timestamp, bool predictive);

    /// <summary>Returns whether the action was still pending.</summary>
    bool CancelScheduledAction(IScheduledAction action);
}
