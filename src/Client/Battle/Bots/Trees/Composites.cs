namespace Tools.BehaviourTree;

/// <summary>Takes the first child that does not fail. It asks from the top at every tick, so an earlier one cuts a later one off.</summary>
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

/// <summary>Runs its children one after the other until one fails, and goes on with a running one at the next tick.</summary>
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

/// <summary>Ticks all its children, whatever becomes of them, and never finishes.</summary>
public sealed class ParallelTask : Task
{
    protected override TaskStatus Run()
    {
        foreach (var child in Children)
            child.UpdateTask();
        return TaskStatus.Running;
    }
}
