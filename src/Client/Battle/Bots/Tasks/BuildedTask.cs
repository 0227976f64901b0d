using Tools.BehaviourTree;
using Task = Tools.BehaviourTree.Task;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>A task whose dependencies are injected on its first tick.</summary>
public abstract class BuildedTask : Task
{
    protected Blackboard Blackboard => BehaviourTree.Blackboard;

    protected override void Init() => ContainerHolder.Inject(this);
}
