namespace Tools.BehaviourTree;

/// <summary>Builds a behaviour tree on creation and ticks it on request.</summary>
public abstract class BehaviourTreeExecutor : Component
{
    public BehaviourTree BehaviourTree { get; private set; } = new();

    public virtual void UpdateBT() => BehaviourTree.UpdateTask();

    /// <summary>The new tree starts with a fresh blackboard.</summary>
    public void SetBehaviour(BehaviourTree newTree)
    {
        BehaviourTree = newTree;
        newTree.Blackboard = BuildBlackboard();
        newTree.Executor = this;
    }

    protected override void OnCreated()
    {
        Initialize();
        SetBehaviour(BuildBehaviourTree());
    }

    protected abstract void Initialize();

    protected abstract BehaviourTree BuildBehaviourTree();

    protected abstract Blackboard BuildBlackboard();
}
