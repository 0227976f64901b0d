/*
 * Tests path finding on a navigation mesh baked from the physics colliders of a Yard. The test
 * framework makes one Yard for the whole class but a new instance for each test, so the navigator
 * and its world are shared while the path buffer is not. Some tests compare with lengths known
 * from the layout. Others use random places and check paths against each other and, by casts into
 * the physics world, against the colliders themselves. Each search overwrites the path buffer, so
 * whatever is needed later has to be read out first.
 */
using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Navigation;

public sealed class NavigationTests(Yard yard) : IClassFixture<Yard>
{
    private readonly Navigator _navigator = yard.World.Navigation;
    private readonly NavPath _path = new();

    /// <summary>
    /// Lengths are horizontal metres. From the bridge to the ground below, about 40 lead down to
    /// the foot of a ramp and the rest go round it and back underneath. The court's wall stands at
    /// x = -32, 17 m from the start, and the partial path ends short of it by the clearance.
    /// </summary>
    public static TheoryData<string, float[], float[], PathStatus, float> Ways => new()
    {
        { "over open ground, through a parked vehicle", [-20, 0, -50], [0, 0, -50], PathStatus.Complete, 20 },
        { "under the bridge", [-10, 0, 0], [10, 0, 0], PathStatus.Complete, 20 },
        { "over the bridge", [0, 5, -15], [0, 5, 15], PathStatus.Complete, 30 },
        { "round the wall", [-25, 0, -10], [-25, 0, 10], PathStatus.Complete, 29 },
        { "from the bridge to the ground below", [0, 5, 0], [0, 0, 0], PathStatus.Complete, 92 },
        { "up to the wall of the court", [-15, 0, 40], [-37, 0, 40], PathStatus.Partial, 14 },
        { "onto an obstacle", [-20, 0, -40], [-40, 0.2f, -40], PathStatus.Invalid, 0 },
        { "to no place", [-20, 0, -40], [float.NaN, 0, 0], PathStatus.Invalid, 0 },
    };

    [Theory, MemberData(nameof(Ways))]
    public void A_path_is_found_with_its_status_and_length(string way, float[] from, float[] to, PathStatus status, float length)
    {
        bool found = _navigator.FindPath(new(from), new(to), _path);

        // The name is on both sides only so that a failure shows which way it was. A partial path
        // also counts as found.
        Assert.Equal((way, status, status != PathStatus.Invalid), (way, _path.Status, found));
        // The tolerance is a tenth of the length, so an invalid path must have a length of exactly
        // 0.
        Assert.Equal(length, LengthOf(_path), length * 0.1f);
    }

    [Fact]
    public void The_nearest_place_on_a_ramp_lies_right_below_and_has_its_normal()
    {
        Assert.True(_navigator.FindNearest(new(0, 4, 30), 3, out var point));

        // The true nearest point of a 14 degree slope 1.5 m below would lie about 0.35 m to the
        // side, so this tolerance demands the point straight below.
        Assert.True(Vector3.Distance(new(0, 2.5f, 30), point.Position) < 0.1f);
        Assert.Equal(14, Vector3.Angle(point.Normal, Vector3.UnitY), 1f);
        // From a height of 9 the ramp is 6.5 m down, beyond the reach of 3.
        Assert.False(_navigator.FindNearest(new(0, 9, 30), 3, out _));
    }

    /// <summary>
    /// Compares byte by byte with the bake made in the fixture's constructor, so the result may not
    /// vary between runs nor with the navigation surface added since.
    /// </summary>
    [Fact]
    public void A_bake_always_gives_the_same_file() => Assert.Equal(yard.File, yard.Bake());

    [Fact]
    public void A_destroyed_map_removes_its_navigation_mesh_unless_another_map_has_replaced_it()
    {
        using var world = new World();
        var first = world.Add(new NavigationSurface(_navigator.Mesh!));
        var second = world.Add(new NavigationSurface(NavMeshFile.Load(new MemoryStream(yard.File))));

        // The second surface has already replaced the first, so destroying the first must leave
        // the second in use.
        first.SceneObject.DestroyNow();
        Assert.True(world.Navigation.FindPath(Vector3.Zero, Vector3.UnitX, _path));
        second.SceneObject.DestroyNow();
        Assert.False(world.Navigation.FindPath(Vector3.Zero, Vector3.UnitX, _path));
        // The search before this one filled the buffer, so a failed search has to clear it.
        Assert.Empty(_path.Corners);
    }

    [Fact]
    public void Random_paths_keep_clear_of_everything_stay_on_their_storey_and_make_no_detours()
    {
        var places = RandomPlaces();
        int complete = 0;
        // Slides a window of three over the places: start, goal, and a third one for the detour
        // check.
        for (int i = 2; i < places.Length; i++)
        {
            if (!_navigator.FindPath(places[i - 2], places[i - 1], _path))
                continue;

            AssertDrivable(_path.Corners);
            if (_path.Status != PathStatus.Complete)
                continue;

            complete++;
            // Taken out now because LengthBetween searches into the same buffer.
            var (start, end, length) = (_path.Corners[0], _path.Corners[^1], LengthOf(_path));
            Assert.True(Vector3.Distance(end, places[i - 1]) <= 2);
            // The clearance at corners makes paths a little longer than the shortest.
            Assert.Equal(length, LengthBetween(end, start), 0.1f * length);
            // A path may not be clearly longer than going through a third place. If either leg is
            // incomplete its length is infinite and the check passes.
            Assert.False(length > 1.1f * (LengthBetween(start, places[i]) + LengthBetween(places[i], end)) + 1);
        }
        // Keeps the test from passing on skipped rounds: more than 1000 of the 1998 must be
        // complete.
        Assert.True(complete > 1000);
    }

    [Fact]
    public void Searching_allocates_nothing_after_the_first_paths()
    {
        var places = RandomPlaces();
        // The first pass lets the buffers grow to what these searches need; the same searches are
        // then measured.
        SearchAll();

        Assert.Equal(0, Allocations.Of(SearchAll));

        void SearchAll()
        {
            for (int i = 1; i < places.Length; i++)
                _navigator.FindPath(places[i - 1], places[i], _path);
        }
    }

    /// <summary>
    /// Ignores height, so a ramp counts with its ground length; a path without corners gives 0.
    /// </summary>
    private static float LengthOf(NavPath path) =>
        path.Corners.Zip(path.Corners.Skip(1), (from, to) => Vector2.Distance(from.XZ(), to.XZ())).Sum();

    private float LengthBetween(Vector3 from, Vector3 to) =>
        _navigator.FindPath(from, to, _path) && _path.Status == PathStatus.Complete ? LengthOf(_path) : float.PositiveInfinity;

    /// <summary>Vehicle centres on whatever is below random points: ground, bridge or rock.</summary>
    private Vector3[] RandomPlaces()
    {
        var random = new RandomSource(1);
        // The bridge deck spans heights 4.5 to 5, so starts between 3 and 9 land both below it and
        // on it.
        return [.. Enumerable.Range(0, 2000).Select(_ => Above(new(Along(), random.Range(3f, 9f), Along()), 1))];

        float Along() => random.Range(-Yard.Half, Yard.Half);
    }

    /// <summary>
    /// Only what lies below the start counts: over the bridge's middle, a start at 4 finds the
    /// ground and one at 6 finds the deck.
    /// </summary>
    private Vector3 Above(Vector3 point, float height)
    {
        // A sphere, since a ray may slip between two triangles.
        var filter = new CastFilter(LayerMask.All) { OnlyFixed = true };
        if (!yard.World.Physics.RayCast(point, -Vector3.UnitY, 99, filter, out var hit))
            yard.World.Physics.SphereCast(point, 0.02f, -Vector3.UnitY, 99, filter, out hit);
        return point with { Y = hit.Point.Y + height };
    }

    /// <summary>Drives both flanks and the middle of a vehicle 3 m wide along a path, as the ground leads.</summary>
    private void AssertDrivable(List<Vector3> corners)
    {
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            var along = (to - from).Flat();
            // Gives at least one step, each shorter than 1 m: 2.5 m makes 3 steps of 0.83.
            int steps = (int)along.Length() + 1;
            foreach (float side in (float[])[-1.5f, 0, 1.5f])
            {
                var at = Above(from + Vector3.UnitY * 1.5f + Vector3.Cross(Vector3.UnitY, along).Normalized() * side, 0.8f);
                for (int step = 0; step < steps; step++)
                {
                    // Looks down from 1.5 m above the last ground (0.8 + 0.7), low enough to stay
                    // under a bridge.
                    var next = Above(at + along / steps + Vector3.UnitY * 0.7f, 0.8f);
                    Assert.False(yard.World.Physics.LineCast(at, next, new CastFilter(LayerMask.All) { OnlyFixed = true }, out _));
                    Assert.Equal(at.Y, next.Y, 1.1f);
                    at = next;
                }
                // Having followed the ground, the probe must arrive at the corner's own height;
                // ending on another storey would be several metres off.
                Assert.Equal(to.Y + 0.8f, at.Y, 1f);
            }
        }
    }
}
