namespace Brakmoor.Engine.Physics;

/// <summary>The state of one wheel collider and its share of a physics step: ground, spring, friction, spin.</summary>
internal sealed class Wheel(WheelCollider collider)
{
    /// <summary>The ray starts this far above the wheel's centre (m).</summary>
    private const float Lift = 0.1f;

    /// <summary>The min cosine between the body's up and a surface normal for that surface to count as ground.</summary>
    private const float SteepestGround = 0.35f;

    /// <summary>How fast a wheel climbs a step in the ground (m/s), so that kerbs do not kick.</summary>
    private const float KerbRise = 6;

    /// <summary>How fast a wheel in the air drops to the end of its travel (m/s).</summary>
    private const float Drop = 3;

    private float _compression, _previousTravel;
    private float _restLoad, _stiffness, _criticalDamping;
    private float _forwardForce, _sidewaysForce;

    // Valid within one step.
    private Vector3 _arm, _frictionArm;
    private Lever _normal, _ahead, _aside;
    private float _travelScale, _load, _loadImpulse, _aheadSpeed, _asideSpeed;

    public WheelCollider Collider => collider;

    /// <summary>The rest position of its centre, in the body's space.</summary>
    public Vector3 Place { get; set; }

    /// <summary>In radians a second.</summary>
    public float Spin { get; private set; }

    public float RollAngle { get; private set; }
    public WheelHit Hit { get; private set; }
    public bool IsGrounded { get; private set; }

    /// <summary>Whether there is ground that it can reach within this step.</summary>
    public bool IsNearGround { get; private set; }

    private WheelSettings Settings => collider.Settings;
    private float Inertia => 0.5f * Settings.Mass * collider.Radius * collider.Radius;
    private float Travel => MathF.Max(_compression, -Settings.DroopTravel);

    public float TravelAt(float stepBlend) => float.Lerp(_previousTravel, Travel, stepBlend);

    public void BeginStep() => _previousTravel = Travel;

    public void LoseGround()
    {
        IsNearGround = IsGrounded = false;
        Hit = default;
        _forwardForce = _sidewaysForce = 0;
    }

    /// <summary>Sizes the spring for the mass that rests on it.</summary>
    public void Carry(float mass, float gravity)
    {
        float frequency = MathF.Tau * Settings.SpringFrequency;
        _restLoad = mass * gravity;
        _stiffness = mass * frequency * frequency;
        _criticalDamping = 2 * mass * frequency;
    }

    public void FindGround(PhysicsWorld physics, RigidBody body, Vector3 velocity, float seconds)
    {
        var up = body.Up;
        float fall = MathF.Max(0, -Vector3.Dot(velocity, up)) * seconds;   // ground that this step will reach already counts
        float above = _compression + Lift + fall, length = above + Settings.DroopTravel + collider.Radius + fall;
        var origin = body.Position + body.Rotation.Rotate(Place) + up * above;
        var filter = new CastFilter(Settings.GroundLayers) { Except = body };
        bool found = physics.RayCast(origin, -up, length, filter, out var hit);
        float facing = Vector3.Dot(hit.Normal, up);
        _loadImpulse = 0;
        if (!found || facing < SteepestGround)
        {
            LoseGround();
            _compression = MathF.Max(_compression - Drop * seconds, -Settings.DroopTravel);
            return;
        }

        float compression = above + collider.Radius - hit.Distance;
        _compression = IsNearGround ? MathF.Min(compression, _compression + KerbRise * seconds) : compression;
        _travelScale = 1 / facing;
        IsNearGround = true;
        Hit = new WheelHit(hit.Collider, hit.Point, hit.Normal);

        _arm = hit.Point - body.WorldCentreOfMass;
        _frictionArm = _arm - up * MathF.Min(0, Vector3.Dot(_arm, up) + Settings.LeanArm);
        var heading = Quaternion.AngleAxis(collider.SteerAngle, up).Rotate(body.Forward);
        var ahead = heading.ProjectOnPlane(hit.Normal).Normalized();
        _normal = new Lever(body, _arm, hit.Normal);
        _ahead = new Lever(body, _frictionArm, ahead);
        _aside = new Lever(body, _frictionArm, Vector3.Cross(hit.Normal, ahead));
    }

    /// <summary>Spring and damper. All wheels start from the same motion, so that their order does not tilt the body.</summary>
    public void Spring(in Motion before, ref Motion motion, float seconds)
    {
        float closing = -Vector3.Dot(before.At(_arm), _normal.Direction) * _travelScale;
        float damping = _criticalDamping * (closing > 0 ? Settings.BumpDamping : Settings.ReboundDamping);
        _load = _compression < -Settings.DroopTravel ? 0 : MathF.Max(0, _restLoad + _stiffness * _compression + damping * closing);
        _compression += closing * seconds;
        motion.Push(_normal, _load * seconds);
    }

    /// <summary>At the end of its travel the wheel stops without a rebound, and is eased back out.</summary>
    public void BumpStop(ref Motion motion, float seconds)
    {
        float beyond = _compression - Settings.BumpTravel;
        if (beyond >= 0)
        {
            float closing = -Vector3.Dot(motion.At(_arm), _normal.Direction);
            float impulse = MathF.Max(0, closing + MathF.Min(beyond * 4, 1)) / _normal.Give;
            motion.Push(_normal, impulse);
            _load += impulse / seconds;
        }
        _loadImpulse += _load * seconds;
    }

    /// <summary>Warm-starts from the previous sub-step's friction, so that a parked body does not creep.</summary>
    public void RepeatGrip(ref Motion motion, float seconds)
    {
        motion.Push(_ahead, _forwardForce * seconds);
        motion.Push(_aside, _sidewaysForce * seconds);
    }

    /// <summary>Corrects the friction toward what stops the slip, never beyond the grip.</summary>
    public void Grip(ref Motion motion, float seconds)
    {
        var velocity = motion.At(_frictionArm);
        _aheadSpeed = Vector3.Dot(velocity, _ahead.Direction);
        _asideSpeed = Vector3.Dot(velocity, _aside.Direction);
        float forward = ForwardImpulse(seconds, out float usedGrip), sideways = SidewaysImpulse(seconds, usedGrip);
        motion.Push(_ahead, forward - _forwardForce * seconds);
        motion.Push(_aside, sideways - _sidewaysForce * seconds);
        _forwardForce = forward / seconds;
        _sidewaysForce = sideways / seconds;
    }

    /// <summary>Motor, ground and brake change the spin.</summary>
    public void Turn(float seconds)
    {
        float momentum = Spin * Inertia + (collider.MotorTorque - _forwardForce * collider.Radius) * seconds;
        float brake = collider.BrakeTorque * seconds, fastest = Settings.MaxRimSpeed / collider.Radius;
        momentum = MathF.Abs(momentum) <= brake ? 0 : momentum - MathF.CopySign(brake, momentum);
        Spin = MathX.Clamp(momentum / Inertia / (1 + Settings.SpinDamping * seconds), -fastest, fastest);
        RollAngle = (RollAngle + Spin * seconds) % MathF.Tau;
    }

    public void Report(float seconds)
    {
        float rim = Spin * collider.Radius, pace = MathF.Max(MathF.Abs(_aheadSpeed), 1);
        IsGrounded = _compression >= -Settings.DroopTravel;
        Hit = Hit with
        {
            Force = _loadImpulse / seconds,
            ForwardSlip = (rim - _aheadSpeed) / MathF.Max(pace, MathF.Abs(rim)),
            SidewaysSlip = -_asideSpeed / pace,
        };
    }

    // The wheel's own spin is solved together with the push of the ground.
    private float ForwardImpulse(float seconds, out float usedGrip)
    {
        float radius = collider.Radius, load = _load * seconds, rim = Spin * radius;
        float speed = MathF.Max(MathF.Abs(_aheadSpeed), MathF.Abs(rim));
        float grip = load * Settings.Forward.Limit(MathF.Abs(rim - _aheadSpeed) / MathF.Max(speed, 1));
        float give = Settings.Forward.Softness(load, speed) + _ahead.Give;
        float freeSpeed = _aheadSpeed - _ahead.Give * _forwardForce * seconds;
        float drive = Spin * Inertia + collider.MotorTorque * seconds, brake = collider.BrakeTorque * seconds;

        float impulse = -freeSpeed / give;   // with the wheel held still
        float hold = impulse * radius - drive;
        if (MathF.Abs(hold) > brake)
            impulse = ((drive + MathF.CopySign(brake, hold)) / Inertia * radius - freeSpeed) / (give + radius * radius / Inertia);
        impulse = MathX.Clamp(impulse, -grip, grip);
        usedGrip = grip > 0 ? impulse / grip : 0;
        return impulse;
    }

    private float SidewaysImpulse(float seconds, float usedGrip)
    {
        float load = _load * seconds;
        float pace = MathF.Max(MathF.Abs(_aheadSpeed), collider.BrakeTorque > 0 ? 0 : Settings.ScrubSpeed);
        float leftOver = MathF.Sqrt(MathF.Max(0, 1 - Settings.GripSharing * usedGrip * usedGrip));
        float grip = load * Settings.Sideways.Limit(MathF.Abs(_asideSpeed) / MathF.Max(pace, 1)) * leftOver;
        float freeSpeed = _asideSpeed - _aside.Give * _sidewaysForce * seconds;
        return MathX.Clamp(-freeSpeed / (_aside.Give + Settings.Sideways.Softness(load, pace)), -grip, grip);
    }
}
