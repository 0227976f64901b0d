using Brakmoor.Client.Battle.Vehicles;

namespace QV.Gameplay.Vehicle.Drivetrain;

/// <summary>The end of the drivetrain: drives the wheel collider on its object, reads its ground, and moves the visible wheel.</summary>
public sealed class WheelController : DrivetrainTorqueProcessor, IInitialized, ISleepable
{
    private Vector3 _WorldPosition;
    private WheelHit _GroundHit;

    /// <summary>Identifies the suspension wheel this controller belongs to.</summary>
    public required WheelPosition WheelPosition { get; init; }

    public IWheelView? WheelView { get; set; }
    public WheelCollider WheelCollider { get; private set; } = null!;
    public bool IsSleeping { get; private set; }
    public bool HasGroundContact { get; private set; }
    public WheelHit GroundHit => _GroundHit;

    public override float RPM => WheelCollider.Rpm;
    public float ForwardSlip => HasGroundContact ? _GroundHit.ForwardSlip : 0;
    public float SidewaysSlip => HasGroundContact ? _GroundHit.SidewaysSlip : 0;

    /// <summary>The weight that it carries, in newtons.</summary>
    public float SuspensionLoad => HasGroundContact ? MathF.Max(_GroundHit.Force * _GroundHit.Normal.Y, 0) : 0;

    public Vector3 ContactPoint => HasGroundContact ? _GroundHit.Point : _WorldPosition - Vector3.UnitY * WheelCollider.Radius;

    public void Initialize()
    {
        WheelCollider = SceneObject.Require<WheelCollider>();
        WheelCollider.ConfigureSubSteps(speedThreshold: 0.05f, stepsBelow: 5, stepsAbove: 7);
        _WorldPosition = Transform.Position;
    }

    public override float GetRPM() => RPM;

    public override void SetEngineTorque(float torque) => WheelCollider.MotorTorque = torque;

    public void SetBrakeTorque(float torque) => WheelCollider.BrakeTorque = torque;

    public void SetSteeringAngle(float angle) => WheelCollider.SteerAngle = angle;

    public void Sleep() => IsSleeping = true;

    public void WakeUp() => IsSleeping = false;

    protected override void OnCreated() => Initialize();

    protected override void OnUpdate()
    {
        if (IsSleeping)
            return;

        HasGroundContact = WheelCollider.GetGroundHit(out _GroundHit);
        if (WheelView == null)
            return;

        var (position, rotation) = WheelCollider.GetWorldPose();
        WheelView.SetData(position, rotation, RPM, WheelCollider.SteerAngle);
    }
}
