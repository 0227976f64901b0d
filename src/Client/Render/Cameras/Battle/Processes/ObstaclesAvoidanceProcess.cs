namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Slides the lens toward a point above the vehicle: in front of ground and walls that it would touch or be behind, quickly in front of
/// those that would hide the vehicle, and softly back when they have gone. It looks ahead, so that it arrives at a wall gradually.
/// The camera's own object stays where it is, so aiming is not disturbed.
/// </summary>
public sealed class ObstaclesAvoidanceProcess : LegacyCameraProcess
{
    /// <summary>A margin, because a cast ignores colliders that it overlaps at its start.</summary>
    private const float Gap = 0.05f;

    private const float UncoverDamping = 12;

    /// <summary>The vehicle counts as hidden only if both points this far to its sides are, so a post does not hide it.</summary>
    private const float Flank = 0.6f;

    private const int Halvings = 7;

    /// <summary>The distance between the places that are tried behind an obstacle (m).</summary>
    private const float SearchStep = 0.8f;

    /// <summary>How often and how far apart in time it looks ahead (s).</summary>
    private const int Looks = 8;
    private const float LookInterval = 0.05f;

    /// <summary>It sets out only for what this many looks find. Of what is later, too much never comes.</summary>
    private const int LikelyLooks = 6;

    private const float TurnDamping = 30;

    /// <summary>The lens passes through trunks and posts up to this width (m): whatever is that close to it is not drawn.</summary>
    private const float MaxPostWidth = 1.7f;

    /// <summary>The radius around the lens in which posts are not drawn while it is beside no wall, which would get a hole (m).</summary>
    private const float ClearRadius = 1.2f;

    private readonly List<Collider> _touched = [];
    private float _pullIn, _turnSpeed;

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
        float needed = WayToOpen(data.Position, start);
        float wanted = needed + WayToSight(target, data.Position + inwards * needed, start);
        var (soon, speed) = LookAhead(data, target, start);

        // It does not go back from where it will be needed in a moment.
        wanted = MathF.Max(wanted, MathF.Min(soon, _pullIn));
        float next = Approach(_pullIn, wanted, wanted > _pullIn ? UncoverDamping : DefaultData.CollisionDamping);
        if (speed > 0)
            next = MathF.Max(next, _pullIn + speed * Clock.Delta);
        _pullIn = MathX.Clamp(next, needed, wholeWay);
        data.Closeness = MathX.InverseLerp(0, wholeWay, _pullIn);

        bool isBesideWall = IsWallWithin(ClearRadius, data.Position + inwards * _pullIn, Layers.Masks.Wall);
        data.ClearRadius = Approach(data.ClearRadius, isBesideWall ? DefaultData.SphereCastRadius : ClearRadius, UncoverDamping);

        // The transform is not updated for this frame yet, so the offset is computed from the camera data.
        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(inwards * _pullIn);
    }

    /// <summary>Just above the vehicle's guns, or as near to that as a low roof or a slope allows.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target)
    {
        var above = target.PivotFor(data.PlaneForward) + Vector3.UnitY * DefaultData.CloseHeight;
        return Cast(target.CenterPosition, above, out var hit)
            ? Vector3.MoveTowards(target.CenterPosition, above, MathF.Max(hit.Distance - Gap, 0))
            : above;
    }

    /// <summary>How far in the lens will have to be soon, and how fast it must go in to get there evenly.</summary>
    private (float Soon, float Speed) LookAhead(GameCameraData data, ICameraTarget target, Vector3 start)
    {
        if (Clock.Delta == 0)
            return default;

        _turnSpeed = Approach(_turnSpeed, data.HorizontalAngleDelta / Clock.Delta, TurnDamping);
        var velocity = target.CurrentVelocity;
        var end = start + velocity * (Looks * LookInterval);
        float free = Cast(start, end, out var hit) ? hit.Distance : float.PositiveInfinity;
        float soon = 0, speed = 0;
        for (int look = 1; look <= Looks; look++)
        {
            float seconds = look * LookInterval;
            var startThen = start + (velocity * seconds).ClampLength(free);
            var lensThen = startThen + Quaternion.Yaw(_turnSpeed * seconds).Rotate(data.Position - start);
            float way = WayToOpen(lensThen, startThen);
            soon = MathF.Max(soon, way);
            if (look <= LikelyLooks)
                speed = MathF.Max(speed, (way - _pullIn) / seconds);
        }
        return (soon, speed);
    }

    /// <summary>How far the lens has to go toward the start point until it touches nothing and no wall is in between.</summary>
    private float WayToOpen(Vector3 lens, Vector3 start)
    {
        if (!Cast(start, lens, out var hit))
            return 0;

        var inwards = (start - lens).Normalized();
        float wayToFront = Vector3.Dot(hit.Point + hit.Normal * DefaultData.ObstacleOffset - lens, inwards);
        for (float way = 0; way < wayToFront; way += SearchStep)
        {
            if (!IsOpen(lens + inwards * way, start))
                continue;

            float blocked = MathF.Max(way - SearchStep, 0), open = way;
            for (int i = 0; i < Halvings && open > blocked; i++)
            {
                float between = (blocked + open) / 2;
                (blocked, open) = IsOpen(lens + inwards * between, start) ? (blocked, between) : (between, open);
            }
            return open;
        }
        return wayToFront;
    }

    /// <summary>Posts in between do not count: they are not drawn there.</summary>
    private bool IsOpen(Vector3 lens, Vector3 start) =>
        Sees(lens, start, Layers.Masks.CameraObstacle) && !IsWallWithin(DefaultData.SphereCastRadius, lens, Layers.Masks.CameraObstacle);

    private bool IsWallWithin(float radius, Vector3 lens, int obstacles)
    {
        World.Physics.OverlapSphere(lens, radius, obstacles, _touched);
        foreach (var collider in _touched)
        {
            var size = collider.Bounds.Size;
            if (MathF.Max(size.X, size.Z) > MaxPostWidth)
                return true;
        }
        return false;
    }

    /// <summary>How far the lens has to go toward the start point until it sees the vehicle.</summary>
    private float WayToSight(ICameraTarget target, Vector3 lens, Vector3 start)
    {
        if (Sees(lens, target.CenterPosition, Layers.Masks.DamageObstacle))
            return 0;

        var (hidden, seen) = (lens, start);
        for (int i = 0; i < Halvings; i++)
        {
            var between = (hidden + seen) / 2;
            (hidden, seen) = Sees(between, target.CenterPosition, Layers.Masks.DamageObstacle) ? (hidden, between) : (between, seen);
        }
        return Vector3.Distance(lens, seen);
    }

    /// <summary>Casts from the vehicle, because a ray from below the ground would not hit it.</summary>
    private bool Sees(Vector3 lens, Vector3 point, int obstacles)
    {
        var flank = Vector3.Cross(Vector3.UnitY, point - lens).Normalized() * Flank;
        return !World.Physics.LineCast(point + flank, lens, obstacles, out _)
            || !World.Physics.LineCast(point - flank, lens, obstacles, out _);
    }

    private bool Cast(Vector3 from, Vector3 to, out CastHit hit) => World.Physics.SphereCast(
        from, DefaultData.SphereCastRadius, to - from, Vector3.Distance(from, to), Layers.Masks.CameraObstacle, out hit);
}
