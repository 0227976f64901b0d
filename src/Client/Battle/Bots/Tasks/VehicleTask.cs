/*
 * Gives bot tasks short access to their vehicle, world and blackboard records, and an optional
 * frame callback. The accessors go through the tree's executor, so they work only once the tree
 * has been handed to a VehicleAIController.
 */
using Brakmoor.Client.Battle.Vehicles;
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>A task that controls a bot's vehicle. It can also do per-frame work between ticks.</summary>
public abstract class VehicleTask : BuildedTask
{
    private EngineEventProvider? _events;

    /// <summary>Whether <see cref="Update"/> is called every frame while the task is running.</summary>
    public bool UpdatedTask
    {
        get;
        set
        {
            // Keeps the subscription single: without this check, setting true twice would run
            // Update twice per frame.
            if (field == value)
                return;

            field = value;
            // Looked up on the first change, so a task without frame updates never needs the
            // provider.
            _events ??= ContainerHolder.Container.Require<EngineEventProvider>();
            if (value)
                _events.OnUpdate += OnFrame;
            else
                _events.OnUpdate -= OnFrame;
        }
    }

    protected VehicleAIController VehicleAIController => (VehicleAIController)BehaviourTree.Executor;
    protected VehicleController VehicleController => VehicleAIController.VehicleController;
    protected VehicleMovementController VehicleMovementController => VehicleAIController.VehicleMovementController;
    protected World World => VehicleAIController.World;
    protected BlackboardAttackTargetData Attack => Blackboard.Get<BlackboardAttackTargetData>();
    protected BlackboardTargetPointData Destination => Blackboard.Get<BlackboardTargetPointData>();

    protected virtual void Update() { }

    private void OnFrame()
    {
        // Status is the result of the last tick, so frames between two ticks keep updating a task
        // that returned Running.
        if (Status == TaskStatus.Running && VehicleController.Alive)
            Update();
    }
}
