/*
 * Feeds stick positions to the three movement input processors and compares the throttle, rudder
 * and direction that arrive at the vehicle. A processor remembers the direction it is driving in,
 * so the tests either use a new one for a first push or send several values through the same one.
 * Except in the test that leaves it out on purpose, a camera is registered before any input, since
 * nothing moves without it. The last test adds a baked navigation mesh for the assist.
 */
using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class StickTests : VehicleTest
{
    // The vehicle looks along +z. Angles are those of the stick, to the right of straight up.
    [Theory]
    [InlineData(1, 0, 45, 1, 1, 0.5f)]
    [InlineData(1, 45, 0, 1, 1, 0.5f)]
    [InlineData(1, 0, 153, 1, -1, 1 / 3f)]
    [InlineData(1, 0, 80, 0.5f, 0, 80 / 90f)]
    [InlineData(2, 0, 180, 0.8f, -0.8f, 0)]
    [InlineData(2, 0, -170, 1, -1, -170 / 117f * 10 / 63)]
    [InlineData(2, 0, 120, 1, -1, 0.5f)]
    [InlineData(2, 0, 115, 1, 1, 1)]
    [InlineData(3, 70, 90, 1, 0, 1)]
    [InlineData(3, 70, -60, 1, 0.5f, -2 / 3f)]
    [InlineData(3, 70, 170, 1, -0.985f, 170 / 117f * 10 / 59.4f)]
    public void The_first_push_moves_the_vehicle(int scheme, float cameraHeading, float angle, float length, float throttle, float rudder)
    {
        // In the first scheme the camera heading adds to the stick: 45 from either one gives
        // rudder 45 / 90 = 0.5. In the third the expected values follow the stick alone despite a
        // camera at 70: -60 gives throttle cos 60 = 0.5 and rudder -60 / 90.
        AddCamera(cameraHeading);
        var vehicle = Spawn();
        MovementInputProcessor stick = scheme switch
        {
            1 => new MovementInputProcessorJ1(),
            2 => new MovementInputProcessorJ2(),
            _ => new MovementInputProcessorJ3(),
        };

        stick.ProcessMovementInput(vehicle, At(angle) * length);
        Assert.Equal(throttle, vehicle.MovementController!.Throttle, 0.002f);
        Assert.Equal(rudder, vehicle.MovementController.Rudder, 0.002f);

        stick.ProcessMovementInput(vehicle, Vector2.Zero);
        Assert.Equal((0, 0, 0), (vehicle.MovementController.Throttle, vehicle.MovementController.Rudder, stick.CurrentMovementDir));
    }

    [Fact]
    public void The_first_scheme_leaves_reverse_by_itself_but_forward_only_when_the_stick_is_let_go()
    {
        AddCamera();
        var (vehicle, stick) = (Spawn(), new MovementInputProcessorJ1());

        // One stick takes the values in order, as the answer depends on the one before: 180
        // reverses at first, but keeps going forward after 80.
        Assert.Equal([-1, 1, 1, 0, -1], new[] { At(180), At(80), At(180), Vector2.Zero, At(180) }.Select(value =>
        {
            stick.ProcessMovementInput(vehicle, value);
            return stick.CurrentMovementDir;
        }));
    }

    [Theory]
    [InlineData(180, -1)]
    [InlineData(0, 1)]
    public void The_second_scheme_sticks_to_its_direction_near_the_edge_of_the_sector(float first, float direction)
    {
        AddGround();
        AddCamera();
        var (vehicle, stick) = (Spawn(), new MovementInputProcessorJ2());
        Step();
        for (int frame = 0; frame < 30; frame++)
            stick.ProcessMovementInput(vehicle, At(first));

        // The edge is at 117. After reversing this is 102, where a first push would go forward;
        // after going forward it is 132, where a first push would reverse. Keeping the direction
        // at both shows the memory at work.
        stick.ProcessMovementInput(vehicle, At(117 + 15 * direction));
        Assert.Equal(direction, stick.CurrentMovementDir);
    }

    [Fact]
    public void A_stick_does_nothing_until_there_is_a_camera()
    {
        var vehicle = Spawn();
        new MovementInputProcessorJ3().ProcessMovementInput(vehicle, Vector2.UnitY);

        Assert.Equal(0, vehicle.MovementController!.Throttle);
    }

    [Fact]
    public void The_assist_bends_the_direction_to_the_free_ground_beside_an_obstacle()
    {
        AddCamera();
        AddGround();
        AddBox(new(0.5f, 2, 4), new(1.2f, 4, 1)).Transform.LocalEulerAngles = new(0, -45, 0);
        // The bake reads the colliders in the world, so the ground and the box must be there
        // before it.
        var mesh = NavMeshBake.Run(new ColliderGround(World.Physics), new BakeSettings { Half = 12 }, [Vector3.Zero]);
        World.Add(new NavigationSurface(mesh));
        var vehicle = Spawn();

        new MovementInputProcessorJ1 { EnableAssist = true }.ProcessMovementInput(vehicle, Vector2.UnitY * 0.8f);
        // The assist may change only the direction, so the length of the push stays 0.8.
        Assert.Equal(0.8f, vehicle.MovementController!.WorldInput.Length(), 0.001f);
        Assert.InRange(MathF.Abs(vehicle.MovementController.WorldInput.Heading()), 10, 90);
    }

    private static Vector2 At(float degrees) => Quaternion.Yaw(degrees).Rotate(Vector3.UnitZ).XZ();
}
