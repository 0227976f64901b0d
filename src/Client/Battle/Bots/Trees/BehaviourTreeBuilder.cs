namespace Tools.BehaviourTree;

/// <summary>Builds one kind of behaviour tree.</summary>
public abstract class BehaviourTreeBuilder
{
    public abstract BehaviourTree Build();
}

/// <summary>Builders are stateless, so each kind has one shared instance.</summary>
public abstract class BehaviourTreeBuilder<T> : BehaviourTreeBuilder where T : BehaviourTreeBuilder<T>, new()
{
    public static T Instance { get; } = new();
}
