using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Cameras;
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>A bot whose destination and target are set by a tutorial script.</summary>
public sealed class TutorialBotAIController : VehicleAIController
{
    /// <summary>The tasks whose per-frame updates were stopped when the bot was last disabled.</summary>
    public IReadOnlyList<VehicleTask> TasksThatWereUpdated { get; private set; } = [];

    /// <summary>A disabled bot keeps its current throttle and rudder.</summary>
    public void Enable(bool enable)
    {
        if (!enable)
        {
            // Disabling twice must not lose the list of tasks to resume.
            if (StopThinking() is { Count: > 0 } stopped)
                TasksThatWereUpdated = stopped;
            return;
        }

        _AIService.Register(this);
        foreach (var task in TasksThatWereUpdated)
            task.UpdatedTask = true;
    }

    public void SetTargetMovePoint(Transform? transform) =>
        BehaviourTree.Blackboard.Get<BlackboardTransformDestinationData>().Target = transform;

    public void SetAttackTarget(IFocusable? target)
    {
        if (ReferenceEquals(target, VehicleController))
            return;

        var attack = BehaviourTree.Blackboard.Get<BlackboardAttackTargetData>();
        attack.Vehicle = target;
        attack.TargetAimPoint = target?.FocusPosition;
        (VehicleController.FocusController?.FocusProcessor as TutorialBotFocusProcessor)?.SetTarget(target);
    }

    protected override void Initialize()
    {
        base.Initialize();
        VehicleController.FocusController?.SetProcessorType<TutorialBotFocusProcessor>();
    }

    protected override BehaviourTree BuildBehaviourTree() => TutorialVehicleBTBuilder.Instance.Build();

    protected override Blackboard BuildBlackboard()
    {
        var blackboard = new Blackboard();
        blackboard.Set(new BlackboardMovementParamsData
        {
            SeparationEnabled = true,
            SeparationRadius = 10,
            SeparationSteerIntensity = 0.3f,
        });
        return blackboard;
    }
}
