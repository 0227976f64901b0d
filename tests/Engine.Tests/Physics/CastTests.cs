/*
 * Tests ray, line, sphere and box casts and the sphere overlap against small scenes. Each test
 * fills its world through the helpers of the base class and queries it at once, without running a
 * step. Positions are chosen so that the expected distance or the first collider follows from
 * simple sums.
 */
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Physics;

public sealed class CastTests : PhysicsTest
{
    [Theory]
    [InlineData("ray", 4)]
    [InlineData("line", 4)]
    [InlineData("sphere", 3.5f)]
    [InlineData("box", 3.75f)]
    public void A_cast_that_starts_in_a_collider_hits_what_lies_behind_it(string shape, float distance)
    {
        // The cast starts inside this box, which must not count. The near face of the box behind
        // is at z = 5 - 1 = 4; a sphere of radius 0.5 stops at 3.5 and a box of half size 0.25 at
        // 3.75.
        AddBox(Vector3.Zero, 2);
        var behind = AddBox(new(0, 0, 5), 2);

        CastHit hit;
        // The ray's direction has length 3, yet its distance must come out in metres. The line
        // ends at 4.1, just past the face.
        Assert.True(shape switch
        {
            "ray" => World.Physics.RayCast(default, Vector3.UnitZ * 3, 20, LayerMask.All, out hit),
            "line" => World.Physics.LineCast(default, new(0, 0, 4.1f), LayerMask.All, out hit),
            "sphere" => World.Physics.SphereCast(default, 0.5f, Vector3.UnitZ, 20, LayerMask.All, out hit),
            _ => World.Physics.BoxCast(default, new(0.25f), Quaternion.Identity, Vector3.UnitZ, 20, LayerMask.All, out hit),
        });
        Assert.Same(behind, hit.Collider);
        Assert.Equal(distance, hit.Distance, 0.01f);
        // The point is where the shapes touch, not the centre of the moving one, so it is the same
        // for each shape.
        Assert.Equal(4, hit.Point.Z, 0.01f);
        Assert.Near(-Vector3.UnitZ, hit.Normal);
    }

    [Fact]
    public void A_cast_can_be_filtered_by_layer_trigger_and_body()
    {
        // The four stand in a row along z, so each filter is judged by the nearest one it lets
        // through. The plain mask already skips the trigger.
        var trigger = AddBox(new(0, 0, 2), 1, isTrigger: true);
        var body = AddBody(new(0, 0, 4));
        var wall = AddBox(new(0, 0, 6), 1);
        var far = AddBox(new(0, 0, 8), 1);
        far.SceneObject.Layer = 31;

        Assert.Same(body, First(LayerMask.All)?.Body);
        Assert.Same(trigger, First(new CastFilter(LayerMask.All) { SeesTriggers = true }));
        Assert.Same(wall, First(new CastFilter(LayerMask.All) { Except = body }));
        Assert.Same(wall, First(new CastFilter(LayerMask.All) { OnlyFixed = true }));
        Assert.Same(far, First(LayerMask.Of(31)));
        Assert.Null(First(LayerMask.Of(1, 2)));

        // Null stands for no hit, which the caller gets for layers that hold nothing.
        Collider? First(CastFilter filter) => World.Physics.RayCast(default, Vector3.UnitZ, 20, filter, out var hit) ? hit.Collider : null;
    }

    [Fact]
    public void A_cast_without_a_direction_or_a_place_hits_nothing()
    {
        AddGround();

        // Start and end are the same, so there is no direction to divide out.
        Assert.False(World.Physics.LineCast(Vector3.UnitY, Vector3.UnitY, LayerMask.All, out _));
        Assert.False(World.Physics.SphereCast(new(float.NaN), 1, -Vector3.UnitY, 20, LayerMask.All, out _));
    }

    [Theory]
    [InlineData(0.4f, 0.4f, "the edge inside a square")]
    [InlineData(0.3f, 0, "the edge between two squares")]
    [InlineData(0, -0.7f, "the edge between two rows")]
    [InlineData(0, 0, "the corner of six triangles")]
    public void A_ray_hits_one_triangle_where_several_meet(float x, float z, string place)
    {
        // The product x * z bends the surface, so neighbouring triangles do not lie in one plane.
        // Vertices are 1 m apart, which puts the rows' points exactly on shared edges and on the
        // middle vertex.
        World.Add(MeshCollider.Terrain(new(2), 1, (x, z) => x * z + z / 3));
        List<CastHit> hits = [];

        World.Physics.RayCastAll(new(x, 5, z), -Vector3.UnitY, 9, LayerMask.All, hits);

        // Two hits would mean a shared edge counted twice, and none that the ray slipped through.
        Assert.True(hits.Count == 1, $"{place}: {hits.Count} hits");
    }

    [Fact]
    public void An_overlap_names_each_collider_that_reaches_into_it_once()
    {
        // Many triangles of this terrain lie within the sphere, but the collider may be listed
        // only once.
        var terrain = World.Add(MeshCollider.Terrain(new(8), 1, (_, _) => 0));
        var near = AddBox(new(2, 0, 0), 1);
        // Its nearest corner is at (1.8, 0, 1.8), about 2.55 m away. It overlaps the bounding box
        // of the sphere but not the sphere itself.
        AddBox(new(2.3f, 0, 2.3f), 1);
        List<Collider> found = [];

        World.Physics.OverlapSphere(default, 2, LayerMask.All, found);
        // The order of the results is not fixed, so the terrain is sorted to the end: false comes
        // before true.
        Assert.Equal([near, terrain], found.OrderBy(collider => collider == terrain));
    }

    [Fact]
    public void Casts_and_overlaps_allocate_nothing()
    {
        AddGround();
        AddBody(Vector3.UnitY);
        List<Collider> colliders = [];
        List<CastHit> hits = [];
        // A first round gives the lists and internal buffers their size, so that only lasting
        // allocations are measured.
        CastAll();

        Assert.Equal(0, Allocations.Of(CastAll));

        void CastAll()
        {
            var above = new Vector3(0, 5, 0);
            World.Physics.RayCast(above, -above, 9, LayerMask.All, out _);
            World.Physics.RayCastAll(above, -above, 9, LayerMask.All, hits);
            World.Physics.SphereCast(above, 1, -above, 9, LayerMask.All, out _);
            World.Physics.BoxCast(above, Vector3.One, Quaternion.Identity, -above, 9, LayerMask.All, out _);
            World.Physics.OverlapSphere(default, 2, LayerMask.All, colliders);
        }
    }
}
