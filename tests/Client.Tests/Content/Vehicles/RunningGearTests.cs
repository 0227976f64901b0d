/*
 * Runs vehicles with the shipped definitions on flat ground and compares their moving parts with
 * the ground and the speed. The constructor lays the ground; each test then spawns a vehicle and
 * lets the world run until it has settled before measuring. Cruise does this for tests that need a
 * steady speed.
 */
using Brakmoor.Client.Tests.Battle.Vehicles;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Tests.Content;

public sealed class RunningGearTests : VehicleTest
{
    private const string Chassis = "vehicle_mongoose";

    public RunningGearTests() : base(DefinitionsLoader.LoadShipped()) => AddGround();

    [Theory]
    [InlineData("suspension_4x4_hillwalker")]
    [InlineData("suspension_6x6_outlander")]
    public void Each_visible_wheel_stands_on_the_ground_below_it(string suspension)
    {
        const float kerb = 0.2f;
        // The box's top is at 0.2 m and it covers X 0.6 to 1.4 and Z 0.8 to 1.8, so only the front
        // wheel on the positive X side is expected on it.
        AddBox(new(1, kerb / 2, 1.3f), new(0.8f, kerb, 1));
        var vehicle = Spawn(suspension, at: new(0, 0.1f, 0), chassis: Chassis);
        World.Run(2);

        foreach (var tyre in vehicle.SceneObject.AllBelow<WheelView>().Select(wheel => wheel.SceneObject.GetBelow<MeshRenderer>()!))
        {
            var hub = tyre.Transform.Position;
            // Half the mesh's height in world scale, so the hub's height less this is the tyre's
            // lowest point.
            float radius = tyre.Mesh.Bounds.Extents.Y * tyre.Transform.LossyScale.Y;
            Assert.Equal(hub is { X: > 0, Z: > 0.8f } ? kerb : 0, hub.Y - radius, 0.03f);
        }
    }

    [Fact]
    public void A_track_tilts_with_the_wheels_that_it_runs_on()
    {
        AddBox(new(1, 0.1f, 1.4f), new(0.8f, 0.2f, 1));
        var vehicle = Spawn("suspension_tank_recruit", at: new(0, 0.1f, 0), chassis: Chassis);
        World.Run(2);

        var tracks = vehicle.SceneObject.GetBelow<TankSuspensionView>()!;
        Assert.Equal(0, tracks.LeftTrack.Transform.Forward.Y, 0.01f);
        // The box lies under the front of this track only. The range is a rise of about 2 to 6
        // degrees.
        Assert.InRange(tracks.RightTrack.Transform.Forward.Y, 0.04f, 0.1f);
    }

    [Fact]
    public void Track_links_pass_as_fast_as_the_ground()
    {
        const float linkLength = 0.185f;
        var vehicle = Cruise("suspension_tank_recruit", speed: 3, throttle: 1);
        var track = vehicle.SceneObject.GetBelow<TankTrackView>()!;
        float before = track.TrackOffset;
        Step();

        // Repeat brings the difference into 0 to 1, so an offset that goes from 0.9 to 0.1 counts
        // as 0.2 of a link, or 0.037 m. This holds only while less than one link passes in a step.
        Assert.Equal(vehicle.Speed, MathX.Repeat(track.TrackOffset - before, 1) * linkLength / Clock.Step, 0.3f);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(12, 1)]
    [InlineData(6, -1)]
    public void A_foot_on_the_ground_stays_where_it_was_set_down(float speed, float throttle)
    {
        var vehicle = Cruise("suspension_legs_spider", speed, throttle);
        // Relies on the shin being the last renderer below the suspension view. The point followed
        // is 3 cm inside the far end of its mesh.
        var shin = vehicle.View.SuspensionView.SceneObject.AllBelow<MeshRenderer>()[^1];
        var tip = Vector3.UnitZ * (shin.Mesh.Bounds.Max.Z - 0.03f);
        List<Vector3> path = [];
        for (int i = 0; i < 70; i++)
        {
            Step();
            path.Add(shin.Transform.TransformPoint(tip));
        }

        // A move counts as standing if the foot is below 1 cm at both ends. Of the 69 moves, 20 to
        // 45 must be such, so the foot has to both stand and swing.
        var slips = path.Zip(path.Skip(1)).Where(move => MathF.Max(move.First.Y, move.Second.Y) < 0.01f).ToArray();
        Assert.InRange(slips.Length, 20, 45);
        // A standing foot may slip at a fifth of the cruising speed at most: 2.4 m/s at 12 m/s.
        Assert.All(slips, move => Assert.InRange(Vector3.Distance(move.First, move.Second) / Clock.Step, 0, speed * 0.2f));
        Assert.InRange(path.Max(foot => foot.Y), 0.25f, 0.5f);
    }

    [Fact]
    public void The_body_leans_back_at_the_start_and_outwards_in_a_curve_and_the_guns_do_not()
    {
        var vehicle = Spawn("suspension_4x4_hillwalker", at: new(0, 0.1f, 0), chassis: Chassis);
        var body = vehicle.SceneObject.GetBelow<BodySway>()!;
        World.Run(2);

        vehicle.SetThrottle(1);
        World.Run(0.3f);
        // The forward axis points slightly up, so the nose has risen. The weapon platform has to
        // move along with the body without taking over its rotation.
        Assert.InRange(body.Transform.LocalRotation.Rotate(Vector3.UnitZ).Y, 0.01f, 0.06f);
        Assert.Equal(body.Transform.Position, vehicle.WeaponPlatformPivot.Position);
        Assert.Equal(Quaternion.Identity, vehicle.WeaponPlatformPivot.LocalRotation);

        World.Run(2);
        vehicle.SetRudder(1);
        World.Run(0.6f);
        // The body's up axis tips towards negative X, away from the side that it steers to.
        Assert.InRange(body.Transform.LocalRotation.Rotate(Vector3.UnitY).X, -0.06f, -0.01f);
    }

    private VehicleController Cruise(string suspension, float speed, float throttle)
    {
        var vehicle = Spawn(suspension, speed, chassis: Chassis);
        vehicle.SetThrottle(throttle);
        World.Run(5);
        // Multiplying by the throttle makes reversing positive: at speed 6 and throttle -1, the
        // vehicle must do between -4.2 and -6.6.
        Assert.InRange(vehicle.Speed * throttle, speed * 0.7f, speed * 1.1f);
        return vehicle;
    }
}
