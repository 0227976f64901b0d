namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Brings the lens nearer to the vehicle where a wall would be in between. It never comes so near that the vehicle leaves the picture:
/// a wall that is still in between is not drawn. Land is never looked through, and a ship's hull only at right angles.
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

    /// <summary>The cosine of the greatest angle at which a hull is looked through.</summary>
    private const float FaceOn = 0.8f;

    private static readonly CastFilter Walls = new(Layers.Masks.Wall) { Accepts = IsWide };
    private static readonly CastFilter Obstacles = new(Layers.Masks.CameraObstacle) { Accepts = IsWide };
    private static readonly CastFilter Land = new(LayerMask.Of(Layers.Terrain));
    private static readonly CastFilter Hulls = new(Layers.Masks.Wall) { Accepts = IsHull };
    private static readonly CastFilter LandAndHulls = new(Layers.Masks.CameraObstacle) { Accepts = IsLandOrHull };

    private readonly List<CastHit> _wallsInLine = [];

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
        var vehicle = target.CenterPosition;
        var right = Vector3.Cross(Vector3.UnitY, data.PlaneForward);
        var start = StartPoint(data, target, right);
        var borders = LooksThroughHull(data, vehicle) ? Land : LandAndHulls;
        var before = data.Position + data.Rotation.Rotate(offset.LocalPosition);
        var lens = Vector3.LerpClamped(before, FreePlace(vehicle, start, data.Position, borders), step);
        lens = Vector3.MoveTowards(before, Before(borders, start, lens), MaxSpeed * Clock.Delta);
        offset.LocalPosition = Quaternion.Conjugate(data.Rotation).Rotate(lens - data.Position);

        MoveCutsBack(data.Cuts, lens);
        CutWalls(data.Cuts, vehicle - right * Flank, lens);
        CutWalls(data.Cuts, vehicle + right * Flank, lens);
    }

    /// <summary>Returns a place just above the vehicle's guns, or below a low roof, that is straight ahead of the camera.</summary>
    private Vector3 StartPoint(GameCameraData data, ICameraTarget target, Vector3 right)
    {
        var above = target.PivotFor(data.PlaneForward) + Vector3.UnitY * DefaultData.CloseHeight;
        above = Before(Obstacles, target.CenterPosition, above);
        return above - right * Vector3.Dot(above - data.Position, right);
    }

    private bool LooksThroughHull(GameCameraData data, Vector3 vehicle) =>
        World.Physics.LineCast(vehicle, data.Position, Hulls, out var hull) && Vector3.Dot(hull.Normal, data.PlaneForward) > FaceOn;

    private Vector3 FreePlace(Vector3 vehicle, Vector3 start, Vector3 usual, CastFilter borders)
    {
        var lens = usual;
        if (Touches(Obstacles, start, lens, out var hit) && hit.Normal.Y < -0.5f)
            lens.Y = MathF.Max(hit.Point.Y - DefaultData.SphereCastRadius - Gap, start.Y);

        float way = Vector3.Distance(start, Before(Obstacles, start, lens));
        lens = Vector3.MoveTowards(start, lens, MathF.Max(way, Vector3.Distance(start, lens) * MinShare));

        // It must see the vehicle itself over a ridge, a deck or a hull.
        if (!World.Physics.LineCast(vehicle, lens, borders, out hit))
            return lens;

        float free = MathF.Max(hit.Distance - 2 * DefaultData.SphereCastRadius, 0);
        return Vector3.Lerp(start, lens, free / Vector3.Distance(vehicle, lens));
    }

    /// <summary>Returns the place on the way at which the lens would touch an obstacle, or else the end.</summary>
    private Vector3 Before(CastFilter obstacles, Vector3 start, Vector3 end) =>
        Touches(obstacles, start, end, out var hit) ? Vector3.MoveTowards(start, end, MathF.Max(hit.Distance - Gap, 0)) : end;

    private bool Touches(CastFilter obstacles, Vector3 start, Vector3 end, out CastHit hit) =>
        World.Physics.SphereCast(start, DefaultData.SphereCastRadius, end - start, Vector3.Distance(start, end), obstacles, out hit);

    private static bool IsWide(Collider collider) => MathF.Max(collider.Bounds.Size.X, collider.Bounds.Size.Z) > MaxPostWidth;

    private static bool IsHull(Collider collider) => collider.SceneObject.GetAbove<SceneryPart>() is { IsHull: true };

    private static bool IsLandOrHull(Collider collider) => collider.Layer == Layers.Terrain || IsHull(collider);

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
        World.Physics.RayCastAll(vehicle, lens - vehicle, Vector3.Distance(vehicle, lens), Walls, _wallsInLine);
        foreach (var wall in _wallsInLine)
        {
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
}
