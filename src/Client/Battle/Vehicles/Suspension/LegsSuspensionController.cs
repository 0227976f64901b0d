using Brakmoor.Client.Battle.Vehicles;

namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>
/// Pushes a vehicle without wheels in the direction of the stick. It slides on slopes, which is why the game's walkers roll on
/// invisible wheels instead. Its brake torque is a force per m/s.
/// </summary>
public sealed class LegsSuspensionController : SuspensionController
{
    private const float RudderGain = 5;

    /// <summary>Below this squared speed the vehicle has no course to keep to.</summary>
    private const float Standstill = 0.1f;

    public LegsSuspensionFrictionAdjustmentController? FrictionCollider { get; init; }

    protected override Vector3 CentreOfMassOffset => new(0, -1.25f, 0);

    protected override void UpdateSteeringAssistForce()
    {
        float rudder = CurrentRudder;
        CurrentRudder = MathX.Clamp(rudder * RudderGain, -1, 1);
        base.UpdateSteeringAssistForce();
        CurrentRudder = rudder;
    }

    protected override void UpdateThrottle(bool inPhysicsStep)
    {
        float strength = MathF.Abs(GetFinalTorque()) / (CurrentThrottle == 0 ? 1 : MathF.Abs(CurrentThrottle));
        var velocity = VehicleMovementController.Velocity;
        if (velocity.LengthSquared() > Standstill)
            strength *= MathF.Max(0, Vector3.Dot(DrivenDirection, velocity.Normalized()));

        var push = CurrentWorldInput * (strength * Clock.Step);
        if (inPhysicsStep)
            Rigidbody.AddAcceleration(push);
        else
            Rigidbody.HoldAcceleration(push);
    }

    protected override void UpdateSteeringAndBrakes()
    {
        if (GetBrakingStatus())
            Rigidbody.HoldAcceleration(Rigidbody.Velocity.ProjectOnPlane(Rigidbody.Up) * (-BrakeTorque / Rigidbody.Mass));
    }

    protected override bool GetBrakingStatus() => MathF.Abs(CurrentThrottle * (1 - MathF.Abs(CurrentRudder))) < 0.1f;

    protected override float GetSuspensionLoadAmount() => 1;

    protected override float GetFinalRPM() => 10;
}
