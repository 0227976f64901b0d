using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Sits on a bot's vehicle and drives it by a behaviour tree.</summary>
public abstract class VehicleAIController : BehaviourTreeExecutor
{
    [Dependency] protected readonly AIService _AIService = null!;

    public VehicleController VehicleController => field ??= SceneObject.Need<VehicleController>();
    public VehicleMovementController VehicleMovementController => field ??= SceneObject.Need<VehicleMovementController>();

    protected override void Initialize()
    {
        ContainerHolder.Container.BuildUp(GetType(), this);
        _AIService.Register(this);
    }

    protected override void OnDestroyed() => StopThinking();

    /// <summary>Ends the ticks and the work of every frame; answers the tasks that had such work.</summary>
    protected List<VehicleTask> StopThinking()
    {
        _AIService.Unregister(this);
        List<VehicleTask> updated = [.. BehaviourTree.Tasks.OfType<VehicleTask>().Where(task => task.UpdatedTask)];
        foreach (var task in updated)
            task.UpdatedTask = false;
        return updated;
    }
}
