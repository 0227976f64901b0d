namespace Tools.BehaviourTree;

/// <summary>Holds the root task and the state shared by all tasks below it.</summary>
public sealed class BehaviourTree : Task
{
    private double _lastTickTime;

    public BehaviourTree() => BehaviourTree = this;

    /// <summary>Every task below the tree, in the order in which they were added.</summary>
    public List<Task> Tasks { get; } = [];

    public Blackboard Blackboard { get; internal set; } = new();

    public BehaviourTreeExecutor Executor
    {
        get => field ?? throw new InvalidOperationException("The tree has no executor yet.");
        internal set;
    }

    /// <summary>Game time between the last two ticks, in seconds.</summary>
    public float DeltaTime { get; private set; }

    public void RegisterTask(Task task) => Tasks.Add(task);

    protected override TaskStatus Run()
    {
        DeltaTime = (float)(Clock.Now - _lastTickTime);
        _lastTickTime = Clock.Now;
        return Children[0].UpdateTask();
    }
}
