/*
 * Tests the motion of bodies: pushes, sleep, interpolation, teleports, constraints and wheels.
 * Most tests set up one body, advance the world by Run, Step or Frame and compare with a value
 * worked out by hand. Frame takes a length of time that need not match a physics step, which is
 * how pushes and interpolation between steps are tested. The expected numbers rest on a step of
 * 0.02 s, so changing Clock.Step would change many of them.
 */
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Physics;

public sealed class RigidBodyTests : PhysicsTest
{
    [Fact]
    public void A_velocity_that_is_set_while_a_body_falls_asleep_is_not_lost()
    {
        AddGround();
        // The exact step on which the body falls asleep is not known, so the velocity is set after
        // each count from 20 to 34. Kept, it lifts the body to about 0.95 in five steps.
        for (int steps = 20; steps < 35; steps++)
        {
            var body = AddBody(new(0, 0.5f, 0), falls: true);
            Step(steps);
            body.Velocity = new(0, 5, 0);
            Step(5);

            Assert.True(body.Position.Y > 0.8f, $"It stays put after {steps} steps.");
            // Clears the spot at once, since the next round puts its body in the same place.
            body.SceneObject.DestroyNow();
        }
    }

    [Fact]
    public void A_push_acts_for_exactly_one_step()
    {
        var body = AddBody(default);
        body.Mass = 10;
        body.AddAcceleration(new(50, 0, 0));
        body.AddForce(new(0, 0, 500));
        // Too short for a step, so the pushes must wait. The next frame holds three steps, but
        // only the first may use them: 50 * 0.02 = 1, where three would give 3 and a lost push 0.
        World.Frame(Clock.Step / 2);
        World.Frame(3 * Clock.Step);

        Assert.Near(new(1, 0, 1), body.Velocity, 1e-4f);
    }

    [Fact]
    public void A_held_push_acts_in_every_step_until_the_next_frame()
    {
        var body = AddBody(default);
        body.HoldAcceleration(new(50, 0, 0));
        // Both steps of this frame are pushed, giving 2 * 0.02 * 50 = 2. The second frame must add
        // nothing.
        World.Frame(2 * Clock.Step);
        World.Frame(2 * Clock.Step);

        Assert.Near(new(2, 0, 0), body.Velocity, 1e-4f);
    }

    [Fact]
    public void A_push_beside_the_centre_of_mass_turns_the_body_about_its_free_axes()
    {
        var body = AddBody(default);
        body.Constraints = BodyConstraints.PositionY | BodyConstraints.RotationX;
        // The arm crossed with the push gives (-5, 0, 5). A unit cube has an inertia of 1/6 of its
        // mass, so that is 30 rad/s² about each axis and 0.6 rad/s after one step; the turn about
        // x and the lift are locked.
        body.AddAccelerationAt(new(0, 10, 0), new(0.5f, 0, 0.5f));
        World.Frame(Clock.Step);

        Assert.Equal(Vector3.Zero, body.Velocity);
        Assert.Near(new(0, 0, 0.6f), body.AngularVelocity);
    }

    [Fact]
    public void Moving_the_centre_of_mass_leaves_the_object_in_place()
    {
        var body = AddBody(new(1, 2, 3));
        World.Frame(Clock.Step);
        body.CentreOfMass = new(0, -0.5f, 0);
        World.Frame(Clock.Step);

        // The simulated point moves down by 0.5, but neither the object nor its collider may move
        // with it.
        Assert.Near(new(1, 2, 3), body.Transform.Position, 1e-5f);
        Assert.Near(new(1, 1.5f, 3), body.WorldCentreOfMass, 1e-5f);
        Assert.Equal(2.5f, CastDown(1, 3)!.Value.Point.Y, 0.01f);
    }

    [Fact]
    public void An_interpolated_body_glides_evenly_between_steps()
    {
        var body = AddBody(default);
        body.Interpolates = true;
        // At 144 frames a second this is 0.1 m for each frame. Without interpolation a frame would
        // move the body by 0 or by a whole step of 0.288 m.
        body.Velocity = new(0, 0, 14.4f);
        World.Run(0.1f);

        for (int frame = 0; frame < 20; frame++)
        {
            float before = body.Transform.Position.Z;
            World.Frame(1f / 144);
            Assert.Equal(0.1f, body.Transform.Position.Z - before, 0.001f);
        }
    }

    [Fact]
    public void An_interpolated_body_at_rest_does_not_tremble()
    {
        var place = new Vector3(0.3f, 1.7f, -5.1f);
        var body = AddBody(place);
        body.Interpolates = true;

        for (int frame = 0; frame < 20; frame++)
        {
            World.Frame(1f / 144);
            // Compared exactly: blending two equal positions must not leave even a rounding error.
            Assert.Equal(place, body.Transform.Position);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_body_that_is_put_elsewhere_goes_on_from_there(bool byTransform)
    {
        var body = AddBody(default);
        body.Interpolates = true;
        body.Velocity = Vector3.UnitZ;
        World.Run(1);

        if (byTransform)
            body.Transform.SetPositionAndRotation(new(9, 0, 0), Quaternion.Yaw(90));
        else
            body.Teleport(new(9, 0, 0), Quaternion.Yaw(90));
        // Queried before the next step, so the collider must have moved along at once.
        Assert.NotNull(CastDown(9, 0));
        // One step and half of the next: the body moves 0.02 m and is shown halfway, at 0.01. The
        // turn does not change the velocity, which stays along world z.
        World.Frame(1.5f * Clock.Step);

        Assert.Near(new(9, 0, 0.01f), body.Transform.Position, 0.001f);
        Assert.Near(Vector3.UnitX, body.Forward);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pinned_or_kinematic_body_stays_until_it_is_let_go(bool isKinematic)
    {
        var body = AddBody(default, falls: true);
        body.IsKinematic = isKinematic;
        body.IsPinned = !isKinematic;
        AddBody(new(0, 2, 0), falls: true);
        // This push must be dropped, not saved up. Applied on release, it would add 2 m/s upwards
        // and leave the body near -3 instead of -5.
        body.AddAcceleration(new(100));
        World.Run(2);
        Assert.Equal(Vector3.Zero, body.Transform.Position);

        body.IsKinematic = body.IsPinned = false;
        World.Run(1);
        Assert.Equal(-5, body.Position.Y, 0.5f);
    }

    [Fact]
    public void What_is_not_a_number_is_refused_with_one_log_line()
    {
        var body = AddBody(default);

        body.AddForce(new(float.NaN, 0, 0));
        body.HoldAngularAcceleration(new(0, float.PositiveInfinity, 0));
        body.Velocity = new(float.NaN);
        // The rotation is valid but the position is not, so the call must be refused as a whole
        // and the body stay unturned.
        body.Teleport(new(0, float.NaN, 0), Quaternion.Yaw(90));
        World.Run(0.1f);

        Assert.Equal((Vector3.Zero, Quaternion.Identity), (body.Position, body.Rotation));
        Assert.Same(body, Assert.Single(TakeLog()).Source);
    }

    [Fact]
    public void A_body_rests_level_on_wheels_that_share_its_weight_unevenly_and_wakes_when_they_are_driven()
    {
        AddGround();
        var body = World.Add(new SceneObject { At = new(0, 0.8f, 0) }).AddComponent(new RigidBody { Mass = 1000, InertiaSize = new(2) });
        body.SceneObject.AddComponent(new BoxCollider());
        // The front pair is 2 m from the centre of mass and the rear pair 1 m, so the front
        // carries a third of the weight, a sixth on each wheel: 1635 N.
        WheelCollider[] wheels = [AddWheel(-1, 2), AddWheel(1, 2), AddWheel(-1, -1), AddWheel(1, -1)];
        World.Run(2);
        Assert.True(body.IsSleeping);
        // The body stands at the origin, so local x and z can be compared with world ones. They
        // match only if it has neither tilted nor drifted.
        Assert.All(wheels, wheel => Assert.Near(wheel.Transform.LocalPosition with { Y = wheel.Radius }, wheel.GetWorldPose().Position));
        Assert.True(wheels[0].GetGroundHit(out var hit));
        Assert.Equal(1000 * 9.81f / 6, hit.Force, 20f);

        // Torque is set while the body sleeps and has to wake it by itself.
        wheels[2].MotorTorque = wheels[3].MotorTorque = 500;
        World.Run(2);
        Assert.InRange(body.Velocity.Z, 3, 4.5f);
        // Wheel 0 is not driven, so its speed comes from rolling: v / r in radians per second,
        // turned into revolutions per minute.
        Assert.Equal(body.Velocity.Z / wheels[0].Radius * 60 / MathF.Tau, wheels[0].Rpm, 2f);

        WheelCollider AddWheel(float x, float z) =>
            body.SceneObject.AddChild(new SceneObject { At = new(x, -0.35f, z) }).AddComponent(new WheelCollider());
    }
}
