namespace Brakmoor.Engine.Physics;

/// <summary>
/// A sprung, driven and braked wheel of the rigid body above it. Its object is where the wheel's centre rests under the
/// body's weight. It finds the ground with a ray: steps higher than its radius are walls.
/// </summary>
public sealed class WheelCollider : PhysicsComponent
{
    private const float SmallestRadius = 0.01f;

    private readonly Wheel _wheel;
    private RigidBody? _body;

    public WheelCollider() => _wheel = new Wheel(this);

    public WheelSettings Settings { get; init; } = WheelSettings.Default;
    public float Radius { get; set => field = MathX.Clamp(value, SmallestRadius, float.MaxValue); } = 0.45f;

    /// <summary>In newton metres; negative drives backwards.</summary>
    public float MotorTorque { get; set => Take(ref field, value); }

    /// <summary>In newton metres.</summary>
    public float BrakeTorque { get; set => Take(ref field, value); }

    /// <summary>In degrees; positive steers to the right.</summary>
    public float SteerAngle { get; set => Take(ref field, value); }

    public float Rpm => _wheel.Spin * 60 / MathF.Tau;
    public bool IsGrounded => _wheel.IsGrounded;

    /// <summary>The number of sub-steps; the first wheel of a body decides for all.</summary>
    internal (float Speed, int Below, int Above) SubSteps { get; private set; } = (0.05f, 5, 7);

    public void ConfigureSubSteps(float speedThreshold, int stepsBelow, int stepsAbove) =>
        SubSteps = (speedThreshold, Math.Max(1, stepsBelow), Math.Max(1, stepsAbove));

    public bool GetGroundHit(out WheelHit hit)
    {
        hit = _wheel.Hit;
        return IsGrounded;
    }

    /// <summary>The pose of the visible wheel in this frame, with steering and roll.</summary>
    public (Vector3 Position, Quaternion Rotation) GetWorldPose()
    {
        if (_body == null)
            return (Transform.Position, Transform.Rotation);

        var rotation = _body.Transform.Rotation;
        float travel = _wheel.TravelAt(_body.Interpolates ? Clock.StepBlend : 1);
        var turn = Quaternion.Euler(_wheel.RollAngle * MathX.Rad2Deg, SteerAngle, 0);
        return (Transform.Position + rotation.Rotate(Vector3.UnitY) * travel, rotation * turn);
    }

    internal override void CatchUp(PhysicsWorld physics)
    {
        var body = FindBody();
        if (body != _body)
        {
            Leave(physics);
            _body = body;
            body?.Wheels.Add(_wheel);
        }
        var place = Placement.Between(body?.Transform ?? Transform, Transform).Position;
        body?.Wheels.Place(_wheel, place);
    }

    private protected override void Leave(PhysicsWorld physics)
    {
        _body?.Wheels.Remove(_wheel);
        _body = null;
    }

    private void Take(ref float input, float value)
    {
        if (float.IsFinite(value))
            input = value;
        else
            Refuse("A wheel's input");
    }
}
