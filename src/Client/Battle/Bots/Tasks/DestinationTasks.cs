using Gameplay.AI.Tasks.Data;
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

/// <summary>Sends the bot round its target, at the distance that it likes best.</summary>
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
            Destination.Set(World.Random.InsideUnitCircle().OnGround() * _MapBounds.GameBoundsSize, MovePointType.RandomPoint);
        return TaskStatus.Success;
    }
}

/// <summary>Sends the bot after the object that a script has named.</summary>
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
