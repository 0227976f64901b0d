namespace Brakmoor.Engine.Physics;

/// <summary>A position, rotation and scale in the space of a body.</summary>
internal readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    /// <summary>Above the rounding errors of positions at the far end of a map (m).</summary>
    private const float Tolerance = 5e-4f;

    public static Placement InWorld(Transform transform) => new(transform.Position, transform.Rotation, transform.LossyScale);

    public static Placement Between(Transform body, Transform part)
    {
        var toBody = Quaternion.Conjugate(body.Rotation);
        return new(toBody.Rotate(part.Position - body.Position), toBody * part.Rotation, part.LossyScale);
    }

    public Vector3 Apply(Vector3 point) => Position + Rotation.Rotate(point * Scale);

    public bool IsNear(in Placement other) => HasPoseOf(other) && Vector3.Distance(Scale, other.Scale) < Tolerance;

    public bool HasPoseOf(in Placement other) =>
        Vector3.Distance(Position, other.Position) < Tolerance
        && MathF.Min((Rotation - other.Rotation).Length(), (Rotation + other.Rotation).Length()) < Tolerance;
}
