using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle.Drivetrain;

namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>Drives a vehicle on tracks: the rudder takes torque from the inner track, and at speed brakes it.</summary>
public sealed class TankSuspensionController : VehicleSuspensionController
{
    /// <summary>A rudder of 0.1 stops the inner track; one of 0.2 runs it backwards.</summary>
    private const float RudderGain = 5;

    /// <summary>From −1 to 1: x for the left track, y for the right.</summary>
    private Vector2 _TrackTorqueDistribution;

    public required DifferentialController LeftDiff { get; init; }
    public required DifferentialController RightDiff { get; init; }

    protected override void UpdateThrottle(bool inPhysicsStep)
    {
        float rudder = MathX.Clamp(CurrentRudder * RudderGain, -1, 1), torque = GetFinalTorque() / 2;
        _TrackTorqueDistribution = new(1 + 2 * MathF.Min(rudder, 0), 1 - 2 * MathF.Max(rudder, 0));
        LeftDiff.SetEngineTorque(torque * _TrackTorqueDistribution.X);
        RightDiff.SetEngineTorque(torque * _TrackTorqueDistribution.Y);
    }

    protected override void UpdateSteeringAndBrakes()
    {
        base.UpdateSteeringAndBrakes();
        float overHalfSpeed = MathX.Clamp01(2 * VehicleMovementController.NormalizedSpeed - 1);
        foreach (var wheel in Wheels)
        {
            float share = wheel.WheelSide == Side.Left ? _TrackTorqueDistribution.X : _TrackTorqueDistribution.Y;
            float braking = GetBrakingStatus() ? 1 : overHalfSpeed * (1 - MathX.Clamp01(share));
            wheel.WheelController.SetBrakeTorque(braking * BrakeTorque / Wheels.Length);
        }
    }
}
