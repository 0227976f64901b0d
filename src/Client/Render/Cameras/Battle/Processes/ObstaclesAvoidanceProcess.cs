namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Brings the lens nearer to the vehicle where a wall would be in between. It never comes so near that the vehicle leaves the picture:
/// a wall that is still in between is not drawn. Land, and what holds it back, is never looked through.
/// The camera's own object stays where it is and the lens never leaves its vertical plane, so the guns shoot where the crosshair is.
/// </summary>
public sealed class ObstaclesAvoidanceProcess : LegacyCameraProcess
{
    /// <summary>A margin, because a cast ignores colliders that it overlaps at its start.</summary>
    private const float Gap = 0.05f;

    /// <summary>The lens passes through trunks and posts up to this width (m).</summary>
    private const float MaxPostWidth = 1.7f;

    /// <summary>How near a wall can push the lens, as a share of its usual distance.</summary>
    private const float MinShare = 0.6f;

    /// <summary>In metres per second. Otherwise the lens would jump where a ramp or a deck gets in between.</summary>
    private const float MaxSpeed = 30;

    /// <summary>How fast the cut through a wall moves from the lens to the wall's front, and back (m/s).</summary>
    private const float CutSpeed = 60, ReturnSpeed = 30;

    /// <summary>What must be seen of the vehicle, to either side of its middle (m).</summary>
    private const float Flank = 0.9f;

    /// <summary>The cosine of the greatest angle at which a <see cref="LookThrough.FaceOn"/> prop is looked through.</summary>
    private const float FaceOn = 0.8f;

    private const int MaxWallsInLine = 3;

    private static readonly int Land = LayerMask.Of(Layers.Terrain);

    public override void UpdateData(GameCameraData data)
    {
        var offset = DefaultData.CollisionOffset;
        float step = Clock.Delta * DefaultData.CollisionDamping;
        if (data is not { SmoothMoveToNewTarget: false, Target: { RequestedCameraBehaviour: CameraBehaviourType.Vehicle } target })
        {
            data.Cuts.Clear();
            if (!data.SmoothMoveToNewTarget)
                offset.LocalPosition = Vector3.LerpClamped(offset.LocalPosition, Vector3.Zero, step);
            return;
        }

        // The transform is not updated for this frame yet, so the offset is computed from the camera data.
        var right = Vector3.Cross(Vector3.UnitY, data.PlaneForward);
        var start = StartPoint(data, target, right);
        var before = data.Position + data.Rotation.Rotate(offset.LocalPosition);
        var lens = Vector3.LerpClamped(before, FreePlace(target.CenterPosition, start, data.Position), step);
        lens = Vector3.MoveTowards(before, BeforeFixed(start, lens), MaxSpeed * Clock.Delta);
        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(lens - data.Position);

        MoveCutsBack(data.Cuts, lens);
        CutWalls(data.Cuts, target.CenterPosition - right * Flank, lens);
        CutWalls(data.Cuts, target.CenterPosition + right * Flank, lens);
    }

    /// <summary>Returns a place just above the vehicle's guns, or below a low roof, that is straight ahead of the camera.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target, Vector3 right)
    {
        var above = target.PivotFor(data.PlaneForward) + Vector3.UnitY * DefaultData.CloseHeight;
        above = Before(Layers.Masks.CameraObstacle, target.CenterPosition, above);
        return above - right * Vector3.Dot(above - data.Position, right);
    }

    private Vector3 FreePlace(Vector3 vehicle, Vector3 start, Vector3 usual)
    {
        var lens = usual;
        if (Hits(start, lens, DefaultData.SphereCastRadius, Layers.Masks.CameraObstacle, out var hit) && hit.Normal.Y < -0.5f)
            lens.Y = MathF.Max(hit.Point.Y - DefaultData.SphereCastRadius - Gap, start.Y);

        float way = Vector3.Distance(start, lens);
        way = MathF.Max(Vector3.Distance(start, Before(Layers.Masks.CameraObstacle, start, lens)), way * MinShare);
        lens = BeforeFixed(start, Vector3.MoveTowards(start, lens, way));

        // Nor may a ridge, a deck or a hull be between it and the vehicle itself.
        if (!Hits(vehicle, lens, Gap, Land, out hit) && !Hits(vehicle, lens, Gap, Layers.Masks.Wall, out hit, isFixed: true))
            return lens;

        float free = MathF.Max(hit.Distance - 2 * DefaultData.SphereCastRadius, 0);
        return Vector3.Lerp(start, lens, free / Vector3.Distance(vehicle, lens));
    }

    /// <summary>Returns the place on the way at which the lens would touch an obstacle, or else the end.</summary>
    private Vector3 Before(int layers, Vector3 start, Vector3 end, bool isFixed = false) =>
        Hits(start, end, DefaultData.SphereCastRadius, layers, out var hit, isFixed) ? Vector3.MoveTowards(start, end, hit.Distance) : end;

    // One after the other, because a cast that goes on inside a wall would miss the land in there.
    private Vector3 BeforeFixed(Vector3 start, Vector3 end) =>
        Before(Layers.Masks.Wall, start, Before(Land, start, end), isFixed: true);

    private void MoveCutsBack(List<Cut> cuts, Vector3 lens)
    {
        float back = ReturnSpeed * Clock.Delta;
        for (int i = cuts.Count - 1; i >= 0; i--)
        {
            float depth = DepthOf(cuts[i], lens) - back;
            if (depth > 0)
                cuts[i] = WithDepth(cuts[i], lens, depth);
            else
                cuts.RemoveAt(i);
        }
    }

    /// <summary>Moves the cuts of the walls in a line of sight towards their fronts.</summary>
    private void CutWalls(List<Cut> cuts, Vector3 vehicle, Vector3 lens)
    {
        var start = vehicle;
        for (int i = 0; i < MaxWallsInLine && Hits(start, lens, Gap, Layers.Masks.Wall, out var wall); i++)
        {
            start = Vector3.MoveTowards(start, lens, wall.Distance + 2 * Gap);
            if (wall.Collider.SceneObject.GetAbove<SceneryPart>() is not { } part)
                continue;

            // Of what is above or below, the part behind the vehicle is left out.
            var normal = MathF.Abs(wall.Normal.Y) < 0.7f ? wall.Normal.Flat().Normalized() : (vehicle - lens).Flat().Normalized();
            var goal = new Cut(part.Number, new Plane(normal, -Vector3.Dot(normal, wall.Point) - DefaultData.ObstacleOffset));
            int known = IndexOf(cuts, goal);
            float depth = known < 0 ? 0 : DepthOf(cuts[known], lens);
            if (depth > DepthOf(goal, lens))
                continue; // Another wall of the same prop is nearer to the vehicle.

            goal = WithDepth(goal, lens, MathF.Min(depth + (CutSpeed + ReturnSpeed) * Clock.Delta, DepthOf(goal, lens)));
            if (known < 0)
                cuts.Add(goal);
            else
                cuts[known] = goal;
        }
    }

    private static int IndexOf(List<Cut> cuts, Cut sought)
    {
        for (int i = 0; i < cuts.Count; i++)
        {
            if (cuts[i].Part == sought.Part && Vector3.Dot(cuts[i].Front.Normal, sought.Front.Normal) > 0.7f)
                return i;
        }
        return -1;
    }

    /// <summary>Returns how far the lens is behind a cut.</summary>
    private static float DepthOf(Cut cut, Vector3 lens) => -Plane.DotCoordinate(cut.Front, lens);

    private static Cut WithDepth(Cut cut, Vector3 lens, float depth) =>
        cut with { Front = new Plane(cut.Front.Normal, -depth - Vector3.Dot(cut.Front.Normal, lens)) };

    /// <summary>Whether a sphere touches an obstacle that is wider than a post on its way.</summary>
    /// <param name="isFixed">Only those count that are not looked through.</param>
    private bool Hits(Vector3 from, Vector3 to, float radius, int layers, out CastHit hit, bool isFixed = false)
    {
        float way = Vector3.Distance(from, to), passed = 0;
        var start = from;
        SceneryPart? lookedThrough = null;
        while (World.Physics.SphereCast(start, radius, to - from, way - passed, layers, out hit))
        {
            hit = hit with { Distance = MathF.Max(passed + hit.Distance - Gap, 0) };
            var size = hit.Collider.Bounds.Size;
            var part = hit.Collider.SceneObject.GetAbove<SceneryPart>();
            if (isFixed && part != null && (part == lookedThrough || IsLookedThrough(part, hit.Normal, (from - to).Flat().Normalized())))
                lookedThrough = part;
            else if (MathF.Max(size.X, size.Z) > MaxPostWidth)
                return true;

            passed = hit.Distance + 2 * Gap;
            start = Vector3.MoveTowards(from, to, passed);
        }
        return false;
    }

    private static bool IsLookedThrough(SceneryPart part, Vector3 normal, Vector3 ahead) =>
        part.LookThrough == LookThrough.Always || (part.LookThrough == LookThrough.FaceOn && Vector3.Dot(normal, ahead) > FaceOn);
}
