namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Slides the lens toward a point above the vehicle: at once in front of ground and walls that it would touch, quickly in front of
/// those that would hide the vehicle, and softly back when they have gone. The camera's own object stays where it is, so aiming
/// is not disturbed.
/// </summary>
public sealed class ObstaclesAvoidanceProcess : LegacyCameraProcess
{
    /// <summary>A margin, because a cast ignores colliders that it overlaps at its start.</summary>
    private const float Gap = 0.05f;

    private const float AsGoodAsOut = 0.1f;
    private const float UncoverDamping = 12;

    /// <summary>The vehicle counts as hidden only if both points this far to its sides are, so a post does not hide it.</summary>
    private const float Flank = 0.6f;

    private const int Halvings = 7;

    private readonly List<Collider> _touched = [];
    private float _pullIn;

    public override void UpdateData(GameCameraData data)
    {
        if (data.Target is not { } target || data.SmoothMoveToNewTarget)
            return;

        var offset = DefaultData.CollisionOffset;
        if (target.RequestedCameraBehaviour != CameraBehaviourType.Vehicle)
        {
            data.Closeness = 0;
            offset.LocalPosition = Vector3.LerpClamped(offset.LocalPosition, Vector3.Zero, Clock.Delta * DefaultData.CollisionDamping);
            return;
        }

        var start = StartPoint(data, target);
        float wholeWay = Vector3.Distance(start, data.Position);
        var inwards = (start - data.Position).Normalized();
        var goal = !CanStay(data.Position, target) && Cast(start, data.Position, out var hit)
            ? hit.Point + hit.Normal * DefaultData.ObstacleOffset
            : data.Position;
        float needed = Vector3.Dot(goal - data.Position, inwards);
        float wanted = needed + WayToSight(target, goal, start);
        _pullIn = Approach(_pullIn, wanted, wanted > _pullIn ? UncoverDamping : DefaultData.CollisionDamping);
        _pullIn = MathX.Clamp(_pullIn, needed, wholeWay);
        data.Closeness = MathX.InverseLerp(0, wholeWay, _pullIn);

        // The transform is not updated for this frame yet, so the offset is computed from the camera data.
        var lens = goal + inwards * (_pullIn - needed);
        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(lens - data.Position);
    }

    /// <summary>Just above the vehicle's guns, or as near to that as a low roof or a slope allows.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target)
    {
        var above = target.PivotFor(data.PlaneForward) + Vector3.UnitY * DefaultData.CloseHeight;
        return Cast(target.CenterPosition, above, out var hit)
            ? Vector3.MoveTowards(target.CenterPosition, above, MathF.Max(hit.Distance - Gap, 0))
            : above;
    }

    /// <summary>A fully extended lens that touches nothing and sees the vehicle ignores poles passing in between.</summary>
    private bool CanStay(Vector3 place, ICameraTarget target)
    {
        if (_pullIn > AsGoodAsOut || !Sees(place, target, Layers.Masks.CameraObstacle))
            return false;

        World.Physics.OverlapSphere(place, DefaultData.SphereCastRadius, Layers.Masks.CameraObstacle, _touched);
        return _touched.Count == 0;
    }

    /// <summary>How far the lens has to go toward the start point until it sees the vehicle.</summary>
    private float WayToSight(ICameraTarget target, Vector3 lens, Vector3 start)
    {
        if (Sees(lens, target, Layers.Masks.DamageObstacle))
            return 0;

        var (hidden, seen) = (lens, start);
        for (int i = 0; i < Halvings; i++)
        {
            var between = (hidden + seen) / 2;
            (hidden, seen) = Sees(between, target, Layers.Masks.DamageObstacle) ? (hidden, between) : (between, seen);
        }
        return Vector3.Distance(lens, seen);
    }

    /// <summary>Casts from the vehicle, because a ray from below the ground would not hit it.</summary>
    private bool Sees(Vector3 lens, ICameraTarget target, int obstacles)
    {
        var middle = target.CenterPosition;
        var flank = Vector3.Cross(Vector3.UnitY, middle - lens).Normalized() * Flank;
        return !World.Physics.LineCast(middle + flank, lens, obstacles, out _)
            || !World.Physics.LineCast(middle - flank, lens, obstacles, out _);
    }

    private bool Cast(Vector3 from, Vector3 to, out CastHit hit) => World.Physics.SphereCast(
        from, DefaultData.SphereCastRadius, to - from, Vector3.Distance(from, to), Layers.Masks.CameraObstacle, out hit);
}
