using Gameplay.AI.Tasks.Data;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>A bot that drives where a tutorial's script sends it, and shoots at whom the script names.</summary>
public sealed class TutorialBotAIController : VehicleAIController
{
    /// <summary>The tasks whose work of every frame was ended by the last switching off.</summary>
    public IReadOnlyList<VehicleTask> TasksThatWereUpdated { get; private set; } = [];

    /// <summary>A bot that is switched off keeps its throttle and rudder as they are.</summary>
    public void Enable(bool enable)
    {
        if (!enable)
        {
            // Switched off twice, it must not forget what to take up again.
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
