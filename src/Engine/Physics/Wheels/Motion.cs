namespace Brakmoor.Engine.Physics;

/// <summary>A body's velocities during the wheels' sub-steps.</summary>
internal struct Motion
{
    public Vector3 Velocity, Spin;

    public readonly Vector3 At(Vector3 arm) => Velocity + Vector3.Cross(Spin, arm);

    public void Push(in Lever lever, float impulse)
    {
        Velocity += lever.Shove * impulse;
        Spin += lever.Turn * impulse;
    }
}

/// <summary>The effect on a body of a unit impulse along a direction, applied at an offset from the centre of mass.</summary>
internal readonly struct Lever
{
    public readonly Vector3 Direction, Shove, Turn;

    /// <summary>The speed that the contact point gains: the inverse of the effective mass there.</summary>
    public readonly float Give;

    public Lever(RigidBody body, Vector3 arm, Vector3 direction)
    {
        Direction = direction;
        Shove = direction / body.Mass;
        Turn = body.ApplyInverseInertia(Vector3.Cross(arm, direction));
        Give = 1 / body.Mass + Vector3.Dot(Vector3.Cross(Turn, arm), direction);
    }
}
