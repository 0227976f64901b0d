/*
 * Carries an action with its time and predictive flag, unchanged after construction; with a null
 * action, Invoke does nothing.
 */
namespace GameServerCommon.ScheduledActions;

/// <summary>A callback and its time.</summary>
public sealed class ScheduledAction(Action? action, int executeTimestamp, bool predictive) : IScheduledAction
{
    public int ExecuteTimestamp => executeTimestamp;

    public bool Predictive => predictive;

    public void Invoke() => action?.Invoke();

    public override string ToString() => $"scheduled action, no args, execute timestamp {ExecuteTimestamp}";
}
