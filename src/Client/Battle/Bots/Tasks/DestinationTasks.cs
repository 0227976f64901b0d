using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Stops the bot where it is.</summary>
public sealed class StandStillDestinationTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        Destination.Position = null;
        return TaskStatus.Success;
    }
}

/// <summary>Circles the bot around its target at its preferred distance.</summary>
public sealed class CombatDestinationTask : VehicleTask
{
    private const float DegreesStep = 30;

    protected override TaskStatus Run()
    {
        if (Attack.Vehicle is not { } target)
            return TaskStatus.Failure;

        float radius = Blackboard.Get<BlackboardComfortZoneData>().ComfortDistance;
        var place = VehicleController.Transform.GetNearestPositionAroundTarget(target.CenterPosition, radius, DegreesStep, clockWise: true);
        Destination.Set(place, MovePointType.Combat);
        return TaskStatus.Success;
    }
}

/// <summary>Lets a bot that has nothing else to do roam the map.</summary>
public sealed class RandomDestinationTask : VehicleTask
{
    [Dependency] private readonly MapBounds _MapBounds = null!;

    protected override TaskStatus Run()
    {
        if (Destination.MovePointType != MovePointType.RandomPoint)
            Destination.Set(_MapBounds.RandomPoint(World.Random), MovePointType.RandomPoint);
        return TaskStatus.Success;
    }
}

/// <summary>Sends the bot to the transform set by a script.</summary>
public sealed class TransformDestinationTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        if (Blackboard.Get<BlackboardTransformDestinationData>().Target is not { } target)
            return TaskStatus.Failure;

        Destination.Position = target.Position;
        return TaskStatus.Success;
    }
}
