using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle.Drivetrain;

namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>
/// Turns throttle, rudder and stick direction into forces and wheel torque. The forces are held between frames,
/// so they are scaled by the physics step rather than the frame time.
/// </summary>
public abstract class SuspensionController : Component, ISleepable
{
    /// <summary>The deceleration of a vehicle at twice its top speed (m/s²).</summary>
    private const float SlowdownStrength = 10;

    /// <summary>Minimum squared stick length for the steering assist.</summary>
    private const float MinAssistInput = 0.1f;

    private float _TargetRudder;

    public float EngineTorque { get; init; }
    public float BrakeTorque { get; init; }

    /// <summary>Of the steering wheels at full rudder, in degrees.</summary>
    public float MaxSteeringAngle { get; init; }

    /// <summary>How fast the rudder follows its target, per second.</summary>
    public float SteeringDamping { get; init; }

    /// <summary>How hard the rudder turns the body itself.</summary>
    public float SteeringAssistForce { get; init; }

    /// <summary>The yaw rate at which the steering assist has faded out (rad/s).</summary>
    public float SteeringAssistMaxSpeed { get; init; }

    /// <summary>The share of the vehicle's weight that rests on the suspension.</summary>
    public float SuspensionLoadAmomunt { get; private set; }

    public float FinalRPM { get; private set; }
    public float FinalTorque { get; private set; }
    public bool IsSleeping { get; private set; }

    /// <summary>Set by <see cref="Setup"/>; nothing reads it before that.</summary>
    protected VehicleMovementController VehicleMovementController { get; private set; } = null!;

    protected RigidBody Rigidbody => VehicleMovementController.Rigidbody;
    protected IDrivetrainTorqueProcessor? RootDiff { get; private set; }
    protected Vector3 CurrentWorldInput { get; private set; }
    protected float CurrentThrottle { get; private set; }
    protected float CurrentRudder { get; set; }

    /// <summary>Forward, or backward while the throttle is below 0.</summary>
    protected Vector3 DrivenDirection => Rigidbody.Forward * MathX.Sign(CurrentThrottle);

    /// <summary>The vehicle's centre of mass relative to this object.</summary>
    protected virtual Vector3 CentreOfMassOffset => new(0, 0.05f, 0);

    private bool IsSetUp => VehicleMovementController.IsAlive();

    public virtual void Setup(VehicleMovementController? vehicleMovement)
    {
        if (!vehicleMovement.IsAlive())
        {
            EngineLog.Warning("VehicleMovementController is missing", this);
            return;
        }

        VehicleMovementController = vehicleMovement;
        Rigidbody.CentreOfMass = Transform.LocalPosition + CentreOfMassOffset;
    }

    public void SetThrottle(float throttle) => CurrentThrottle = throttle;

    public void SetRudder(float rudder) => _TargetRudder = rudder;

    public void SetWorldInput(Vector3 input) => CurrentWorldInput = input;

    public virtual void Sleep() => IsSleeping = true;

    public virtual void WakeUp() => IsSleeping = false;

    protected override void OnCreated() => RootDiff = SceneObject.GetBelow<IDrivetrainTorqueProcessor>();

    protected sealed override void OnFixedUpdate()
    {
        if (IsSetUp)
            UpdateThrottle(inPhysicsStep: true);
    }

    // In the late update, so that inputs and speeds are this frame's regardless of component order.
    protected sealed override void OnLateUpdate()
    {
        if (IsSleeping || !IsSetUp)
            return;

        UpdateSteeringAssistForce();
        UpdateSlowdownForce();
        UpdateThrottle(inPhysicsStep: false);
        CurrentRudder = MathX.Lerp(CurrentRudder, _TargetRudder, Clock.Delta * SteeringDamping);
        FinalRPM = GetFinalRPM();
        SuspensionLoadAmomunt = GetSuspensionLoadAmount();
        UpdateSteeringAndBrakes();
    }

    protected virtual void UpdateThrottle(bool inPhysicsStep)
    {
        FinalTorque = GetFinalTorque();
        RootDiff?.SetEngineTorque(FinalTorque);
    }

    protected virtual void UpdateSteeringAssistForce()
    {
        float yawRate = Rigidbody.AngularVelocity.Y;
        float fade = 1 - MathF.Pow(MathX.Clamp01(MathF.Abs(yawRate) / SteeringAssistMaxSpeed), 7);
        float strength = SuspensionLoadAmomunt * SteeringAssistForce * MathX.Sign(CurrentThrottle) * fade;
        if (CurrentWorldInput.LengthSquared() >= MinAssistInput)
            EaseRudder(yawRate, strength);

        Rigidbody.HoldAngularAcceleration(Vector3.UnitY * (strength * Clock.Step * CurrentRudder));
        Rigidbody.HoldAcceleration(Rigidbody.Forward * (2 * MathF.Abs(yawRate) * GetSuspensionSlideForceCoeff()));
    }

    protected virtual void UpdateSteeringAndBrakes() { }

    /// <summary>Full torque at standstill, falling to zero at the speed the throttle asks for.</summary>
    protected float GetFinalTorque()
    {
        float wanted = VehicleMovementController.MaxSpeed * MathF.Abs(CurrentThrottle);
        if (wanted <= 0)
            return 0;

        float speed = Vector3.Dot(VehicleMovementController.Velocity, DrivenDirection);
        return CurrentThrottle * EngineTorque * (1 - MathX.Clamp01(speed / wanted));
    }

    protected virtual float GetSuspensionSlideForceCoeff() => 0;

    protected abstract float GetSuspensionLoadAmount();

    protected abstract float GetFinalRPM();

    protected virtual bool GetBrakingStatus() => CurrentThrottle == 0;

    private void UpdateSlowdownForce()
    {
        float maxSpeed = VehicleMovementController.MaxSpeed;
        if (maxSpeed <= 0)
            return;

        var direction = DrivenDirection;
        float excess = MathX.Clamp01(Vector3.Dot(VehicleMovementController.Velocity, direction) / maxSpeed - MathF.Abs(CurrentThrottle));
        Rigidbody.HoldAcceleration(direction * (-SlowdownStrength * excess));
    }

    /// <summary>Takes the rudder back toward the one that would just close the angle to the stick within this frame.</summary>
    private void EaseRudder(float yawRate, float strength)
    {
        float frame = Clock.Delta;
        if (frame * strength == 0)
            return;

        float angle = Vector3.SignedAngle(Rigidbody.Forward, CurrentWorldInput, Vector3.UnitY) * MathX.Deg2Rad;
        float desired = MathX.Clamp((angle / frame - yawRate) / (frame * strength), -1, 1);
        if (CurrentRudder * (CurrentRudder - desired) >= 0)
            CurrentRudder = MathX.Lerp(CurrentRudder, desired, 25 * frame * frame);
    }
}
