namespace Brakmoor.Engine.Physics;

// Forces on the body. One-off forces act in exactly the next step, held ones in every step until the next frame.
public sealed partial class RigidBody
{
    /// <summary>A sleeping body wakes when its accelerations change by more than this (m/s², rad/s²).</summary>
    private const float WakeThreshold = 0.05f;

    private Vector3 _velocity, _angularVelocity;
    private Push _once, _held, _last;
    private bool _wakes, _isStirred;

    /// <summary>A body at rest falls asleep and costs nothing until it is pushed, hit or moved.</summary>
    public bool IsSleeping => Raw is not { IsActive: true };

    public Vector3 Velocity
    {
        get => _velocity;
        set => SetVelocity(ref _velocity, value);
    }

    /// <summary>In radians a second.</summary>
    public Vector3 AngularVelocity
    {
        get => _angularVelocity;
        set => SetVelocity(ref _angularVelocity, value);
    }

    public Vector3 VelocityAt(Vector3 point) => _velocity + Vector3.Cross(_angularVelocity, point - WorldCentreOfMass);

    public void Wake() => _wakes = true;

    public void AddForce(Vector3 force) => AddAcceleration(force / Mass);

    public void AddForceAt(Vector3 force, Vector3 point)
    {
        AddForce(force);
        AddTorque(Vector3.Cross(point - WorldCentreOfMass, force));
    }

    public void AddTorque(Vector3 torque) => Collect(ref _once.Torque, torque);

    public void AddAcceleration(Vector3 acceleration) => Collect(ref _once.Linear, acceleration);

    public void AddAccelerationAt(Vector3 acceleration, Vector3 point) => AddForceAt(acceleration * Mass, point);

    /// <summary>
    /// For a force that is renewed in every frame: it acts in each physics step until the next frame, so that a body
    /// moves the same at every frame rate. Where a formula contains the frame time, use the length of a step.
    /// </summary>
    public void HoldAcceleration(Vector3 acceleration) => Collect(ref _held.Linear, acceleration);

    /// <inheritdoc cref="HoldAcceleration"/>
    public void HoldAngularAcceleration(Vector3 acceleration) => Collect(ref _held.Angular, acceleration);

    internal void ReleaseHeldPushes() => _held = default;

    /// <summary>Turns forces, gravity and wheels into the solver's initial velocities.</summary>
    internal void BeginStep(PhysicsWorld physics, float seconds)
    {
        _previousPose = _pose;
        var push = new Push
        {
            Linear = _held.Linear + _once.Linear,
            Angular = _held.Angular + ApplyInverseInertia(_once.Torque),
        };
        _once = default;
        Wheels.BeginStep();
        if (!IsDynamic || !TryStayAwake(push))
            return;

        _last = push;
        _velocity = (_velocity + push.Linear * seconds) / (1 + LinearDamping * seconds);
        _angularVelocity = (_angularVelocity + push.Angular * seconds) / (1 + AngularDamping * seconds);
        _angularVelocity = _angularVelocity.ClampLength(MaxAngularSpeed);

        var gravity = UseGravity ? physics.Gravity : Vector3.Zero;
        if (Wheels.IsEmpty)
            _velocity += gravity * seconds;
        else
            Wheels.Step(physics, gravity, seconds, ref _velocity, ref _angularVelocity);
        WriteVelocities();
    }

    internal void EndStep()
    {
        if (!IsDynamic)
            return;

        ReadPose();
        if (IsSleeping && _isStirred)
        {
            // The solver decides on sleep a step ahead and cannot be stopped, so the force acts in the next step instead.
            Wake();
        }
        else if (IsSleeping)
        {
            // The solver would restore the last velocities when the body wakes.
            _velocity = _angularVelocity = Vector3.Zero;
            WriteVelocities();
        }
        else
        {
            _velocity = Raw!.Data.Velocity.ToEngine();
            _angularVelocity = Raw.Data.AngularVelocity.ToEngine();
        }

        if (!Interpolates)
            Show(1);
    }

    private bool TryStayAwake(in Push push)
    {
        float change = (push.Linear - _last.Linear).LengthSquared() + (push.Angular - _last.Angular).LengthSquared();
        _isStirred = Wheels.TakeChangedInputs() || _wakes || change >= WakeThreshold * WakeThreshold;
        _wakes = false;
        if (_isStirred && IsSleeping)
            Raw!.SetActivationState(true);
        return _isStirred || !IsSleeping;
    }

    private void SetVelocity(ref Vector3 velocity, Vector3 value)
    {
        if (!value.IsFinite())
        {
            Refuse("A velocity");
            return;
        }

        if (!IsDynamic)
            return;

        velocity = value;
        Wake();
    }

    // Written to the solver's data directly: its properties restart the sleep timer and ignore locked axes.
    private void WriteVelocities()
    {
        if (Constraints != BodyConstraints.None)
        {
            _velocity *= FreeAxes(BodyConstraints.PositionX, BodyConstraints.PositionY, BodyConstraints.PositionZ);
            _angularVelocity *= FreeAxes(BodyConstraints.RotationX, BodyConstraints.RotationY, BodyConstraints.RotationZ);
        }
        Raw!.Data.Velocity = _velocity.ToSolver();
        Raw.Data.AngularVelocity = _angularVelocity.ToSolver();
    }

    private Vector3 FreeAxes(BodyConstraints x, BodyConstraints y, BodyConstraints z) =>
        new((Constraints & x) == 0 ? 1 : 0, (Constraints & y) == 0 ? 1 : 0, (Constraints & z) == 0 ? 1 : 0);

    private void Collect(ref Vector3 sum, Vector3 push)
    {
        if (push.IsFinite())
            sum += push;
        else
            Refuse("A push");
    }

    private struct Push
    {
        public Vector3 Linear, Angular, Torque;
    }
}
