using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Turns a weapon tower smoothly to its vehicle's aim direction, whatever the vehicle's orientation.</summary>
public sealed class WeaponPlatformController : Component, ISleepable
{
    /// <summary>How fast the tower closes in on its target, per second.</summary>
    public const float RotationDamping = 20;

    private const float AimedDegrees = 0.1f;

    /// <summary>Single precision cannot tell rotations apart whose dot product is above this.</summary>
    private const float SameRotation = 0.999999f;

    private Vector3 _VerticalJointStartRotation, _HorizontalJointStartRotation;

    /// <summary>Where the weapons are mounted, by slot.</summary>
    public IReadOnlyList<Transform> WeaponsRoot { get; init; } = [];

    /// <summary>Turns about the vertical axis.</summary>
    public required Transform VerticalJoint { get; init; }

    /// <summary>Rides on the vertical joint and tilts.</summary>
    public required Transform HorizontalJoint { get; init; }

    public VehicleController? Owner { get; private set; }
    public bool IsAimed { get; private set; }
    public Quaternion TargetLookRotation { get; private set; } = Quaternion.Identity;
    public Quaternion CurrentLookRotaiton { get; private set; } = Quaternion.Identity;
    public bool IsSleeping { get; private set; }

    public void Sleep() => IsSleeping = true;

    public void WakeUp() => IsSleeping = false;

    /// <summary>A zero direction leaves the target unchanged.</summary>
    public void SetTargetLookDirection(Vector3 direction) =>
        SetTargetLookRotation(direction.Normalized() == Vector3.Zero ? TargetLookRotation : Quaternion.LookRotation(direction));

    public void SetTargetLookRotation(Quaternion rotation)
    {
        if (rotation.IsFinite())
            TargetLookRotation = rotation;
        UpdateAimed();
    }

    protected override void OnStart()
    {
        Owner = SceneObject.GetAbove<VehicleController>();
        TargetLookRotation = CurrentLookRotaiton = Transform.Rotation;
        _VerticalJointStartRotation = VerticalJoint.LocalEulerAngles;
        _HorizontalJointStartRotation = HorizontalJoint.LocalEulerAngles;
    }

    protected override void OnUpdate()
    {
        if (IsSleeping)
            return;

        CurrentLookRotaiton = Quaternion.Lerp(CurrentLookRotaiton, TargetLookRotation, MathX.Clamp01(Clock.Delta * RotationDamping));
        Turn(VerticalJoint, Vector3.UnitY, _VerticalJointStartRotation);
        Turn(HorizontalJoint, Vector3.UnitX, _HorizontalJointStartRotation);
        UpdateAimed();
    }

    /// <summary>Applies to a joint the one Euler angle of the look rotation that it can turn by.</summary>
    private void Turn(Transform joint, Vector3 axis, Vector3 startAngles)
    {
        joint.Rotation = CurrentLookRotaiton;
        joint.LocalEulerAngles = startAngles + joint.LocalEulerAngles * axis;
    }

    private void UpdateAimed() => IsAimed =
        MathF.Abs(Quaternion.Dot(CurrentLookRotaiton, TargetLookRotation)) > SameRotation
        || Quaternion.Angle(CurrentLookRotaiton, TargetLookRotation) < AimedDegrees;
}
