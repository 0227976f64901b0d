/*
 * Drives four kinds of vehicle over the colliders and navigation mesh of each map. Driver loads
 * the map, spawns the vehicle and attaches a TestDriver, and has to run before the other helpers
 * because it sets the plan they read. One test follows paths with DriveTo, which steers in short
 * legs; the other two place the vehicle with TakeRunUp and send it at props at full speed, with
 * bare throttle or with the forward key held.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Tests.Battle.Vehicles;
using Brakmoor.Engine.Navigation;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Tests.Content;

/// <summary>Real vehicles on every map, with a driver who follows the bots' paths and backs off from walls.</summary>
public sealed class MapDrivingTests() : VehicleTest(DefinitionsLoader.LoadShipped())
{
    /// <summary>
    /// Lengths are in world units, FullRudderAngle in degrees and LookAhead in seconds.
    /// </summary>
    private const float Speed = 13, RunUp = 12, Arrived = 3, FullRudderAngle = 45, LookAhead = 0.2f, HalfHull = 2.5f, CornerReach = 6;

    private static readonly (string Chassis, string Suspension)[] Vehicles =
    [
        ("vehicle_mongoose", "suspension_4x4_granny"),
        ("vehicle_buffalo", "suspension_6x6_outlander"),
        ("vehicle_highlander", "suspension_tank_recruit"),
        ("vehicle_enterprise", "suspension_legs_spider"),
    ];

    private MapPlan _plan = null!;

    public static TheoryData<SceneType, string, string> Drives =>
        [.. from map in MapScenes.All.Keys from vehicle in Vehicles select (map, vehicle.Chassis, vehicle.Suspension)];

    [Theory, MemberData(nameof(Drives))]
    public void A_vehicle_gets_from_both_bases_to_all_points_and_through_all_lanes(SceneType map, string chassis, string suspension)
    {
        var driver = Driver(map, chassis, suspension);
        // Returns to the base's first spawn point before each control point: base S with points A
        // and B gives S, A, S, B. The control points in a row and the viewpoints follow, each leg
        // starting where the last one ended.
        Spot[] tour =
        [
            .. _plan.Bases.SelectMany(spawnPoints => _plan.ControlPoints.SelectMany(point => (Spot[])[spawnPoints[0], point])),
            .. _plan.ControlPoints,
            .. MapViewpoints.Of(map),
        ];
        foreach (var spot in tour)
            DriveTo(driver, spot);
        Assert.Empty(TakeLog());
    }

    [Theory, MemberData(nameof(Drives))]
    public void A_vehicle_that_rams_a_prop_at_full_speed_stays_on_the_map_and_can_reverse(SceneType map, string chassis, string suspension)
    {
        var driver = Driver(map, chassis, suspension);
        foreach (var (index, (at, prop)) in Targets().Index())
        {
            // Steps of 47 degrees vary the side of approach from prop to prop, yet repeat exactly
            // in each run.
            TakeRunUp(driver, at, from: index * 47);
            // The 12 units of run-up take about 0.9 seconds at speed 13, so the throttle stays on
            // well after the impact.
            driver.Drive(2.5f, throttle: 1);
            var rammed = driver.Body.Position;
            // Each Drive starts its measurements again, so Way below is the distance covered in
            // reverse alone.
            driver.Drive(2.5f, throttle: -1);

            // Outside is negative within the land's border.
            Assert.True(_plan.Land.Outside(rammed.X, rammed.Z) < 0, $"It broke out at {rammed}.");
            Assert.True(driver.Lean < 30, $"It hangs at {driver.Body.Position}, after ramming {prop.GetType().Name}.");

            // In an alley there is a wall right behind it, and it has to turn.
            if (driver.Way <= 3)
                DriveTo(driver, _plan.ControlPoints[1]);
        }
    }

    [Theory, MemberData(nameof(Drives))]
    public void Holding_the_forward_key_steers_a_vehicle_around_props(SceneType map, string chassis, string suspension)
    {
        // HoldKeys turns the stick by the view heading itself, so the camera must stay at heading
        // 0.
        AddCamera();
        var driver = Driver(map, chassis, suspension);
        var props = Targets().Where(placed => placed.At.Z > -60 && !placed.Prop.IsBorder());
        foreach (var (index, (at, prop)) in props.Index())
        {
            float heading = TakeRunUp(driver, at, from: index * 47);
            var start = driver.Body.Position;
            // A wall within half a hull's length of the centre means the vehicle was placed
            // against it, which says nothing about steering.
            bool startsInWall = World.Physics.RayCast(start, driver.Body.Forward, HalfHull, Layers.Masks.Wall, out _);
            if (startsInWall)
                continue;

            driver.HoldKeys(5, Vector2.UnitY, heading);

            // Only progress along the first heading counts; sliding sideways along a prop does
            // not.
            float headway = Vector3.Dot(driver.Body.Position - start, Quaternion.Yaw(heading).Rotate(Vector3.UnitZ));
            // More than the run-up means it got past where the prop stands. A vehicle still moving
            // after five seconds passes too.
            bool hasGoneOn = headway > RunUp || driver.Vehicle.Speed > 2;
            Assert.True(hasGoneOn || IsInCorner(driver), $"It stands at {driver.Body.Position}, before {prop.GetType().Name}.");
        }
    }

    // The two halves of a map have the same colliders.
    private IEnumerable<Placed> Targets() =>
        _plan.Props.Where(placed => placed.At.Z <= 0 && _plan.Land.Outside(placed.At.X, placed.At.Z) < 0.5f && !placed.Prop.IsStructure());

    /// <summary>Whether there are two different props close in front of the vehicle or beside it.</summary>
    private bool IsInCorner(TestDriver driver)
    {
        // Colliders are gathered by their parent object, so several hits on one prop count once.
        HashSet<SceneObject?> props = [];
        // Rays every 15 degrees, leaving out the quarter behind the vehicle.
        for (int angle = -135; angle <= 135; angle += 15)
        {
            var direction = Quaternion.Yaw(angle).Rotate(driver.Body.Forward.Flat());
            if (World.Physics.RayCast(driver.Body.Position, direction, CornerReach, Layers.Masks.Wall, out var hit))
                props.Add(hit.Collider.SceneObject.Parent);
        }
        return props.Count > 1;
    }

    /// <returns>The heading at which the vehicle now rushes at the spot.</returns>
    private float TakeRunUp(TestDriver driver, Spot spot, float from)
    {
        var runUp = _plan.Ground(spot) + Quaternion.Yaw(from).Rotate(Vector3.UnitZ) * RunUp;
        // The wanted start may lie in a wall or off the map, so the nearest point on the mesh is
        // used, and the heading is worked out from there.
        Assert.True(World.Navigation.FindNearest(runUp, 20, out var start));
        float heading = (_plan.Ground(spot) - start.Position).Heading();
        float lift = driver.Vehicle.MovementController!.RideHeight + 0.2f;
        driver.Body.Teleport(start.Position + Vector3.UnitY * lift, Quaternion.Yaw(heading));
        driver.Body.Velocity = driver.Body.Forward * Speed;
        // Clears the spin left over from the previous prop, which would turn the vehicle off its
        // heading.
        driver.Body.AngularVelocity = Vector3.Zero;
        return heading;
    }

    private TestDriver Driver(SceneType map, string chassis, string suspension)
    {
        _plan = MapScenes.PlanOf(map);
        using var file = Battlefield.NavigationFile(map);
        World.Add(new NavigationSurface(NavMeshFile.Load(file)));
        World.Add(Battlefield.Obstacles(_plan));
        var vehicle = Spawn(suspension, Speed, _plan.Ground(_plan.Bases[0][0]), chassis: chassis);
        return vehicle.SceneObject.AddComponent(new TestDriver(vehicle, 50));
    }

    /// <summary>
    /// Follows the navigation path to the spot and fails if the vehicle takes too long or leans too
    /// far.
    /// </summary>
    private void DriveTo(TestDriver driver, Spot spot)
    {
        var path = new NavPath();
        Assert.True(World.Navigation.FindNearest(_plan.Ground(spot) + Vector3.UnitY, 3, out var target));
        Assert.True(World.Navigation.FindPath(driver.Body.Position, target.Position, path));
        // Six seconds plus the path's length at half speed: 65 units give 6 + 65 / 6.5 = 16
        // seconds.
        double deadline = World.Clock.Now + 6 + path.Corners.Zip(path.Corners.Skip(1), Vector3.Distance).Sum() / (Speed / 2);
        float stalledFor = 0;
        while ((target.Position - driver.Body.Position).Flat().Length() > Arrived)
        {
            // The path is found again in each pass, since walls and backing off push the vehicle
            // away from the old one.
            Assert.True(World.Navigation.FindPath(driver.Body.Position, target.Position, path));
            // Corners within 3 units count as reached; when none is farther away, it heads for the
            // target.
            var next = path.Corners.FirstOrDefault(corner => (corner - driver.Body.Position).Flat().Length() > Arrived, target.Position);
            // Steers by the heading expected 0.2 seconds from now, to avoid swinging past: a spin
            // of 1 radian a second adds about 11.5 degrees.
            float soonHeading = driver.Body.Rotation.Heading() + driver.Body.AngularVelocity.Y * MathX.Rad2Deg * LookAhead;
            float turn = MathX.DeltaAngle(soonHeading, (next - driver.Body.Position).Heading());
            bool isTooFast = MathF.Abs(turn) > FullRudderAngle && driver.Vehicle.Speed > Speed / 2;
            // The rudder grows with the error, 22.5 degrees giving 0.5. In a sharp turn above half
            // speed the throttle is let go. At 50 frames a second a leg is about three frames.
            driver.Drive(0.06f, throttle: isTooFast ? 0 : 1, rudder: MathX.Clamp(turn / FullRudderAngle, -1, 1));
            // Turning on the spot is not a stall, so both speed and turn must be small. The
            // readings belong to the leg just driven, and any movement sets the sum back to zero.
            stalledFor = driver.Body.Velocity.Length() < 0.3f && MathF.Abs(driver.Turned) < 1 ? stalledFor + driver.Seconds : 0;
            if (stalledFor > 0.5f)
                driver.Drive(1, throttle: -1);
            Assert.True(World.Clock.Now < deadline && driver.MaxLean < 35, $"Held up at {driver.Body.Position}, on the way to {spot}.");
        }
    }
}
