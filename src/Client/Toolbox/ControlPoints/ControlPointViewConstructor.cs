namespace Brakmoor.Client.Toolbox;

/// <summary>
/// Lays the ring of a control point over uneven ground. It has a gap between two end caps wherever the ground is too steep, too
/// bent or missing. All bases are merged into one mesh, and so are all glows.
/// </summary>
public sealed class ControlPointViewConstructor : EnvironmentConstructor
{
    /// <summary>How far a segment's centre may be from the line between its ends, in metres.</summary>
    public const float MaxBendDelta = 0.25f;

    /// <summary>How much higher than the other one end of a segment may be, in metres.</summary>
    public const float MaxHeightDelta = 1.5f;

    /// <summary>The smallest cosine between the ground's slopes at a segment's centre and at its ends.</summary>
    public const float MinNormalDelta = 0.95f;

    /// <summary>The ground is looked for this far above and below the object.</summary>
    private const float ProbeReach = 30;

    public float ControlPointRadius { get; init; } = 25;
    public float SegmentLength { get; init; } = 1;

    /// <summary>The layers that count as ground.</summary>
    public int CollisionMask { get; init; } = Layers.Masks.Ground;

    public required Material BaseMaterial { get; init; }
    public required Material GlowMaterial { get; init; }

    /// <summary>Creates a segment, whose models are below <see cref="ControlPointMeshGroup"/>s.</summary>
    public required Func<ControlPointSegmentView> SegmentView { get; init; }

    /// <summary>Creates the line from the emitter to a segment. Null leaves the lines out.</summary>
    public Func<LineRenderer>? LaserView { get; init; }

    /// <summary>The emitter's height above the object.</summary>
    public float CentralEmitterYOffset { get; init; }

    /// <summary>The radius of the emitter, at whose rim the lines begin.</summary>
    public float LaserSourceRadius { get; init; } = 1;

    public MeshRenderer? BaseMeshRenderer { get; private set; }
    public MeshRenderer? GlowMeshRenderer { get; private set; }

    /// <summary>Replaces what it has built before.</summary>
    public override void OnConstruct()
    {
        Utils.ClearChildren(SceneObject, immediate: true);
        foreach (var descriptor in FindSegments().Where(segment => segment.IsValid))
        {
            var segment = SegmentView();
            SceneObject.AddChild(segment);
            segment.Setup(descriptor);
            AddLaser(descriptor.Points[1]);
        }

        var groups = SceneObject.AllBelow<ControlPointMeshGroup>().ToLookup(group => group.GlowMesh);
        BaseMeshRenderer = Combine([.. groups[false]], BaseMaterial);
        GlowMeshRenderer = Combine([.. groups[true]], GlowMaterial);
    }

    /// <summary>Returns the whole ring. A segment without valid neighbours is not valid either, as it would have two caps.</summary>
    public CPSegmentDescriptor[] FindSegments()
    {
        int count = Math.Max(3, (int)MathF.Round(MathF.Tau * ControlPointRadius / SegmentLength));
        float width = 360f / count;
        CPSegmentPoint[]?[] segments = [.. Enumerable.Range(0, count).Select(i => FindGround(i * width, width / 2))];
        return [.. segments.Select((points, i) => Describe(points, IsFound(i - 1), IsFound(i + 1)))];

        bool IsFound(int i) => segments[(i + count) % count] != null;
    }

    private static CPSegmentDescriptor Describe(CPSegmentPoint[]? points, bool continuesLeft, bool continuesRight)
    {
        var type = (continuesLeft, continuesRight) switch
        {
            _ when points == null => CPSegmentType.None,
            (true, true) => CPSegmentType.Center,
            (false, true) => CPSegmentType.Left,
            (true, false) => CPSegmentType.Right,
            _ => CPSegmentType.None,
        };
        return new CPSegmentDescriptor(type, points ?? [], IsValid: type != CPSegmentType.None);
    }

    private static bool IsEven(CPSegmentPoint left, CPSegmentPoint centre, CPSegmentPoint right) =>
        MathF.Abs(left.Position.Y - right.Position.Y) <= MaxHeightDelta
        && MathF.Abs((left.Position.Y + right.Position.Y) / 2 - centre.Position.Y) <= MaxBendDelta
        && Vector3.Dot(left.Normal, centre.Normal) >= MinNormalDelta
        && Vector3.Dot(right.Normal, centre.Normal) >= MinNormalDelta;

    private static Vector3 Outwards(float angle) => Quaternion.Yaw(angle).Rotate(Vector3.UnitZ);

    /// <summary>Returns the left end, the centre and the right end of a segment, or null if it cannot lie there.</summary>
    private CPSegmentPoint[]? FindGround(float angle, float halfWidth) =>
        Probe(angle - halfWidth) is { } left && Probe(angle) is { } centre && Probe(angle + halfWidth) is { } right
        && IsEven(left, centre, right)
            ? [left, centre, right]
            : null;

    private CPSegmentPoint? Probe(float angle)
    {
        var above = Transform.Position + Outwards(angle) * ControlPointRadius + Vector3.UnitY * ProbeReach;
        return World.Physics.RayCast(above, -Vector3.UnitY, ProbeReach * 2, CollisionMask, out var hit)
            ? new CPSegmentPoint(hit, angle)
            : null;
    }

    private void AddLaser(CPSegmentPoint end)
    {
        if (LaserView?.Invoke() is not { } laser)
            return;

        SceneObject.AddChild(laser);
        var emitter = Transform.Position + Vector3.UnitY * CentralEmitterYOffset;
        laser.Points = [emitter + Outwards(end.Angle) * LaserSourceRadius, end.Position];
    }

    private MeshRenderer? Combine(ControlPointMeshGroup[] groups, Material material)
    {
        var combined = SceneObject.AddChild(new SceneObject("Combined"));
        foreach (var group in groups)
        {
            combined.AddChild(group.SceneObject, keepWorldPlace: true);
            foreach (var model in group.SceneObject.AllBelow<MeshRenderer>())
                model.Material = material;
        }

        var combiner = combined.AddComponent(new MorvelMeshCombiner());
        combiner.Combine();
        return combiner.Renderer;
    }
}
