/*
 * Drives vehicles put together from the shipped definitions over flat ground and checks their
 * posture, speed and turning. The theory runs one TestDriver through several legs on the same
 * vehicle, so each leg starts from the motion the last one left. The other test skips Spawn and
 * builds its vehicle by hand, because it needs the variant without a suspension.
 */
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

/// <summary>The game's own parts, put together and driven.</summary>
public sealed class ShippedVehicleTests() : VehicleTest(DefinitionsLoader.LoadShipped())
{
    /// <summary>
    /// Static, because the member data is read without a test instance. The constructor makes its
    /// own call to load the tables it hands to the base class.
    /// </summary>
    private static readonly Definitions Shipped = DefinitionsLoader.LoadShipped();

    /// <summary>Every chassis once, and with them every suspension.</summary>
    public static TheoryData<string, string> Vehicles => new(Shipped.ChassisDefs.Select(
        (chassis, index) => (chassis.Id, Shipped.SuspensionDefs[index % Shipped.SuspensionDefs.Count].Id)));

    [Theory, MemberData(nameof(Vehicles))]
    public void A_vehicle_stands_level_reaches_its_speed_and_turns_without_tipping(string chassis, string suspension)
    {
        AddGround();
        AddCamera();
        var vehicle = Spawn(suspension, 20, chassis: chassis);
        var driver = vehicle.SceneObject.AddComponent(new TestDriver(vehicle, 60));
        // One second without throttle lets the suspension settle before height and lean are read.
        driver.Drive(1, 0);
        Assert.InRange(driver.Height, -0.01f, 0.01f);
        Assert.InRange(driver.Lean, 0, 0.3f);

        driver.Steer(6, 0);
        Assert.InRange(vehicle.Speed, 0.93f * 20, 20);
        // A stick pointing right for 1.3 seconds should bring about a quarter turn; Turned counts
        // from the start of this leg only.
        driver.Steer(1.3f, 90);
        Assert.InRange(driver.Turned, 80, 96);
        driver.Drive(3, 1, 1);
        Assert.InRange(driver.MaxLean, 0, 6);
        Assert.Empty(TakeLog());
    }

    [Fact]
    public void A_vehicle_without_suspension_stands_on_its_bricks_above_its_shadow_and_goes_nowhere()
    {
        AddGround();
        var vehicle = Creator.CreateVehicle(Shipped.ChassisDefs[0].Id, "", true, out float rideHeight, true).AddController(rideHeight);
        vehicle.Initialize();
        vehicle.Rigidbody.Teleport(Vector3.UnitY * rideHeight, Quaternion.Identity);
        vehicle.MovementController!.ReceiveInput = true;
        Step();
        vehicle.SetThrottle(1);
        vehicle.SetRudder(1);
        World.Run(2);

        Assert.Near(new(0, 0.25f, 0), vehicle.Transform.Position, 0.02f);
        // The vehicle stands at 0.25, so a local height of -0.24 puts the shadow 0.01 above the
        // ground.
        Assert.Near(new(0, -0.24f, 0), vehicle.View.ShadowRenderersContainer!.Transform.LocalPosition);
        Assert.True(Creator.GetVehicleBounds(vehicle.Root).Contains(vehicle.Collider.Bounds.Centre));
        Assert.Empty(TakeLog());
    }
}
