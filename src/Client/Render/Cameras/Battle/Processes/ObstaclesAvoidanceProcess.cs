namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Brings the lens nearer to the vehicle where a wall would be in between. It never comes so near that the vehicle leaves the picture:
/// a wall that is still in between is not drawn. The ground and a map's border are passed only for a moment.
/// The camera's own object stays where it is and the lens never leaves its vertical plane, so the guns shoot where the crosshair is.
/// </summary>
public sealed class ObstaclesAvoidanceProcess : LegacyCameraProcess
{
    /// <summary>A margin, because a cast ignores colliders that it overlaps at its start.</summary>
    private const float Gap = 0.05f;

    /// <summary>A wall this close to the lens would be seen from inside (m).</summary>
    private const float NearRadius = 0.4f;

    /// <summary>The lens passes through trunks and posts up to this width (m).</summary>
    private const float MaxPostWidth = 1.7f;

    /// <summary>How near a wall can push the lens, as a share of its usual distance.</summary>
    private const float MinShare = 0.45f;

    /// <summary>In metres per second. Otherwise the lens would jump where a ramp or a deck gets in between.</summary>
    private const float MaxSpeed = 50;

    /// <summary>How fast a wall that is no longer in between appears again, per second. It fades out twice as fast.</summary>
    private const float Fading = 5;

    /// <summary>How much farther out a wall is cut with each metre of height, so that no eaves, signs and lamps are left in the air.</summary>
    private const float Lean = 0.3f;

    private static readonly int Ground = LayerMask.Of(Layers.Terrain), Borders = Ground | LayerMask.Of(Layers.NavigationObstacle);

    public override void UpdateData(GameCameraData data)
    {
        var offset = DefaultData.CollisionOffset;
        float step = Clock.Delta * DefaultData.CollisionDamping;
        if (data is not { SmoothMoveToNewTarget: false, Target: { RequestedCameraBehaviour: CameraBehaviourType.Vehicle } target })
        {
            data.Cuts.Clear();
            data.Closeness = 0;
            if (!data.SmoothMoveToNewTarget)
                offset.LocalPosition = Vector3.LerpClamped(offset.LocalPosition, Vector3.Zero, step);
            return;
        }

        // The transform is not updated for this frame yet, so the offset is computed from the camera data.
        var start = StartPoint(data, target);
        var before = data.Position + data.Rotation.Rotate(offset.LocalPosition);
        var lens = Vector3.LerpClamped(before, FreePlace(start, data.Position), step);
        lens = Vector3.MoveTowards(before, Before(Ground, start, lens), MaxSpeed * Clock.Delta);

        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(lens - data.Position);
        data.Closeness = MathX.Clamp01(1 - Vector3.Distance(start, lens) / Vector3.Distance(start, data.Position));
        CutWalls(data.Cuts, start, lens);
    }

    /// <summary>Just above the vehicle's guns, or as near to that as a low roof or a slope allows, and straight ahead of the camera.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target)
    {
        var above = target.PivotFor(data.PlaneForward) + Vector3.UnitY * DefaultData.CloseHeight;
        above = Before(Layers.Masks.CameraObstacle, target.CenterPosition, above);
        var right = Vector3.Cross(Vector3.UnitY, data.PlaneForward);
        return above - right * Vector3.Dot(above - data.Position, right);
    }

    private Vector3 FreePlace(Vector3 start, Vector3 usual)
    {
        var lens = usual;
        if (Hits(start, lens, DefaultData.SphereCastRadius, Layers.Masks.CameraObstacle, out var hit) && hit.Normal.Y < -0.5f)
            lens.Y = MathF.Max(hit.Point.Y - DefaultData.SphereCastRadius - Gap, start.Y);

        var free = Before(Layers.Masks.CameraObstacle, start, lens);
        float nearest = Vector3.Distance(start, lens) * MinShare;
        return Before(Borders, start, Vector3.Distance(start, free) < nearest ? Vector3.MoveTowards(start, lens, nearest) : free);
    }

    /// <summary>The place on the way at which the lens would touch an obstacle, or else the end.</summary>
    private Vector3 Before(int obstacles, Vector3 start, Vector3 end) =>
        Hits(start, end, DefaultData.SphereCastRadius, obstacles, out var hit) ? Vector3.MoveTowards(start, end, hit.Distance) : end;

    /// <summary>Lets the walls in between, two at a corner, fade out and all others in again.</summary>
    private void CutWalls(List<Cut> cuts, Vector3 start, Vector3 lens)
    {
        float step = Clock.Delta * Fading, foot = start.Y - DefaultData.CloseHeight;
        for (int i = 0; i < cuts.Count; i++)
            cuts[i] = cuts[i] with { Share = cuts[i].Share - step };

        for (int i = 0; i < 2 && Hits(start, lens, NearRadius, Layers.Masks.Wall, out var wall); i++)
        {
            float place = Lean * foot - Vector3.Dot(wall.Normal, wall.Point) - DefaultData.ObstacleOffset;
            var front = new Plane(wall.Normal - Vector3.UnitY * Lean, place);
            int known = cuts.FindIndex(cut => Vector3.Dot(cut.Front.Normal, front.Normal) > 0.7f);
            cuts.Add(new Cut(front, MathF.Min((known < 0 ? 0 : cuts[known].Share) + 3 * step, 1)));
            if (known >= 0)
                cuts.RemoveAt(known);
            start = Vector3.MoveTowards(start, lens, wall.Distance + 2 * Gap);
        }
        cuts.RemoveAll(cut => cut.Share <= 0);
    }

    /// <summary>Whether a sphere touches anything wider than a post on its way.</summary>
    private bool Hits(Vector3 from, Vector3 to, float radius, int obstacles, out CastHit hit)
    {
        float way = Vector3.Distance(from, to), passed = 0;
        while (World.Physics.SphereCast(Vector3.MoveTowards(from, to, passed), radius, to - from, way - passed, obstacles, out hit))
        {
            hit = hit with { Distance = MathF.Max(passed + hit.Distance - Gap, 0) };
            var size = hit.Collider.Bounds.Size;
            if (MathF.Max(size.X, size.Z) > MaxPostWidth)
                return true;

            passed = hit.Distance + 2 * Gap;
        }
        return false;
    }
}
