namespace Tools.BehaviourTree;

/// <summary>How a task's last run went.</summary>
public enum TaskStatus
{
    /// <summary>It has not run yet.</summary>
    Idle = 0,

    Running = 1,
    Success = 2,
    Failure = 3,
}
