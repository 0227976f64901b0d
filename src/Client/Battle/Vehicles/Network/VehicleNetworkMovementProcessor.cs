namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Pushes the copy of a vehicle towards where its driver's client has it, and puts it there when it is too far off.</summary>
public sealed class VehicleNetworkMovementProcessor(VehicleController target)
{
    /// <summary>The pushes correct the place and the heading that the copy will have this much later.</summary>
    private const float PositionPredictionTimeOffset = 0.5f, RotationPredictionTimeOffset = 1;

    private const float PositionSnapDistance = 10;

    /// <summary>A silent vehicle is taken to drive on for no longer than this (s).</summary>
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

        (_NetworkPosition, _NetworkRotation, _NetworkTimestamp) = (position, rotation, timestamp);
        (_NetworkThrottle, _NetworkRudder) = (throttle, rudder);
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
