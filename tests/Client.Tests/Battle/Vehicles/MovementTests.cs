namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class MovementTests : VehicleTest
{
    [Fact]
    public void Nobody_drives_before_the_game_starts_or_while_a_tutorial_holds_them()
    {
        var service = Load<VehicleMoveInputService>();
        var movement = Spawn().MovementController!;
        Bus.FireSignal(new VehicleSpawnedSignal(movement.Owner!));
        service.SetForcedLock(false);
        movement.SetThrottle(1);
        Assert.Equal(0, movement.Throttle);

        Bus.FireSignal(default(GameStartedSignal));
        movement.SetThrottle(-1);
        movement.SetRudder(1);
        movement.SetWorldInput(Vector3.UnitX);
        Assert.Equal((-1, 0.75f * 15), (movement.Throttle, movement.MaxSpeed));

        service.SetForcedLock(true);
        Assert.Equal((0, 0, Vector3.Zero), (movement.Throttle, movement.Rudder, movement.WorldInput));
    }

    [Fact]
    public void A_vehicle_that_rests_on_its_roof_is_turned_over_where_it_lies()
    {
        AddGround();
        Load<VehicleUpsideDownScheduler>();
        var vehicle = Spawn(at: new(3, 1.56f, 4), rotation: Quaternion.Euler(0, 70, 180));
        World.Run(0.5f);
        Assert.True(vehicle.Transform.Up.Y < -0.99f);

        World.Run(3);
        Assert.Near(new(3, 0.8f, 4), vehicle.Transform.Position, 0.1f);
        Assert.InRange(Quaternion.Angle(Quaternion.Yaw(70), vehicle.Transform.Rotation), 0, 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_vehicle_on_display_neither_falls_nor_rolls(bool hasPhysicsModel)
    {
        var vehicle = Creator.CreateVehicle(BareParts.Chassis, BareParts.FourWheels, hasPhysicsModel, false).AddController(0.8f);
        vehicle.Initialize();
        vehicle.MovementController!.Sleep();
        vehicle.Rigidbody.Teleport(new(1, 2, 3), Quaternion.Euler(20, 0, 0));
        World.Run(1);

        Assert.Near(new(1, 2, 3), vehicle.Transform.Position, 0);
        Assert.Empty(TakeLog());
    }

    [Fact]
    public void A_missing_speed_stat_is_one_log_line_and_a_vehicle_that_crawls()
    {
        AddGround();
        var vehicle = Spawn();
        vehicle.StatsController = new StatsController([]);
        vehicle.SetThrottle(1);
        World.Run(2);

        Assert.Single(TakeErrors());
        Assert.InRange(vehicle.Speed, 0.8f, 1.2f);
    }

    [Theory]
    [InlineData(100, 0, 20, 100, 0)]
    [InlineData(100, 9, 11, 60, 40)]
    [InlineData(-100, 0, -20, -100, 0)]
    public void A_differential_shifts_torque_to_the_slower_output(float torque, float rpm, float otherRpm, float share, float otherShare)
    {
        Shaft shaft = new(rpm), other = new(otherRpm);

        new DifferentialController { SlipStiffness = 10, TorqueOutputs = [shaft, other] }.SetEngineTorque(torque);

        Assert.Equal((share, otherShare), (shaft.Torque, other.Torque));
    }

    [Fact]
    public void A_vehicle_on_bare_feet_walks_where_the_stick_points_and_stops()
    {
        AddGround();
        var vehicle = Creator.CreateVehicle(BareParts.Chassis, BareParts.Legs, false, false).AddController(0.15f);
        vehicle.View.ChassisView.Collider.Material = new PhysicsMaterial(0.25f);
        vehicle.SceneObject.AddChild(new LegsSuspensionController { EngineTorque = 500, BrakeTorque = 24000, SteeringAssistMaxSpeed = 1 })
            .Transform.LocalPosition = new(0, 1.2f, 0);
        vehicle.Rigidbody.Teleport(new(0, 0.15f, 0), Quaternion.Identity);
        vehicle.Initialize();
        vehicle.MovementController!.ReceiveInput = true;
        Step();

        vehicle.SetThrottle(1);
        vehicle.SetWorldInput(Vector3.UnitZ);
        World.Run(2);
        Assert.InRange(vehicle.Speed, 0.7f, 1);
        vehicle.MovementController.ReceiveInput = false;
        World.Run(0.2f);
        Assert.InRange(vehicle.Speed, -0.05f, 0.05f);
    }

    [Fact]
    public void Steady_driving_allocates_nothing()
    {
        AddGround();
        foreach (var (index, kind) in ((string[])[BareParts.FourWheels, BareParts.Tracks, BareParts.Legs]).Index())
            Spawn(kind, at: new(10 * index, 0, 0)).SetThrottle(1);
        World.Run(2, framesPerSecond: 60);

        Assert.Equal(0, Allocations.Of(() => World.Run(2, framesPerSecond: 60)));
    }

    [Fact]
    public void The_local_players_vehicle_is_known_until_it_is_destroyed()
    {
        var (mine, other) = (Spawn(), Spawn(at: new(9, 0, 0)));
        Assert.False(mine.IsLocalPlayerVehicle);

        mine.SceneObject.AddComponent<PlayerController>().Initialize("me", "Me");
        Assert.Equal((true, false), (mine.IsLocalPlayerVehicle, other.IsLocalPlayerVehicle));

        mine.SceneObject.DestroyNow();
        Assert.Null(VehicleController.LocalPlayerVehicle);
        Assert.Null(((IDamageable)mine).Transform);
    }

    private sealed class Shaft(float rpm) : DrivetrainTorqueProcessor
    {
        public float Torque { get; private set; }

        public override float RPM => rpm;

        public override float GetRPM() => rpm;

        public override void SetEngineTorque(float torque) => Torque = torque;
    }
}
