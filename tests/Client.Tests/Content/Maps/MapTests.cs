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
        var places = Places(Open(map), 1000);
        foreach (var (from, to) in places.Zip(places.Skip(1)))
        {
            Way(from, to);
            foreach (var (start, end) in _path.Corners.Zip(_path.Corners.Skip(1)))
            {
                var stretch = end - start;
                int obstacles = LayerMask.Of(Layers.DamageObstacle, Layers.NavigationObstacle);
                Assert.False(
                    World.Physics.SphereCast(start + Vector3.UnitY * 1.2f, 1.1f, stretch, stretch.Length(), obstacles, out var hit),
                    $"The way from {start} to {end} touches {hit.Collider}.");
            }
        }
    }

    // A slot that a vehicle can enter but not turn in would show as narrow ground far from the bots' mesh.
    [Theory, MemberData(nameof(Maps))]
    public void There_is_no_slot_to_get_wedged_in(SceneType map)
    {
        var plan = Open(map);
        var narrow = Battlefield.BakeNavigation(plan, new BakeSettings { Half = plan.Land.Reach + 1, Radius = 1, Clearance = 2 });
        var slots =
            from polygon in Enumerable.Range(0, narrow.PolygonCount)
            from corner in narrow.CornersOf(polygon)
            where !World.Navigation.FindNearest(corner.OnGround(narrow.HeightAt(polygon, corner)), 2.6f, out _)
            select corner;

        Assert.Equal("", string.Join(' ', slots.Distinct()));
    }

    [Theory, MemberData(nameof(Maps))]
    public void Both_teams_have_equal_ways_and_cover_and_cannot_fire_from_base_to_base(SceneType map)
    {
        var plan = Open(map);
        var places = Places(plan, 1500);
        var (first, second) = (Survey(plan.Bases[0], plan.ControlPoints), Survey(plan.Bases[1], plan.ControlPoints.Reverse()));

        foreach (var (one, other) in first.Zip(second))
        {
            Assert.Equal(one.Metres, other.Metres, one.Metres * 0.02f);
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
    public void What_is_driven_into_is_what_is_seen_and_too_high_to_get_under_a_vehicle(SceneType map)
    {
        foreach (var prop in MapScenes.PlanOf(map).Props.Select(placed => placed.Prop).Where(prop => prop is not Stockade).Distinct())
        {
            var builder = new MeshBuilder { Smallest = 0.03f };
            prop.Build(builder, seed: 1);
            builder.Mesh.Split(1);
            var seen = builder.Mesh.Vertices.Select(vertex => vertex.Position).Where(point => point.Y is > 0.4f and < 1.4f)
                .Aggregate(Bounds.Empty, (bounds, point) => bounds.With(point));
            var solids = prop.Solids().Select(solid => solid.Require<Collider>().Bounds).Where(solid => solid.Min.Y < 1).ToArray();
            var solid = solids.Aggregate(Bounds.Empty, (bounds, each) => bounds.With(each));

            float apart = MathF.Max((seen.Min - solid.Min).Flat().Length(), (seen.Max - solid.Max).Flat().Length());
            Assert.True(apart < (prop is Crag or LoadingDeck ? 1 : 0.4f), $"{prop}: its solids are {apart} m off.");
            Assert.All(solids, each => Assert.True(each.Max.Y >= Solid.MinHeight, $"{prop} is too low."));
        }
    }

    [Theory, MemberData(nameof(Maps))]
    public void Breakable_props_stand_on_drivable_ground_clear_of_solids_and_spawn_points(SceneType map)
    {
        var plan = Open(map);
        var misplaced =
            from placed in plan.Breakables
            where placed.Prop is Breakable { Health: 0 }
            let foot = plan.Ground(placed.At)
            where !World.Navigation.FindNearest(foot, 3.2f, out var nearest)
                || World.Physics.LineCast(nearest.Position + Vector3.UnitY, foot + Vector3.UnitY, Layers.Masks.Wall, out _)
                || plan.Bases.SelectMany(spots => spots).Any(spawn => Vector3.Distance(plan.Ground(spawn), foot) < 4)
            select placed;

        Assert.NotEmpty(plan.Breakables);
        Assert.Equal("", string.Join('\n', misplaced));
    }

    private MapPlan Open(SceneType map)
    {
        using var file = Battlefield.NavigationFile(map);
        World.Add(new NavigationSurface(NavMeshFile.Load(file)));
        World.Add(Battlefield.Obstacles(MapScenes.PlanOf(map)));
        return MapScenes.PlanOf(map);
    }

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

    private float Way(Vector3 from, Vector3 to)
    {
        World.Navigation.FindPath(from, to, _path);
        Assert.Equal(PathStatus.Complete, _path.Status);
        return _path.Corners.Zip(_path.Corners.Skip(1), Vector3.Distance).Sum();
    }

    private bool Sees(Vector3 from, Vector3 to) =>
        !World.Physics.LineCast(from + Vector3.UnitY * GunHeight, to + Vector3.UnitY * GunHeight, Layers.Masks.DamageObstacle, out _);
}
