/*
 * Holds each battle map to rules on navigation, fairness, cover and props. Tests that query the
 * world call Open first, which puts the map's navigation mesh and obstacles into World;
 * FindNearest, FindPath and the casts then answer for that map. Places draws sample points on the
 * mesh, Way measures a path between two of them, and StepsAlongPath walks the path that Way last
 * left in the shared _path, so the two must be called in that order. The navigation file and the
 * prop colliders are checked from the plan, without opening the map.
 */
using Brakmoor.Client.Content;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Tests.Content;

/// <summary>The requirements that every battle map must meet.</summary>
public sealed class MapTests : GameTest
{
    private const float GunHeight = 2.2f;

    private readonly NavPath _path = new();

    public static TheoryData<SceneType> Maps => [.. MapScenes.All.Keys];

    /// <summary>
    /// Compares a new bake with the shipped file byte by byte, so baking and saving must give the
    /// same bytes for the same plan.
    /// </summary>
    [Theory, MemberData(nameof(Maps))]
    public void The_navigation_file_is_a_fresh_bake(SceneType map)
    {
        using MemoryStream fresh = new(), shipped = new();
        NavMeshFile.Save(Battlefield.BakeNavigation(MapScenes.PlanOf(map)), fresh);
        using var file = Battlefield.NavigationFile(map);
        file.CopyTo(shipped);

        Assert.True(fresh.ToArray().SequenceEqual(shipped.ToArray()), "The map has changed: run the playground's bake-navigation.");
    }

    [Theory, MemberData(nameof(Maps))]
    public void Every_place_is_reached_from_every_other_with_room_for_a_hull(SceneType map)
    {
        // The places form a chain: 1000 of them give 999 ways, and as each way must be complete,
        // every later place can be reached from every earlier one without trying all pairs.
        var places = Places(Open(map), 1000);
        foreach (var (from, to) in places.Zip(places.Skip(1)))
        {
            Way(from, to);
            var steps = StepsAlongPath();
            foreach (var (start, end) in steps.Zip(steps.Skip(1)))
            {
                var stretch = end - start;
                int obstacles = LayerMask.Of(Layers.DamageObstacle, Layers.NavigationObstacle);
                // The sphere's centre runs 1.2 m above the steps and its radius is 1.1 m, so
                // obstacles that rise less than 0.1 m above that line are not touched.
                Assert.False(
                    World.Physics.SphereCast(start + Vector3.UnitY * 1.2f, 1.1f, stretch, stretch.Length(), obstacles, out var hit),
                    $"The way from {start} to {end} touches {hit.Collider}.");
            }
        }
    }

    // A slot that a vehicle can enter but not turn in would show as narrow ground far from the bots' mesh.
    [Theory, MemberData(nameof(Maps))]
    public void No_gap_is_just_wide_enough_to_trap_a_vehicle(SceneType map)
    {
        var plan = Open(map);
        // A second bake for a slimmer hull, kept out of World. FindNearest below still searches
        // the shipped mesh, so a corner of this one with no shipped mesh within 2.6 m lies in a
        // slot.
        var narrow = Battlefield.BakeNavigation(plan, new BakeSettings { Half = plan.Land.Reach + 1, Radius = 1, Clearance = 2 });
        var slots =
            from polygon in Enumerable.Range(0, narrow.PolygonCount)
            from corner in narrow.CornersOf(polygon)
            where !World.Navigation.FindNearest(corner.OnGround(narrow.HeightAt(polygon, corner)), 2.6f, out _)
            select corner;

        // Adjoining polygons share corners, so each is reported once.
        AssertNone(slots.Distinct());
    }

    [Theory, MemberData(nameof(Maps))]
    public void Both_teams_have_equal_ways_and_cover_and_cannot_fire_from_base_to_base(SceneType map)
    {
        var plan = Open(map);
        var places = Places(plan, 1500);
        // The points are reversed for the second base so that Zip compares like with like: with
        // points A, B and C, the first base's way to A is set against the second base's way to C.
        var (first, second) = (Survey(plan.Bases[0], plan.ControlPoints), Survey(plan.Bases[1], plan.ControlPoints.Reverse()));

        foreach (var (one, other) in first.Zip(second))
        {
            // The lengths may differ by 3%, which is 6 m on a way of 200 m. Exposure is a share
            // from 0 to 1, so its tolerance is four percentage points.
            Assert.Equal(one.Metres, other.Metres, one.Metres * 0.03f);
            Assert.Equal(one.Exposure, other.Exposure, 0.04f);
        }
        Assert.All(plan.Bases[0], one => Assert.DoesNotContain(plan.Bases[1], other => Sees(plan.Ground(one), plan.Ground(other))));

        // For each point: the mean path length to it, and from what share of the map it can be fired on.
        (float Metres, float Exposure)[] Survey(IReadOnlyList<Spot> spawnPoints, IEnumerable<Spot> points) =>
        [
            .. points.Select(plan.Ground).Select(point => (
                spawnPoints.Average(spawn => Way(plan.Ground(spawn), point)),
                places.Average(place => Sees(place, point) ? 1f : 0))),
        ];
    }

    [Theory, MemberData(nameof(Maps))]
    public void Colliders_of_props_match_what_is_seen_and_are_too_high_to_get_under_a_vehicle(SceneType map)
    {
        List<string> faults = [];
        var props = MapScenes.PlanOf(map).Props.Select(placed => placed.Prop).Distinct();
        foreach (var prop in props.Where(prop => !prop.IsBorder() && !prop.IsStructure()))
        {
            var builder = new MeshBuilder { Smallest = 0.03f };
            prop.Build(builder, seed: 1);
            builder.Mesh.Split(1);
            // Only vertices between 0.4 and 1.4 m up are measured, so a tall face with its corners
            // outside that band counts only through vertices that Split has added.
            var seen = builder.Mesh.Vertices.Select(vertex => vertex.Position).Where(point => point.Y is > 0.4f and < 1.4f)
                .Aggregate(Bounds.Empty, (bounds, point) => bounds.With(point));
            // Colliders that begin 1 m up or higher are left out.
            var solids = prop.Solids().Select(solid => solid.Require<Collider>().Bounds).Where(solid => solid.Min.Y < 1).ToArray();
            var solid = solids.Aggregate(Bounds.Empty, (bounds, each) => bounds.With(each));

            // Compares the low corners and the high corners of both boxes in plan and keeps the
            // worse distance. If the solids stick out 0.3 m on one side only, the result is 0.3.
            float apart = MathF.Max((seen.Min - solid.Min).Flat().Length(), (seen.Max - solid.Max).Flat().Length());
            // Negated so that NaN is a fault too: every comparison with NaN is false, and a plain
            // "apart >= tolerance" would let it pass.
            if (!(apart < ToleranceOf(prop)))
                faults.Add($"{prop.GetType().Name}: its solids are {apart} m off.");
            if (solids.Any(each => each.Max.Y < Solid.MinHeight))
                faults.Add($"{prop.GetType().Name} is too low.");
        }
        AssertNone(faults.Distinct());

        static float ToleranceOf(Prop prop) => prop switch
        {
            Crag or LoadingDeck => 1,
            Tor or OldPine or FallenPine => 0.6f,
            _ => 0.4f,
        };
    }

    [Theory, MemberData(nameof(Maps))]
    public void Breakable_props_stand_on_drivable_ground_clear_of_solids_and_spawn_points(SceneType map)
    {
        var plan = Open(map);
        // A prop is misplaced on any one of three counts: no mesh within 3.2 m, a wall between it
        // and the nearest mesh, or a spawn point closer than 4 m. The wall check uses the point
        // that the first search found, so it has to come second.
        var misplaced =
            from placed in plan.Breakables
            where placed.Prop is Breakable { Health: 0 }
            let foot = plan.Ground(placed.At)
            where !World.Navigation.FindNearest(foot, 3.2f, out var nearest)
                || World.Physics.LineCast(nearest.Position + Vector3.UnitY, foot + Vector3.UnitY, Layers.Masks.Wall, out _)
                || plan.Bases.SelectMany(spots => spots).Any(spawn => Vector3.Distance(plan.Ground(spawn), foot) < 4)
            select placed.At;

        // Without this, a map with no breakables would pass with nothing checked.
        Assert.NotEmpty(plan.Breakables);
        AssertNone(misplaced);
    }

    // Bots and the lock-on ignore fog, so cover has to keep every fight within the visibility.
    [Fact]
    public void No_line_of_fire_in_the_snowstorm_is_longer_than_70_metres()
    {
        const float visibility = 70, highestMuzzle = 3.86f, spacing = 0.75f;
        Open(SceneType.Snowstorm);
        var mesh = World.Navigation.Mesh!;

        // The longest lines end on the mesh's outline. The halves are the same, so the southern lines are enough.
        Vector3[] muzzles =
        [
            .. from polygon in Enumerable.Range(0, mesh.PolygonCount)
               from point in Cover.Walk(mesh.CornersOf(polygon), spacing)
               where !World.Navigation.FindNearest((point.At + point.Outwards * 0.2f).OnGround(), 0.1f, out _)
               select point.At.OnGround(highestMuzzle),
        ];
        // Comparing X takes each pair once, and the sum of Z keeps lines whose middle is at Z 0 or
        // below, such as from -30 to 20. The distance is tested before the line cast, which spares
        // a cast for every short pair.
        var longLines =
            from one in muzzles
            from other in muzzles
            where one.X < other.X && one.Z + other.Z <= 0 && Vector3.Distance(one, other) > visibility
            where !World.Physics.LineCast(one, other, Layers.Masks.DamageObstacle, out _)
            select (one, other);

        // Too few muzzles would prove little, and the pairs grow with the square: 8000 muzzles
        // make 64 million.
        Assert.InRange(muzzles.Length, 1000, 8000);
        // The query is lazy, so casting stops at the tenth long line.
        AssertNone(longLines.Take(10));
    }

    /// <summary>
    /// Runs the query once and lists its items one to a line; an empty sequence gives an empty text
    /// and passes.
    /// </summary>
    private static void AssertNone<T>(IEnumerable<T> faults)
    {
        if (string.Join('\n', faults) is { Length: > 0 } list)
            Assert.Fail(list);
    }

    /// <summary>
    /// The mesh comes from the shipped file but the obstacles from the plan, so the two agree only
    /// while the file is a fresh bake.
    /// </summary>
    private MapPlan Open(SceneType map)
    {
        using var file = Battlefield.NavigationFile(map);
        World.Add(new NavigationSurface(NavMeshFile.Load(file)));
        World.Add(Battlefield.Obstacles(MapScenes.PlanOf(map)));
        return MapScenes.PlanOf(map);
    }

    /// <summary>
    /// The fixed seed gives the same places on every run. A point with no mesh within 3 m of the
    /// chosen floor is thrown away and drawn again until the count is reached, so the map must be
    /// open before this is called.
    /// </summary>
    private List<Vector3> Places(MapPlan plan, int count)
    {
        var random = new RandomSource(1);
        List<Vector3> places = [];
        while (places.Count < count)
        {
            var point = new Vector2(random.Range(-1, 1f), random.Range(-1, 1f)) * plan.Land.Half;
            if (World.Navigation.FindNearest(plan.Land.On(point.X, point.Y, random.Pick(plan.Floors) + 1), 3, out var ground))
                places.Add(ground.Position);
        }
        return places;
    }

    /// <summary>
    /// Adds up the straight legs between corners. An incomplete path fails the test here, as its
    /// length would be too short to compare.
    /// </summary>
    private float Way(Vector3 from, Vector3 to)
    {
        World.Navigation.FindPath(from, to, _path);
        Assert.Equal(PathStatus.Complete, _path.Status);
        return _path.Corners.Zip(_path.Corners.Skip(1), Vector3.Distance).Sum();
    }

    // A path has corners only where it turns. Between them the ground may rise and fall.
    private List<Vector3> StepsAlongPath()
    {
        List<Vector3> steps = [_path.Corners[0]];
        foreach (var corner in _path.Corners)
        {
            // Height is left out of the comparison because the steps take theirs from the mesh,
            // not from the corner. The first corner is already in the list and adds nothing.
            while (steps[^1].XZ() != corner.XZ())
            {
                // The target gets the current height, so a step is level and at most 4 m long. A
                // corner 10 m away is reached at 4, 8 and 10 m, and the last step lands on it
                // exactly, which ends the loop.
                var step = Vector3.MoveTowards(steps[^1], corner with { Y = steps[^1].Y }, 4);
                Assert.True(World.Navigation.FindNearest(step, 3, out var ground), $"The path leaves the mesh at {step}.");
                // Only the height is taken from the mesh. Its X and Z could pull the step off the
                // line and keep it from ever meeting the corner.
                steps.Add(step with { Y = ground.Position.Y });
            }
        }
        return steps;
    }

    /// <summary>
    /// Both ends are raised to gun height, so callers pass points on the ground.
    /// </summary>
    private bool Sees(Vector3 from, Vector3 to) =>
        !World.Physics.LineCast(from + Vector3.UnitY * GunHeight, to + Vector3.UnitY * GunHeight, Layers.Masks.DamageObstacle, out _);
}
