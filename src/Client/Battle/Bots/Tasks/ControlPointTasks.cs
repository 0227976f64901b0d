/*
 * Both tasks work through the blackboard's control point record, which holds the chosen point
 * between ticks. The first measures the navigation path to every point, scores them and stores the
 * winner. The second sets a destination inside that point and keeps running until the point's
 * owner team matches the bot's, then clears the choice and the destination type.
 */
using Brakmoor.Engine.Navigation;
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Chooses a point that the bot's team does not own: mostly the nearest, but not always, so that a team spreads.</summary>
public sealed class SelectCapturedControlPointTask : VehicleTask
{
    /// <summary>Path lengths are randomised by up to this fraction.</summary>
    private const float RandomFraction = 0.5f;

    /// <summary>Search radius for the navigation mesh when the bot is off it (m).</summary>
    private const float OffMeshReach = 100;

    /// <summary>
    /// Negative, so that it cannot be confused with a real path length, not even 0.
    /// </summary>
    private const float NoWay = -1;

    [Dependency] private readonly CheckpointsService _CheckpointsService = null!;

    private readonly NavPath _path = new();

    protected override TaskStatus Run()
    {
        var points = _CheckpointsService.CheckPointsData;
        Span<float> distances = stackalloc float[points.Count];
        float longest = NoWay;
        for (int index = 0; index < points.Count; index++)
        {
            // Owned points get the same mark as unreachable ones, so the scoring loop skips both.
            distances[index] = points[index].OwnerTeamIndex == VehicleController.TeamIndex ? NoWay : MeasureWayTo(points[index]);
            longest = MathF.Max(longest, distances[index]);
        }

        float bestScore = 0;
        for (int index = 0; index < points.Count; index++)
        {
            if (distances[index] < 0)
                continue;

            // With paths of 60 and 100, longest is 100: the nearer point scores between 10 and 70,
            // the farther between -50 and 50, so the farther one sometimes wins.
            float score = longest - distances[index] * (1 + World.Random.Range(-RandomFraction, RandomFraction));
            if (score > bestScore)
            {
                Blackboard.Get<BlackboardControlPointData>().TargetControlPoint = points[index];
                bestScore = score;
            }
        }
        return SuccessIf(bestScore > 0);
    }

    private float MeasureWayTo(ControlPointData point)
    {
        var navigation = World.Navigation;
        var from = VehicleController.CenterPosition;
        var to = point.View.Transform.Position;
        // If there is no direct path, both ends are first moved onto the mesh: the goal within the
        // point's own radius, the start within OffMeshReach.
        bool hasWay = navigation.FindPath(from, to, _path)
            || (navigation.FindNearest(to, point.Radius, out var end)
                && navigation.FindNearest(from, OffMeshReach, out var start)
                && navigation.FindPath(start.Position, end.Position, _path));
        return hasWay ? Utils.GetLength(_path) : NoWay;
    }
}

/// <summary>Keeps the bot moving inside its chosen point until its team owns it.</summary>
public sealed class CaptureControlPointTask : VehicleTask
{
    [Dependency] private readonly CheckpointsSettings _CheckpointsSettings = null!;

    protected override TaskStatus Run()
    {
        var chosen = Blackboard.Get<BlackboardControlPointData>();
        if (chosen.TargetControlPoint is not { } point)
            return TaskStatus.Failure;

        // The type stays set on later ticks, so the random spot is picked once and not rerolled
        // each tick. If another task has changed the type, a new spot is picked.
        if (Destination.MovePointType != MovePointType.ControlPoint)
        {
            var offset = World.Random.InsideUnitCircle().OnGround() * _CheckpointsSettings.CheckpointRadius;
            Destination.Set(point.View.Transform.Position + offset, MovePointType.ControlPoint);
        }

        if (point.OwnerTeamIndex != VehicleController.TeamIndex)
            return TaskStatus.Running;

        chosen.TargetControlPoint = null;
        Destination.MovePointType = null;
        return TaskStatus.Success;
    }
}
