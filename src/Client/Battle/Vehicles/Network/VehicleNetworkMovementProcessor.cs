using Brakmoor.Client.Match;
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

    /// <summary>Velocity is averaged over one network update. Over more, a copy is metres off whenever its vehicle brakes.</summary>
    private const float EstimateSeconds = 1f / NetworkViews.SendRate;

    private const float CorrectionStrength = 15;
    private const float FullCorrectionAngle = 45;
    private const float GroundSearch = 5;

    /// <summary>Below this speed (m/s) a copy counts as standing. It then turns by this fraction of its error per second.</summary>
    private const float StandingSpeed = 0.5f, StandingTurnRate = 6;

    /// <summary>A smaller error of a standing copy is left alone (degrees).</summary>
    private const float StandingTolerance = 1;

    private Vector3 _NetworkPosition, _RestoredVelocity;
    private Quaternion _NetworkRotation = Quaternion.Identity;
    private float _NetworkThrottle, _NetworkRudder;
    private int _NetworkTimestamp;

    /// <summary>In degrees a second.</summary>
    private float _turnRate;

    private RigidBody Body => target.Rigidbody;

    /// <param name="timestamp">On the room's clock.</param>
    public void SetValues(Vector3 position, Quaternion rotation, float throttle, float rudder, int timestamp)
    {
        float seconds = timestamp.SecondsSince(_NetworkTimestamp);
        if (seconds > LongestExtrapolation)
        {
            _RestoredVelocity = Vector3.Zero;
            _turnRate = 0;
        }
        else if (seconds > 0)
        {
            // The old estimate and the mean velocity since are turned with the vehicle, or the estimate would lag in every curve.
            float turn = MathX.DeltaAngle(_NetworkRotation.Heading(), rotation.Heading());
            float blend = MathF.Min(seconds / EstimateSeconds, 1);
            var velocity = Quaternion.Yaw(turn / 2).Rotate((position - _NetworkPosition) / seconds);
            _RestoredVelocity = Vector3.Lerp(Quaternion.Yaw(turn).Rotate(_RestoredVelocity), velocity, blend);
            _turnRate = float.Lerp(_turnRate, turn / seconds, blend);
        }

        _NetworkPosition = position;
        _NetworkRotation = rotation;
        _NetworkTimestamp = timestamp;
        _NetworkThrottle = throttle;
        _NetworkRudder = rudder;
    }

    /// <summary>Stops driving until the next values arrive.</summary>
    public void ReleaseControls()
    {
        _NetworkThrottle = _NetworkRudder = 0;
        target.SetThrottle(0);
        target.SetRudder(0);
    }

    public void Process()
    {
        float age = MathX.Clamp(TimeSynchronizationService.ServerTimestamp.SecondsSince(_NetworkTimestamp), 0, LongestExtrapolation);
        float turned = _turnRate * age;
        var position = _NetworkPosition + Quaternion.Yaw(turned / 2).Rotate(_RestoredVelocity) * age;
        var velocity = age < LongestExtrapolation ? Quaternion.Yaw(turned).Rotate(_RestoredVelocity) : Vector3.Zero;
        if (Vector3.Distance(Body.Position, position) > PositionSnapDistance)
            SnapTo(position, velocity);

        target.SetThrottle(_NetworkThrottle);
        target.SetRudder(_NetworkRudder);

        // Both are predicted: predicting only the body would make it trail by half a second.
        var offset = position - Body.Position + (velocity - Body.Velocity) * PositionPredictionTimeOffset;
        Body.HoldAcceleration(offset.Flat() * CorrectionStrength);

        if (_NetworkThrottle == 0 && velocity.Length() < StandingSpeed && Body.Velocity.Length() < StandingSpeed)
        {
            TurnInPlace();
            return;
        }

        // Radians are added to degrees, and the correction has no lower limit. Mending either changes how all remote vehicles turn.
        float heading = Body.Rotation.Heading() + Body.AngularVelocity.Y * RotationPredictionTimeOffset;
        float turn = MathF.Min(MathX.DeltaAngle(heading, _NetworkRotation.Heading() + turned) / FullCorrectionAngle, 1);
        Body.HoldAngularAcceleration(Vector3.UnitY * (turn * CorrectionStrength));
    }

    /// <summary>The tyres of a braked copy hold against any push, so after a crash it would keep a wrong heading.</summary>
    private void TurnInPlace()
    {
        Body.HoldAngularAcceleration(Vector3.Zero);
        float error = MathX.DeltaAngle(Body.Rotation.Heading(), _NetworkRotation.Heading());
        if (MathF.Abs(error) > StandingTolerance)
            Body.AngularVelocity = Body.AngularVelocity with { Y = error * MathX.Deg2Rad * StandingTurnRate };
    }

    private void SnapTo(Vector3 position, Vector3 velocity)
    {
        var rotation = target.World.Navigation.FindNearest(position, GroundSearch, out var ground)
            ? Quaternion.LookRotation(_NetworkRotation.Rotate(Vector3.UnitZ).ProjectOnPlane(ground.Normal))
            : Body.Rotation;
        Body.Teleport(position, rotation);
        Body.Velocity = velocity;
    }
}
