using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class AssemblyTests : VehicleTest
{
    private const string Special = "special";

    [Theory]
    [InlineData(BareParts.FourWheels, 0.8f, 4, 4)]
    [InlineData(BareParts.SixWheels, 0.8f, 6, 6)]
    [InlineData(BareParts.Tracks, 0.8f, 8, 8)]
    [InlineData(BareParts.Legs, 1.2f, 4, 0)]
    public void Each_kind_gets_its_physics_wheels_one_radius_above_the_ground(string kind, float height, int wheels, int effects)
    {
        var vehicle = Creator.CreateVehicle(BareParts.Chassis, kind, true, out float rideHeight, false);

        Assert.Equal(height, rideHeight, 0.001f);
        var colliders = vehicle.SceneObject.AllBelow<WheelCollider>();
        Assert.Equal(wheels, colliders.Count);
        Assert.All(colliders, wheel => Assert.Equal(wheel.Radius - height, wheel.Transform.Position.Y, 0.001f));
        Assert.Equal(effects, vehicle.VehicleView.WheelsVFXViews.Count);
        Assert.All(vehicle.VehicleView.WheelsVFXViews, view => Assert.Equal(view.Transform.Position.Z < -1, view.BackWheel));
    }

    [Fact]
    public void A_suspension_setup_moves_and_sizes_the_wheels_and_may_choose_the_creator()
    {
        AddSuspension(SuspensionType.suspension_tank, 2, new SuspensionSetupData
        {
            WheelSize = 1.2f,
            WheelWidthSize = 2,
            WheelOffset = 0.1f,
            WheelHeightOffset = 0.05f,
            OverrideType = true,
            ConstructorType = SuspensionType.suspension_4x4,
        });

        var vehicle = Creator.CreateVehicle(BareParts.Chassis, Special, true, out float rideHeight, false);

        var (left, right) = (vehicle.VehicleView.WheelsVFXViews[0], vehicle.VehicleView.WheelsVFXViews[1]);
        Assert.Near(new(-1.05f, -0.4f, 1.2f), left.Transform.Position);
        Assert.Near(new(1.05f, -0.4f, 1.2f), right.WheelController!.Transform.Position);
        Assert.Near(new(2.4f, 1.2f, 1.2f), left.Transform.LossyScale);
        Assert.Equal(0.54f, right.WheelController.WheelCollider.Radius, 0.001f);
        Assert.Equal(0.94f, rideHeight, 0.001f);
    }

    [Theory]
    [InlineData(3, "source wheel not found 3 Left", "source wheel not found 3 Right")]
    [InlineData(1, "wheel 2 Left not found", "wheel 2 Right not found")]
    public void A_missing_marker_is_one_log_line_and_the_vehicle_still_drives(int axles, params string[] lines)
    {
        AddGround();
        AddSuspension(SuspensionType.suspension_4x4, axles, new SuspensionSetupData());
        var vehicle = Spawn(Special);
        vehicle.SetThrottle(1);
        World.Run(2);

        Assert.Equal(lines, TakeLog().Select(record => record.Message));
        Assert.InRange(vehicle.Speed, 10, 15);
    }

    [Theory]
    [InlineData("../Weapons/bare_gun", BareParts.FourWheels)]
    [InlineData(BareParts.Chassis, "bare_4x4/../bare_6x6")]
    public void An_unknown_item_id_is_refused_before_it_becomes_a_path(string chassis, string suspension)
    {
        Assert.Throws<ArgumentException>(() => Creator.CreateVehicle(chassis, suspension, true, true));
        Assert.Throws<ArgumentException>(() => Load<WeaponCreatorService>().CreateWeapon(chassis, null));
    }

    [Fact]
    public void A_build_that_lacks_a_template_leaves_nothing_behind()
    {
        Tables.ChassisDefDict[Special] = new ChassisDef();

        Assert.Throws<InvalidOperationException>(() => Creator.CreateVehicle(Special, BareParts.FourWheels, true, true));
        Assert.Null(World.Find<VehicleView>());
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Weapons_keep_their_slots_and_those_without_a_place_are_reported()
    {
        var parent = World.Add(new SceneObject()).Transform;

        var tower = Load<WeaponCreatorService>()
            .CreateWeapons(["", BareParts.Weapon, BareParts.Weapon], BareParts.Chassis, parent, out var turrets);

        Assert.Equal([null, tower.WeaponsRoot[1].SceneObject], turrets.Select(turret => turret?.SceneObject.Parent));
        Assert.Equal(["bare_gun has not spawned on bare"], TakeErrors());
    }

    private void AddSuspension(SuspensionType kind, int axles, SuspensionSetupData setup) =>
        BareParts.AddSuspension(World.Resources, Tables, Special, kind, () => BareParts.Wheels(axles), setup);
}
