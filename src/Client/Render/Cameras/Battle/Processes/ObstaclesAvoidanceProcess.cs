using Brakmoor.Client.Battle;
using Brakmoor.Engine.Physics;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Slides the lens along the line of sight, in front of ground and walls: at once when they come, softly back when they have gone.
/// The camera's own object stays where it is, so aiming is not disturbed.
/// </summary>
public sealed class ObstaclesAvoidanceProcess : LegacyCameraProcess
{
    /// <summary>A cast does not see what it touches at its start.</summary>
    private const float Gap = 0.05f;

    private float _pullIn;

    public override void UpdateData(GameCameraData data)
    {
        if (data.Target is not { } target || data.SmoothMoveToNewTarget)
            return;

        var offset = DefaultData.CollisionOffset;
        if (target.RequestedCameraBehaviour != CameraBehaviourType.Vehicle)
        {
            offset.LocalPosition = Vector3.LerpClamped(offset.LocalPosition, Vector3.Zero, Clock.Delta * DefaultData.CollisionDamping);
            return;
        }

        var start = StartPoint(data, target);
        var inwards = (start - data.Position).Normalized();
        var goal = Cast(start, data.Position, out var hit) ? hit.Point + hit.Normal * DefaultData.ObstacleOffset : data.Position;
        float needed = Vector3.Dot(goal - data.Position, inwards);
        _pullIn = MathX.Clamp(Approach(_pullIn, needed, DefaultData.CollisionDamping), needed, Vector3.Distance(start, data.Position));

        // The object has not made this frame's move yet, so the offset is taken from the record.
        var lens = goal + inwards * (_pullIn - needed);
        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(lens - data.Position);
    }

    /// <summary>Where the line of sight passes the vehicle, or as near to that as a low roof or a slope allows.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target)
    {
        var forward = data.Rotation.Rotate(Vector3.UnitZ);
        var abreast = data.Position + (target.PivotFor(data.PlaneForward) - data.Position).Project(forward);
        return Cast(target.CenterPosition, abreast, out var hit)
            ? Vector3.MoveTowards(target.CenterPosition, abreast, MathF.Max(hit.Distance - Gap, 0))
            : abreast;
    }

    private bool Cast(Vector3 from, Vector3 to, out CastHit hit) => World.Physics.SphereCast(
        from, DefaultData.SphereCastRadius, to - from, Vector3.Distance(from, to), Layers.Masks.CameraObstacle, out hit);
}
