namespace Brakmoor.Engine.Physics;

/// <summary>
/// All wheels of one body. A physics step finds the ground once for each, then runs several short sub-steps on the body's
/// velocities: springs and gravity, then friction.
/// </summary>
internal sealed class WheelSet(RigidBody body)
{
    private const int GripRounds = 3;

    /// <summary>Every wheel is sprung for at least this share of the body's weight.</summary>
    private const float MinShare = 0.05f;

    /// <summary>Smaller movements of a wheel on its body are rounding errors (m).</summary>
    private const float PlaceTolerance = 0.001f;

    private readonly List<Wheel> _wheels = [], _onGround = [];
    private (Vector3 Centre, float Mass)? _sprungFor;
    private float _lastSteering, _lastBraking;

    public bool IsEmpty => _wheels.Count == 0;

    public void Add(Wheel wheel)
    {
        _wheels.Add(wheel);
        OnChanged();
    }

    public void Remove(Wheel wheel)
    {
        _wheels.Remove(wheel);
        wheel.LoseGround();
        OnChanged();
    }

    public void Place(Wheel wheel, Vector3 place)
    {
        if (Vector3.Distance(place, wheel.Place) < PlaceTolerance)
            return;

        wheel.Place = place;
        OnChanged();
    }

    public void LoseGround()
    {
        foreach (var wheel in _wheels)
            wheel.LoseGround();
    }

    public void BeginStep()
    {
        foreach (var wheel in _wheels)
            wheel.BeginStep();
    }

    /// <summary>Whether torque, steering or brakes have changed since the last call, which wakes a sleeping body.</summary>
    public bool TakeChangedInputs()
    {
        float steering = 0, braking = 0, driving = 0;
        foreach (var wheel in _wheels)
        {
            steering += wheel.Collider.SteerAngle;
            braking += wheel.Collider.BrakeTorque;
            driving += MathF.Abs(wheel.Collider.MotorTorque);
        }
        bool changed = driving > 1 || braking < _lastBraking - 1 || MathF.Abs(steering - _lastSteering) > 1;
        _lastSteering = steering;
        _lastBraking = braking;
        return changed;
    }

    public void Step(PhysicsWorld physics, Vector3 gravity, float seconds, ref Vector3 velocity, ref Vector3 angularVelocity)
    {
        if (_sprungFor != (body.CentreOfMass, body.Mass))
            ShareWeight(physics.Gravity.Length());

        _onGround.Clear();
        foreach (var wheel in _wheels)
        {
            wheel.FindGround(physics, body, velocity, seconds);
            if (wheel.IsNearGround)
                _onGround.Add(wheel);
        }

        var (threshold, below, above) = _wheels[0].Collider.SubSteps;
        int count = _onGround.Count == 0 ? 1 : velocity.Length() < threshold ? below : above;
        var motion = new Motion { Velocity = velocity, Spin = angularVelocity };
        for (int i = 0; i < count; i++)
            SubStep(ref motion, gravity, seconds / count);
        velocity = motion.Velocity;
        angularVelocity = motion.Spin;

        foreach (var wheel in _onGround)
            wheel.Report(seconds);
    }

    private void SubStep(ref Motion motion, Vector3 gravity, float seconds)
    {
        var before = motion;
        motion.Velocity += gravity * seconds;
        foreach (var wheel in _onGround)
            wheel.Spring(before, ref motion, seconds);
        foreach (var wheel in _onGround)
            wheel.BumpStop(ref motion, seconds);
        foreach (var wheel in _onGround)
            wheel.RepeatGrip(ref motion, seconds);

        // Alternates the order, so that no wheel is always solved last.
        for (int round = 0; round < GripRounds; round++)
            for (int i = 0; i < _onGround.Count; i++)
                _onGround[round % 2 == 0 ? i : _onGround.Count - 1 - i].Grip(ref motion, seconds);

        foreach (var wheel in _wheels)
            wheel.Turn(seconds);
    }

    /// <summary>Finds loads a + b·x + c·z that carry the weight and balance about the centre of mass.</summary>
    private void ShareWeight(float gravity)
    {
        _sprungFor = (body.CentreOfMass, body.Mass);
        var sums = new Matrix4x4 { M44 = 1 };
        foreach (var wheel in _wheels)
        {
            var terms = TermsOf(wheel);
            for (int row = 0; row < 3; row++)
                for (int column = 0; column < 3; column++)
                    sums[row, column] += terms[row] * terms[column];
        }

        bool balances = Matrix4x4.Invert(sums, out var inverse);
        foreach (var wheel in _wheels)
        {
            float share = balances ? Vector3.TransformNormal(TermsOf(wheel), inverse).X : 1f / _wheels.Count;
            wheel.Carry(body.Mass * MathX.Clamp(share, MinShare, 1), gravity);
        }
    }

    private Vector3 TermsOf(Wheel wheel) => new(1, wheel.Place.X - body.CentreOfMass.X, wheel.Place.Z - body.CentreOfMass.Z);

    private void OnChanged()
    {
        _sprungFor = null;
        body.Wake();
    }
}
