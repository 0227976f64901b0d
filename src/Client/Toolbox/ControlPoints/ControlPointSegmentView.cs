namespace Brakmoor.Client.Toolbox;

/// <summary>A segment of a control point's ring for uneven ground: its base follows the slope, and its glow stays level.</summary>
public sealed class ControlPointSegmentView : Component
{
    // The models of the three kinds of segment.
    public required SceneObject CapLMesh { get; init; }

    public required SceneObject CenterMesh { get; init; }

    public required SceneObject CapRMesh { get; init; }

    public required SceneObject CapLGlow { get; init; }

    public required SceneObject CenterGlow { get; init; }

    public required SceneObject CapRGlow { get; init; }

    // The bones that bend the models.
    public required Transform MeshLeft { get; init; }

    public required Transform MeshCenter { get; init; }

    public required Transform MeshRight { get; init; }

    public required Transform GlowLeft { get; init; }

    public required Transform GlowCenter { get; init; }

    public required Transform GlowRight { get; init; }

    public void Setup(CPSegmentDescriptor descriptor)
    {
        if (descriptor.Points is not [var left, var centre, var right])
            throw new ArgumentException("A segment needs three points.", nameof(descriptor));

        CapLMesh.IsActive = CapLGlow.IsActive = descriptor.SegmentType == CPSegmentType.Left;
        CenterMesh.IsActive = CenterGlow.IsActive = descriptor.SegmentType == CPSegmentType.Center;
        CapRMesh.IsActive = CapRGlow.IsActive = descriptor.SegmentType == CPSegmentType.Right;

        // First, because the bones are its children.
        Transform.SetPositionAndRotation(centre.Position, MeshRotation(centre));
        Place(MeshLeft, GlowLeft, left);
        Place(MeshCenter, GlowCenter, centre);
        Place(MeshRight, GlowRight, right);
    }

    private static void Place(Transform mesh, Transform glow, CPSegmentPoint point)
    {
        mesh.SetPositionAndRotation(point.Position, MeshRotation(point));
        glow.SetPositionAndRotation(point.Position, Quaternion.Yaw(point.Angle));
    }

    private static Quaternion MeshRotation(CPSegmentPoint point) =>
        Quaternion.LookRotation(Quaternion.Yaw(point.Angle).Rotate(Vector3.UnitZ).ProjectOnPlane(point.Normal));
}
