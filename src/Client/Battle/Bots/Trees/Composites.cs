namespace Tools.BehaviourTree;

/// <summary>Runs the first child that does not fail. Starts from the top every tick, so an earlier child interrupts a later one.</summary>
public sealed class SelectorTask : Task
{
    protected override TaskStatus Run()
    {
        foreach (var child in Children)
        {
            if (child.UpdateTask() != TaskStatus.Failure)
                return child.Status;
        }
        return TaskStatus.Failure;
    }
}

/// <summary>Runs its children in order until one fails, resuming a running child on the next tick.</summary>
public sealed class SequenceTask : Task
{
    private int _current;

    protected override void Begin() => _current = 0;

    protected override TaskStatus Run()
    {
        for (; _current < Children.Count; _current++)
        {
            if (Children[_current].UpdateTask() is var status and not TaskStatus.Success)
                return status;
        }
        return TaskStatus.Success;
    }
}

/// <summary>Ticks all its children regardless of their results, and never finishes.</summary>
public sealed class ParallelTask : Task
{
    protected override TaskStatus Run()
    {
        foreach (var child in Children)
            child.UpdateTask();
        return TaskStatus.Running;
    }
}
