/*
 * Searches generated ground for the segments of a ring of radius 10 and checks where the ring is
 * whole and where it ends in caps, without building a view.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Toolbox;

public sealed class ControlPointViewConstructorTests : GameTest
{
    [Fact]
    public void The_ring_closes_on_level_ground()
    {
        AddGround(static (_, _) => 0);

        Assert.All(FindRing(), segment => Assert.Equal(CPSegmentType.Center, segment.SegmentType));
    }

    [Fact]
    public void The_ring_ends_in_caps_on_both_sides_of_a_ditch()
    {
        // The ditch lies only where z > 0 and |x| < 2. At x = 1 the height is -2, at x = 0 it is
        // -4.
        AddGround(static (x, z) => z > 0 ? MathF.Min(0, MathF.Abs(x) * 2 - 4) : 0);

        var ring = FindRing();
        int left = Array.FindIndex(ring, segment => segment.SegmentType == CPSegmentType.Left);
        int right = Array.FindIndex(ring, segment => segment.SegmentType == CPSegmentType.Right);

        Assert.False(ring[0].IsValid);
        Assert.InRange(left, 2, ring.Length / 4);
        // Segment 0 lies in the ditch and the caps mirror each other around it: in a ring of 40
        // with left at 3, right is 37.
        Assert.Equal(ring.Length - left, right);
        Assert.All(ring[(left + 1)..right], segment => Assert.Equal(CPSegmentType.Center, segment.SegmentType));
    }

    private void AddGround(Func<float, float, float> height)
    {
        var ground = MeshCollider.Terrain(new Vector2(40), square: 0.5f, height);
        ground.SceneObject.Layer = Layers.Terrain;
        World.Add(ground);
    }

    private CPSegmentDescriptor[] FindRing() => World.Add(new ControlPointViewConstructor
    {
        Construct = false,
        ControlPointRadius = 10,
        BaseMaterial = new Material(),
        GlowMaterial = new Material(),
        SegmentView = () => throw new InvalidOperationException("Nothing is to be built."),
    }).FindSegments();
}
