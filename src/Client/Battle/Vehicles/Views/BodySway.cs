namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>
/// Leans the mesh of a vehicle's body against its acceleration, as if on soft springs. The physics, the guns and the wheels do not
/// lean, so nothing changes for driving and aiming. Its object stands where the guns do, so that they stay on their ring.
/// </summary>
public sealed class BodySway : Component
{
    /// <summary>Degrees for each m/s², and at most.</summary>
    private const float Pitch = 0.24f, Roll = 0.22f, MaxAngle = 3.2f;

    /// <summary>The springs' natural frequency (rad/s) and damping ratio.</summary>
    private const float Frequency = 13, Damping = 0.6f;

    private RigidBody? _body;
    private Vector3 _place, _velocity;
    private Vector2 _angles, _previousAngles, _speed;

    /// <summary>How far the body is lifted, as by its legs (m).</summary>
    public float Lift { get; set; }

    protected override void OnStart()
    {
        _place = Transform.LocalPosition;
        _body = SceneObject.GetAbove<RigidBody>();
    }

    protected override void OnFixedUpdate()
    {
        if (_body == null)
            return;

        var acceleration = _body.Transform.InverseTransformDirection(_body.Velocity - _velocity) / Clock.Step;
        _velocity = _body.Velocity;
        var goal = new Vector2(-acceleration.Z * Pitch, acceleration.X * Roll).ClampLength(MaxAngle);

        _previousAngles = _angles;
        _speed += (Frequency * (goal - _angles) - 2 * Damping * _speed) * Frequency * Clock.Step;
        _angles += _speed * Clock.Step;
    }

    protected override void OnUpdate()
    {
        if (_body == null)
            return;

        var angles = Vector2.Lerp(_previousAngles, _angles, Clock.StepBlend);
        Transform.LocalRotation = Quaternion.Euler(angles.X, 0, angles.Y);
        Transform.LocalPosition = _place + Vector3.UnitY * Lift;
    }
}
