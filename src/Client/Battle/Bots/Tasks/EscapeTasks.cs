using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Succeeds when the bot is taking damage from a healthier vehicle.</summary>
public sealed class TookManyDamageTask : VehicleTask
{
    /// <summary>The fraction of its health a bot must lose within a few seconds to consider fleeing.</summary>
    private const float LostHealthFraction = 0.05f;

    [Dependency] private readonly VehicleSpawnService _VehicleSpawnService = null!;

    protected override TaskStatus Run()
    {
        var threat = FindTopDamager();
        bool isStronger = threat?.NormalizedHealthRaw > VehicleController.NormalizedHealthRaw;
        Blackboard.Get<BlackboardEscapeTargetData>().Vehicle = isStronger ? threat : null;
        return SuccessIf(isStronger);
    }

    private VehicleController? FindTopDamager() =>
        VehicleController.DamageBuffer is { TopBufferedDamager: { } id } hits
        && hits.SummaryBufferedDamage > LostHealthFraction * VehicleController.MaxHealth
            ? _VehicleSpawnService[id]
            : null;
}

/// <summary>Sends the bot away from its attacker at an angle, so that it does not flee along the line of fire.</summary>
public sealed class EscapeDestinationTask : VehicleTask
{
    private const float Radius = 100, DegreesStep = 30;

    /// <summary>A bot that cannot flee farther than this is cornered and does not try (m).</summary>
    private const float ShortestFlight = 8;

    protected override TaskStatus Run()
    {
        if (Blackboard.Get<BlackboardEscapeTargetData>().Vehicle is not { } attacker)
            return TaskStatus.Failure;

        var transform = VehicleController.Transform;
        var toAttacker = attacker.CenterPosition - VehicleController.CenterPosition;
        var forward = transform.Forward;
        bool clockwise = toAttacker.Z * forward.X - toAttacker.X * forward.Z > 0;
        var refuge = transform.GetNearestPositionAroundTarget(attacker.CenterPosition, Radius, DegreesStep, clockwise);
        if (IsCornered(refuge))
            return TaskStatus.Failure;

        Destination.Set(refuge, MovePointType.Escape);
        return TaskStatus.Success;
    }

    private bool IsCornered(Vector3 refuge) => World.Navigation.FindNearest(refuge, Radius, out var reachable)
        && Vector3.Distance(reachable.Position, VehicleController.CenterPosition) < ShortestFlight;
}
