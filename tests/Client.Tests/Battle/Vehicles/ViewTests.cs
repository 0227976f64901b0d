/*
 * Compares the visible parts of vehicles with the motion that should drive them: wheels, tracks,
 * legs, bricks and weapons. Most tests spawn a vehicle from bare parts, set throttle or rudder,
 * run the world until the motion has settled and then measure a transform, often across a single
 * step. The brick and tower tests build their own objects and drive nothing.
 */
using QV.Common;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class ViewTests : VehicleTest
{
    [Theory]
    [InlineData(BareParts.FourWheels)]
    [InlineData(BareParts.Tracks)]
    public void Visible_wheels_stay_on_the_ground_over_bumps(string kind)
    {
        // The same function shapes the terrain and gives the expected height, so the check follows
        // the bumps exactly, apart from the mesh's half-unit grid.
        World.Add(MeshCollider.Terrain(new(20, 120), 0.5f, HeightAt));
        var vehicle = Spawn(kind, speed: 6);
        vehicle.SetThrottle(1);
        World.Run(1);

        for (int frame = 0; frame < 400; frame++)
        {
            World.Frame(1f / 144);
            // A wheel's centre belongs one radius, 0.45, above the ground at its own x and z, not
            // at the vehicle's.
            foreach (var centre in vehicle.View.WheelsVFXViews.Select(wheel => wheel.Transform.Position))
                Assert.Equal(HeightAt(centre.X, centre.Z) + 0.45f, centre.Y, 0.03f);
        }

        static float HeightAt(float x, float z) => 0.1f * MathF.Sin(z * 1.3f) * MathF.Cos(x);
    }

    [Fact]
    public void A_visible_wheel_steers_and_rolls_as_fast_as_the_vehicle_goes()
    {
        AddGround();
        var vehicle = Spawn(speed: 4);
        var front = vehicle.View.WheelsVFXViews[0].SceneObject.Get<WheelView>()!;
        vehicle.SetThrottle(1);
        World.Run(3);
        var before = front.WheelRoot.LocalRotation;
        Step();
        // Conjugate of the old rotation times the new one leaves just the roll of this one step,
        // in the wheel's own frame.
        float rolled = (Quaternion.Conjugate(before) * front.WheelRoot.LocalRotation).EulerAngles().X;
        // Distance over radius is the angle in radians: at speed 4 the wheel turns 4 / 0.45, about
        // 8.9 radians a second.
        Assert.Equal(vehicle.Speed * Clock.Step / 0.45f * MathX.Rad2Deg, rolled, 0.3f);

        vehicle.SetRudder(0.5f);
        World.Run(1);
        Assert.Equal(16, front.AxisRoot.LocalEulerAngles.Y, 0.5f);
    }

    [Fact]
    public void Tracks_run_with_their_wheels_and_against_each_other_in_a_turn_on_the_spot()
    {
        AddGround();
        var vehicle = Spawn(BareParts.Tracks);
        var view = (TankSuspensionView)vehicle.View.SuspensionView;
        vehicle.SetThrottle(1);
        vehicle.SetRudder(1);
        World.Run(2);
        float before = view.LeftTrack.TrackOffset;
        Step();

        // The offset wraps at 1, and Repeat undoes that: from 0.95 to 0.05 is -0.9, which becomes
        // 0.1. RPM / 60 times the step is the part of a turn made in that step.
        Assert.Equal(view.LeftTrack.FinalRPM / 60 * Clock.Step, MathX.Repeat(view.LeftTrack.TrackOffset - before, 1), 0.001f);
        Assert.True(view.LeftTrack.FinalRPM > 20 && view.RightTrack.FinalRPM < -20);
        var wheels = view.LeftTrack.TrackWheelViews.Select(wheel => wheel.Transform.Position).ToArray();
        // The middle wheel must lie halfway between its neighbours, so the row is straight and
        // evenly spaced.
        Assert.Near((wheels[0] + wheels[2]) / 2, wheels[1], 0.01f);
    }

    [Fact]
    public void Legs_idle_only_while_the_vehicle_stands()
    {
        AddGround();
        var vehicle = Spawn(BareParts.Legs);
        var legs = (LegsSuspensionView)vehicle.View.SuspensionView;
        vehicle.SetThrottle(1);
        World.Run(1);
        Assert.False(legs.CheckIdling());

        vehicle.SetThrottle(0);
        World.Run(3);
        Assert.True(legs.CheckIdling());
    }

    [Fact]
    public void A_brick_is_detached_from_its_vehicle_after_three_real_seconds()
    {
        var leftovers = World.Add(new MiscellaneousRoot());
        Container.RegisterInstance(leftovers);
        var brick = World.Add(new SceneObject { At = new(1, 2, 3) }).AddChild(new BrickView());
        // With game time stopped, only real time can bring the detachment about. It must not have
        // happened after 2.9 seconds, but must have after 3.1.
        World.Clock.Scale = 0;
        World.Run(2.9f);
        Assert.Empty(leftovers.SceneObject.Children);

        World.Run(0.2f);
        Assert.Same(leftovers.SceneObject, brick.SceneObject.Parent);
        Assert.Near(new(1, 2, 3), brick.Transform.Position);
    }

    [Fact]
    public void A_tower_aims_its_weapons_however_the_vehicle_stands_and_the_vehicle_aims_from_between_them()
    {
        var vehicle = Creator.CreateVehicle(BareParts.Chassis, BareParts.FourWheels, false, false).AddController(0.8f);
        var tower = vehicle.WeaponPlatform = Load<WeaponCreatorService>()
            .CreateWeapons([BareParts.Weapon, BareParts.Weapon], BareParts.Chassis, vehicle.WeaponPlatformPivot, out var turrets);
        vehicle.Initialize();
        vehicle.MovementController!.Sleep();
        Assert.Near(new(0, 1.15f, 0), vehicle.FocusPivot.Position);

        var aim = new Vector3(-3, 1, -2).Normalized();
        vehicle.Rigidbody.Teleport(default, Quaternion.Euler(15, 40, -10));
        Step();
        tower.SetTargetLookDirection(aim);
        // A zero direction must not replace the aim set just before; the tower still has to end up
        // facing that one.
        tower.SetTargetLookDirection(Vector3.Zero);
        Step();
        // Turning takes time, so one step is not enough to be on target.
        Assert.False(tower.IsAimed);

        World.Run(0.5f);
        Assert.True(tower.IsAimed);
        // The aim is a direction in the world and has to be met although the hull is tilted, while
        // the vertical joint keeps the hull's own up.
        Assert.Near(aim, turrets[0]!.ShootTransform.Forward);
        Assert.Near(vehicle.Transform.Up, tower.VerticalJoint.Up);
    }
}
