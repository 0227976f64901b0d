/*
 * Sets up one segment of a control point's ring from three points on a slope and checks which of
 * its parts are shown, where they stand and how they tilt.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Toolbox;

public sealed class ControlPointSegmentViewTests : GameTest
{
    [Fact]
    public void On_a_slope_the_base_tilts_and_the_glow_stays_level()
    {
        var root = World.Add(new SceneObject());
        var segment = root.AddComponent(new ControlPointSegmentView
        {
            CapLMesh = Part(), CenterMesh = Part(), CapRMesh = Part(), CapLGlow = Part(), CenterGlow = Part(), CapRGlow = Part(),
            MeshLeft = Part().Transform, MeshCenter = Part().Transform, MeshRight = Part().Transform,
            GlowLeft = Part().Transform, GlowCenter = Part().Transform, GlowRight = Part().Transform,
        });

        segment.Setup(new CPSegmentDescriptor(CPSegmentType.Right, [OnSlope(z: 1), OnSlope(z: 0), OnSlope(z: -1)]));

        // The first six children are the meshes and glows, because the initialiser above calls
        // Part for them before the transforms.
        Assert.Equal([segment.CapRMesh, segment.CapRGlow], root.Children.Take(6).Where(model => model.IsActive));
        Assert.Near(new Vector3(9, 9, 1), segment.MeshLeft.Position);
        Assert.Near(new Vector3(9, 9, -1), segment.GlowRight.Position);
        // Angle 90 points to +X on the level. Laid into the slope it becomes (1, 1, 0), at a right
        // angle to the normal (-1, 1, 0).
        Assert.Near(new Vector3(1, 1, 0).Normalized(), segment.MeshLeft.Forward);
        Assert.Near(Vector3.UnitX, segment.GlowLeft.Forward);

        SceneObject Part() => root.AddChild(new SceneObject());
    }

    private static CPSegmentPoint OnSlope(float z) =>
        new(new CastHit { Point = new(9, 9, z), Normal = new Vector3(-1, 1, 0).Normalized() }, Angle: 90);
}
