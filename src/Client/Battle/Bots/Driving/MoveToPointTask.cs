using Brakmoor.Client.Battle.Vehicles;
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Drives the bot to its destination: plans the path every tick and steers along it every frame.</summary>
public sealed class MoveToPointTask : VehicleTask
{
    /// <summary>The path is planned from where the vehicle will be in this many seconds.</summary>
    private const float MovePredictionTime = 0.1f;

    private const float StopDistance = 3;
    private const float BrakingRadius = 15;

    /// <summary>On a longer path the vehicle does not brake, however close its end is in a straight line (m).</summary>
    private const float BrakingPathLength = 1.5f * BrakingRadius;

    /// <summary>Steering lead in degrees per rad/s of yaw rate.</summary>
    private const float TurnLead = 15;

    private const float FullRudderAngle = 90, FullReverseRudderAngle = 81;
    private const float RudderDamping = 50;

    [Dependency] private readonly VehicleSpawnService _VehicleSpawnService = null!;

    private readonly Route _route = new();
    private readonly StuckWatch _stuckWatch = new();

    protected override void Init()
    {
        base.Init();
        UpdatedTask = true;
    }

    protected override void Begin() => _stuckWatch.Reset();

    protected override TaskStatus Run()
    {
        if (Destination.Position is not { } destination || !_route.Plan(World.Navigation, PredictMotion(), destination))
        {
            Stop();
            return TaskStatus.Failure;
        }

        Destination.Position = _route.End;
        return TaskStatus.Running;
    }

    protected override void Update()
    {
        var toCorner = _route.NextCorner - _route.Start;
        if (_route.IsNextCornerLast && toCorner.Length() < StopDistance)
        {
            Stop();
            return;
        }

        var direction = toCorner.Normalized();
        float speed = _route.Length < BrakingPathLength ? MathX.Clamp01(Vector3.Distance(_route.Start, _route.End) / BrakingRadius) : 1;
        if (Blackboard.Get<BlackboardMovementParamsData>() is { SeparationEnabled: true } settings)
            (direction, speed) = Separation.Apply(direction, speed, VehicleController, _VehicleSpawnService.VehicleControllers, settings);

        _stuckWatch.Update(VehicleController, Clock.Now);
        Drive(direction.Flat().Normalized(), _stuckWatch.IsStuck ? -1 : speed);
    }

    private Motion PredictMotion() => new(
        VehicleController.CenterPosition + VehicleController.CurrentVelocity * MovePredictionTime,
        VehicleController.Transform.Forward.Flat().Normalized(),
        VehicleController.Speed,
        VehicleController.AngularVelocity.Y * MathX.Rad2Deg);

    private void Drive(Vector3 direction, float throttle)
    {
        var heading = Quaternion.Yaw(TurnLead * VehicleController.AngularVelocity.Y).Rotate(VehicleController.Transform.Forward.Flat());

        // After reversing tail-first it may drive forward on the same arc, so the second attempt turns the nose instead.
        float wanted = throttle < 0
            ? -Vector3.SignedAngle(_stuckWatch.IsSecondTry ? heading : -heading, direction, Vector3.UnitY) / FullReverseRudderAngle
            : Vector3.SignedAngle(heading, direction, Vector3.UnitY) / FullRudderAngle;

        VehicleController.SetThrottle(throttle);
        VehicleController.SetRudder(MathX.Lerp(VehicleMovementController.Rudder, MathX.Clamp(wanted, -1, 1), Clock.Delta * RudderDamping));
        VehicleController.SetWorldInput(direction);
    }

    private void Stop()
    {
        VehicleController.SetThrottle(0);
        VehicleController.SetRudder(0);
        VehicleController.SetWorldInput(Vector3.Zero);
        Destination.MovePointType = null;
    }
}
