namespace Tools.BehaviourTree;

/// <summary>Logs a message when its branch is reached.</summary>
public sealed class LogTask : Task
{
    public object? Message { get; set; }

    protected override TaskStatus Run()
    {
        EngineLog.Info($"{Message}");
        return TaskStatus.Success;
    }
}
