namespace Brakmoor.Engine.Physics;

/// <summary>A body's velocities while its wheels work on them.</summary>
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

/// <summary>What one unit of impulse along a direction, at an arm from the centre of mass, does to a body.</summary>
internal readonly struct Lever
{
    public readonly Vector3 Direction, Shove, Turn;

    /// <summary>The speed that the point of attack gains: the inverse of the mass that is felt there.</summary>
    public readonly float Give;

    public Lever(RigidBody body, Vector3 arm, Vector3 direction)
    {
        Direction = direction;
        Shove = direction / body.Mass;
        Turn = body.ApplyInverseInertia(Vector3.Cross(arm, direction));
        Give = 1 / body.Mass + Vector3.Dot(Vector3.Cross(Turn, arm), direction);
    }
}
