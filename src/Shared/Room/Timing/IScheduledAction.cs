namespace GameServerCommon.ScheduledActions;

/// <summary>Something to do at a time of the room's clock.</summary>
public interface IScheduledAction
{
    int ExecuteTimestamp { get; }

    bool Predictive { get; }

    void Invoke();
}
