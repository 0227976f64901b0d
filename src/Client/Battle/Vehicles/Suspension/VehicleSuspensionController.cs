using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle.Drivetrain;

namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>Drives a vehicle on wheels, of which some steer and some brake.</summary>
public class VehicleSuspensionController : SuspensionController
{
    private WheelController[] _SteerWheels = [], _BrakeWheels = [];

    public WheelSuspensionDescriptor[] Wheels { get; init; } = [];

    public override void Setup(VehicleMovementController? vehicleMovement)
    {
        base.Setup(vehicleMovement);
        _SteerWheels = [.. Wheels.Where(wheel => wheel.ApplySteering).Select(wheel => wheel.WheelController)];
        _BrakeWheels = [.. Wheels.Where(wheel => wheel.ApplyBrakes).Select(wheel => wheel.WheelController)];
    }

    public override void Sleep()
    {
        base.Sleep();
        foreach (var wheel in Wheels)
            wheel.WheelController.Sleep();
    }

    public override void WakeUp()
    {
        base.WakeUp();
        foreach (var wheel in Wheels)
            wheel.WheelController.WakeUp();
    }

    protected override void UpdateSteeringAndBrakes()
    {
        foreach (var wheel in _SteerWheels)
            wheel.SetSteeringAngle(CurrentRudder * MaxSteeringAngle);
        foreach (var wheel in _BrakeWheels)
            wheel.SetBrakeTorque(GetBrakingStatus() ? BrakeTorque / _BrakeWheels.Length : 0);
    }

    protected override float GetSuspensionSlideForceCoeff()
    {
        float meanSlip = 0;
        foreach (var wheel in Wheels)
            meanSlip += wheel.WheelController.ForwardSlip / Wheels.Length;
        return MathX.Clamp01(2 * meanSlip - 1);
    }

    protected override float GetSuspensionLoadAmount()
    {
        float load = 0;
        foreach (var wheel in Wheels)
            load += wheel.WheelController.SuspensionLoad;
        return load / (-World.Physics.Gravity.Y * Rigidbody.Mass);
    }

    protected override float GetFinalRPM() => RootDiff?.RPM ?? 0;
}
