namespace Tools.BehaviourTree;

/// <summary>A behaviour tree node. A running task is resumed on its next tick; a finished one restarts.</summary>
public abstract class Task
{
    private bool _isInitialized;

    public BehaviourTree BehaviourTree
    {
        get => field ?? throw new InvalidOperationException($"{GetType().Name} is not in a tree yet.");
        private protected set;
    }

    public Task? Parent { get; private set; }
    public TaskStatus Status { get; private set; }
    public List<Task> Children { get; } = [];

    protected Clock Clock => BehaviourTree.Executor.World.Clock;

    /// <summary>Runs one tick.</summary>
    public TaskStatus UpdateTask()
    {
        if (!_isInitialized)
        {
            Init();
            _isInitialized = true;
        }

        if (Status != TaskStatus.Running)
            Begin();

        Status = Run();
        Parent?.OnChildRan(this);
        return Status;
    }

    /// <summary>This task must be in a tree already.</summary>
    public T AddChild<T>(T child) where T : Task
    {
        child.BehaviourTree = BehaviourTree;
        child.Parent = this;
        Children.Add(child);
        BehaviourTree.RegisterTask(child);
        OnChildAdded(child);
        return child;
    }

    public T AddChild<T>() where T : Task, new() => AddChild(new T());

    public T? Cast<T>() where T : Task => this as T;

    protected static TaskStatus SuccessIf(bool condition) => condition ? TaskStatus.Success : TaskStatus.Failure;

    /// <summary>Called once, on the first tick.</summary>
    protected virtual void Init() { }

    /// <summary>Called on every tick that does not resume a running task.</summary>
    protected virtual void Begin() { }

    protected abstract TaskStatus Run();

    protected virtual void OnChildRunning(Task child) { }

    protected virtual void OnChildSuccess(Task child) { }

    protected virtual void OnChildFailure(Task child) { }

    protected virtual void OnChildAdded(Task child) { }

    private void OnChildRan(Task child)
    {
        if (child.Status == TaskStatus.Running)
            OnChildRunning(child);
        else if (child.Status == TaskStatus.Success)
            OnChildSuccess(child);
        else if (child.Status == TaskStatus.Failure)
            OnChildFailure(child);
    }
}
