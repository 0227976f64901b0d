namespace Brakmoor.Engine.Physics;

// The body's pose. Physics writes the transform; any other write to the transform teleports the body.
public sealed partial class RigidBody
{
    private Placement _pose = new(Vector3.Zero, Quaternion.Identity, Vector3.One);
    private Placement _previousPose, _shownPose;

    /// <summary>The object's origin as of the last physics step.</summary>
    public Vector3 Position => CurrentPose().Position;

    public Quaternion Rotation => CurrentPose().Rotation;
    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);
    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);
    public Vector3 WorldCentreOfMass => Position + Rotation.Rotate(CentreOfMass);

    /// <summary>Teleports the body and its transform; the velocities are kept.</summary>
    public void Teleport(Vector3 position, Quaternion rotation)
    {
        if (!position.IsFinite() || !rotation.IsFinite())
        {
            Refuse("A pose");
            return;
        }

        Transform.SetPositionAndRotation(position, rotation);
        if (Raw != null)
            TakePose(Placement.InWorld(Transform));
    }

    /// <summary>Interpolates the transform by <paramref name="fraction"/> between the poses of the last two steps.</summary>
    internal void Show(float fraction)
    {
        // Between equal poses, rounding would make a body at rest tremble.
        var position = _previousPose.Position == _pose.Position
            ? _pose.Position
            : Vector3.Lerp(_previousPose.Position, _pose.Position, fraction);
        var rotation = _previousPose.Rotation == _pose.Rotation
            ? _pose.Rotation
            : Quaternion.Slerp(_previousPose.Rotation, _pose.Rotation, fraction);
        if (position == _shownPose.Position && rotation == _shownPose.Rotation)
            return;

        _shownPose = _shownPose with { Position = position, Rotation = rotation };
        Transform.SetPositionAndRotation(position, rotation);
    }

    private Placement CurrentPose()
    {
        if (Raw == null)
            return Placement.InWorld(Transform);

        if (IsChanged)
            FollowTransform();
        return _pose;
    }

    private void FollowTransform()
    {
        var pose = Placement.InWorld(Transform);
        if (!pose.HasPoseOf(_shownPose))
            TakePose(pose);
    }

    private void TakePose(Placement pose)
    {
        _pose = _previousPose = _shownPose = pose with { Rotation = Quaternion.Normalize(pose.Rotation) };
        WritePose();
        Wheels.LoseGround();
        Wake();
    }

    private void WritePose()
    {
        Raw!.Orientation = _pose.Rotation.ToSolver();
        Raw.Position = (_pose.Position + _pose.Rotation.Rotate(ShapeCentre)).ToSolver();
    }

    private void ReadPose()
    {
        var rotation = Raw!.Data.Orientation.ToEngine();
        _pose = _pose with { Position = Raw.Data.Position.ToEngine() - rotation.Rotate(ShapeCentre), Rotation = rotation };
    }
}
