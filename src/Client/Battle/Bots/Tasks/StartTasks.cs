using Brakmoor.Client.Match;
using Gameplay.AI.Tasks.Data;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Waits for the battle to start, then always fails so that the tree moves on to its next branch.</summary>
public sealed class InitializationTask : VehicleTask
{
    [Dependency] private readonly StateService _StateService = null!;

    protected override void Init()
    {
        base.Init();
        var gate = AddChild<SequenceTask>();
        gate.AddChild<NeedInitializeTask>();
        gate.AddChild(new WaitUntilTask { Condition = () => _StateService.GameStarted });
    }

    protected override TaskStatus Run()
    {
        var status = Children[0].UpdateTask();
        Blackboard.Get<BlackboardInitializeData>().Initialized = true;
        return status;
    }
}

/// <summary>Succeeds until the bot has run its initialization task.</summary>
public sealed class NeedInitializeTask : VehicleTask
{
    protected override TaskStatus Run() => SuccessIf(!Blackboard.Get<BlackboardInitializeData>().Initialized);
}

/// <summary>Delays most bots' start by a moment, like human players.</summary>
public sealed class RandomDelayAtStartTask : VehicleTask
{
    private const float DelayChance = 0.7f;
    private const float LongestDelay = 2;

    protected override void Init()
    {
        base.Init();
        AddChild(new WaitTask { Delay = World.Random.Chance(DelayChance) ? World.Random.Range(0, LongestDelay) : 0 });
    }

    protected override TaskStatus Run() => Children[0].UpdateTask();
}
