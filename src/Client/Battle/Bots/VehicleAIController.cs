/*
 * Ties a bot's tree to the AI service: the bot registers on creation, and stopping it unregisters
 * it and switches off its tasks' frame updates.
 */
using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Drives a bot's vehicle with a behaviour tree.</summary>
public abstract class VehicleAIController : BehaviourTreeExecutor
{
    [Dependency] protected readonly AIService _AIService = null!;

    public VehicleController VehicleController => field ??= SceneObject.Require<VehicleController>();
    public VehicleMovementController VehicleMovementController => field ??= SceneObject.Require<VehicleMovementController>();

    protected override void Initialize()
    {
        // Must come first, because _AIService is null until injection.
        this.Inject();
        _AIService.Register(this);
    }

    protected override void OnDestroyed() => StopThinking();

    /// <summary>Stops ticks and per-frame updates. Returns the tasks that had per-frame updates.</summary>
    protected List<VehicleTask> StopThinking()
    {
        _AIService.Unregister(this);
        // Collected into a list before the flags are cleared; filtering afterwards would find
        // nothing to return, and the caller could not resume these tasks.
        List<VehicleTask> updated = [.. BehaviourTree.Tasks.OfType<VehicleTask>().Where(task => task.UpdatedTask)];
        foreach (var task in updated)
            task.UpdatedTask = false;
        return updated;
    }
}
