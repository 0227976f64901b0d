namespace Tools.BehaviourTree;

/// <summary>Knows one shape of tree.</summary>
public abstract class BehaviourTreeBuilder
{
    public abstract BehaviourTree Build();
}

/// <summary>A builder holds no state, so one of each kind serves all.</summary>
public abstract class BehaviourTreeBuilder<T> : BehaviourTreeBuilder where T : BehaviourTreeBuilder<T>, new()
{
    public static T Instance { get; } = new();
}
