using Common.Network;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Pushes a remote vehicle towards its network position, and teleports it when it is too far off.</summary>
public sealed class VehicleNetworkMovementProcessor(VehicleController target)
{
    /// <summary>Corrections are based on the position and heading predicted this many seconds ahead.</summary>
    private const float PositionPredictionTimeOffset = 0.5f, RotationPredictionTimeOffset = 1;

    private const float PositionSnapDistance = 10;

    /// <summary>Maximum extrapolation time when no updates arrive (s).</summary>
    private const float LongestExtrapolation = 1;

    /// <summary>How much of the velocity between the last two states goes into the estimate.</summary>
    private const float VelocityBlend = 0.5f;

    private const float CorrectionStrength = 15;
    private const float FullCorrectionAngle = 45;
    private const float GroundSearch = 5;

    private Vector3 _NetworkPosition, _RestoredVelocity;
    private Quaternion _NetworkRotation = Quaternion.Identity;
    private float _NetworkThrottle, _NetworkRudder;
    private int _NetworkTimestamp;

    private RigidBody Body => target.Rigidbody;

    /// <param name="timestamp">On the room's clock.</param>
    public void SetValues(Vector3 position, Quaternion rotation, float throttle, float rudder, int timestamp)
    {
        float seconds = timestamp.SecondsSince(_NetworkTimestamp);
        if (seconds != 0)
            _RestoredVelocity = Vector3.Lerp(_RestoredVelocity, (position - _NetworkPosition) / seconds, VelocityBlend);

        _NetworkPosition = position;
        _NetworkRotation = rotation;
        _NetworkTimestamp = timestamp;
        _NetworkThrottle = throttle;
        _NetworkRudder = rudder;
    }

    public void Process()
    {
        float age = MathF.Min(TimeSynchronizationService.ServerTimestamp.SecondsSince(_NetworkTimestamp), LongestExtrapolation);
        var position = _NetworkPosition + _RestoredVelocity * age;
        if (Vector3.Distance(Body.Position, position) > PositionSnapDistance)
            SnapTo(position);

        target.SetThrottle(_NetworkThrottle);
        target.SetRudder(_NetworkRudder);

        var offset = position - (Body.Position + Body.Velocity * PositionPredictionTimeOffset);
        Body.HoldAcceleration(offset.Flat() * CorrectionStrength);

        float heading = Body.Rotation.Heading() + Body.AngularVelocity.Y * RotationPredictionTimeOffset;
        float turn = MathF.Min(MathX.DeltaAngle(heading, _NetworkRotation.Heading()) / FullCorrectionAngle, 1);
        Body.HoldAngularAcceleration(Vector3.UnitY * (turn * CorrectionStrength));
    }

    private void SnapTo(Vector3 position)
    {
        var rotation = target.World.Navigation.FindNearest(position, GroundSearch, out var ground)
            ? Quaternion.LookRotation(_NetworkRotation.Rotate(Vector3.UnitZ).ProjectOnPlane(ground.Normal))
            : Body.Rotation;
        Body.Teleport(position, rotation);
        Body.Velocity = _RestoredVelocity;
    }
}
