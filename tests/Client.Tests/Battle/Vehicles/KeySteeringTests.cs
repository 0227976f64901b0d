using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class KeySteeringTests : VehicleTest
{
    public KeySteeringTests()
    {
        AddGround();
        AddCamera();
    }

    // The vehicle starts along +z. Keys: 1 is W, −1 is S.
    [Theory]
    [InlineData(1, 180, 180, true)]
    [InlineData(1, -130, -130, true)]
    [InlineData(-1, 0, 0, false)]
    [InlineData(-1, 180, 0, true)]
    public void Only_the_back_key_reverses(float key, float viewHeading, float heading, bool drivesForward)
    {
        var driver = Driver(BareParts.FourWheels);

        driver.HoldKeys(4, Vector2.UnitY * key, viewHeading);

        Assert.Equal(0, MathX.DeltaAngle(heading, driver.Body.Rotation.Heading()), 6f);
        Assert.InRange(drivesForward ? driver.Vehicle.Speed : -driver.Vehicle.Speed, 8, 15);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(180, -1)]
    public void With_its_nose_against_a_wall_a_vehicle_still_gets_where_the_view_points(float viewHeading, int direction)
    {
        AddBox(new(0, 0.7f, 6), new(10, 1.4f, 2)).Layer = Layers.DamageObstacle;
        var driver = Driver(BareParts.SixWheels);
        driver.Drive(2, throttle: 1);

        driver.HoldKeys(5, Vector2.UnitY, viewHeading);

        Assert.InRange(driver.Body.Position.Z * direction, 12, 80);
    }

    // The wall is on the right, and the view points at it and a little back.
    [Theory, InlineData(100), InlineData(115)]
    public void A_vehicle_that_drives_along_a_wall_goes_on(float viewHeading)
    {
        AddBox(new(4.5f, 1.5f, 0), new(3, 3, 200)).Layer = Layers.DamageObstacle;
        var driver = Driver(BareParts.FourWheels);

        driver.HoldKeys(5, Vector2.UnitY, viewHeading);

        Assert.InRange(driver.Body.Position.Z, 12, 80);
    }

    // Walls are ahead and on the left, where the view points, and a block behind the vehicle leaves a gap on the right.
    [Fact]
    public void A_vehicle_leaves_a_corner_whose_only_way_out_is_behind_it()
    {
        AddBox(new(0, 1.5f, 4), new(12, 3, 2)).Layer = Layers.DamageObstacle;
        AddBox(new(-3.5f, 1.5f, 0), new(3, 3, 8)).Layer = Layers.DamageObstacle;
        AddBox(new(-3.1f, 1.5f, -6), new(5.8f, 3, 4)).Layer = Layers.DamageObstacle;
        var driver = Driver(BareParts.FourWheels);

        driver.HoldKeys(6, Vector2.UnitY, viewHeading: -120);

        Assert.InRange(driver.Body.Position.Length(), 12, 80);
    }

    [Theory, InlineData(0), InlineData(30), InlineData(-30)]
    public void In_a_dead_end_a_vehicle_stands_still(float viewHeading)
    {
        AddBox(new(0, 1.5f, 20), new(12, 3, 2)).Layer = Layers.DamageObstacle;
        AddBox(new(5, 1.5f, 0), new(2, 3, 40)).Layer = Layers.DamageObstacle;
        AddBox(new(-5, 1.5f, 0), new(2, 3, 40)).Layer = Layers.DamageObstacle;
        var driver = Driver(BareParts.FourWheels);
        driver.HoldKeys(6, Vector2.UnitY, viewHeading);

        driver.HoldKeys(4, Vector2.UnitY, viewHeading);

        Assert.InRange(driver.Way, 0, 0.5f);
        Assert.InRange(driver.Turned, -10, 10);
    }

    // The nearest free ground beside the wall may lie behind the vehicle.
    [Fact]
    public void Beside_a_wall_a_vehicle_turns_nose_first_toward_the_view()
    {
        AddBox(new(-2.2f, 1, 0), new(1, 2, 12)).Layer = Layers.DamageObstacle;
        var mesh = NavMeshBake.Run(new ColliderGround(World.Physics), new BakeSettings { Half = 20 }, [Vector3.Zero]);
        World.Add(new NavigationSurface(mesh));
        var driver = Driver(BareParts.FourWheels);
        float slowest = 0;

        driver.HoldKeys(4, Vector2.UnitY, viewHeading: -140, () => slowest = MathF.Min(slowest, driver.Vehicle.Speed));

        Assert.InRange(slowest, -0.5f, 0);
        Assert.InRange(driver.Body.Position.Length(), 10, 80);
    }

    [Fact]
    public void Steering_around_walls_allocates_nothing()
    {
        AddBox(new(0, 1, 4), new(10, 2, 2)).Layer = Layers.DamageObstacle;
        var (vehicle, steering) = (Spawn(), new KeySteering { AvoidsWalls = true });

        Assert.Equal(0, Allocations.Of(() => steering.ToStick(Vector2.UnitY, 0, vehicle, rearReach: 45)));
    }

    private TestDriver Driver(string suspension)
    {
        var vehicle = Spawn(suspension);
        return vehicle.SceneObject.AddComponent(new TestDriver(vehicle, 50));
    }
}
