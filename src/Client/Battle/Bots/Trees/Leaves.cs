namespace Tools.BehaviourTree;

/// <summary>Runs for a given amount of game time, however rarely it is ticked.</summary>
public sealed class WaitTask : Task
{
    private double _endTime;

    public float Delay { get; set; }

    protected override void Begin() => _endTime = Clock.Now + Delay;

    protected override TaskStatus Run() => Clock.Now < _endTime ? TaskStatus.Running : TaskStatus.Success;
}

/// <summary>Runs until a condition holds.</summary>
public sealed class WaitUntilTask : Task
{
    public Func<bool>? Condition { get; set; }

    protected override TaskStatus Run()
    {
        if (Condition == null)
            return TaskStatus.Failure;

        return Condition() ? TaskStatus.Success : TaskStatus.Running;
    }
}
