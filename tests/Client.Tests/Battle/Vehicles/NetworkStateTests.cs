using Brakmoor.Client.Match;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class NetworkStateTests : FieldTest
{
    [Fact]
    public void Places_and_turns_have_the_numbers_that_other_clients_expect()
    {
        NetworkUtils.EncodePositionData(new(150, -300, 301), out short x, out short y, out short z);
        Assert.Equal((16384, -32767, 32767), (x, y, z));
        Assert.Equal(["Position is out of range"], TakeErrors());

        NetworkUtils.EncodeRotationData(Quaternion.Euler(60, 45, 0), out short heading, out byte pitch);
        Assert.Equal((8192, 255), (heading, pitch));
        NetworkUtils.EncodeRotationData(Quaternion.Euler(-45, 315, 0), out heading, out pitch);
        Assert.Equal((-8192, 0), (heading, pitch));
        NetworkUtils.EncodeRotationData(Quaternion.Euler(45, 90, 0), out byte coarseHeading, out pitch);
        Assert.Equal((191, 255), (coarseHeading, pitch));
        Assert.Near(new(45, 90, 0), NetworkUtils.DecodeRotationData(coarseHeading, pitch).EulerAngles() with { Z = 0 }, 0.7f);
    }

    [Theory]
    [InlineData(-2, 0)]
    [InlineData(0, 127)]
    [InlineData(1, 255)]
    public void Throttle_and_rudder_are_rounded_down(float value, byte expected)
    {
        NetworkUtils.EncodeFactor(value, out byte encoded);
        Assert.Equal(expected, encoded);
    }

    [Fact]
    public void Any_direction_comes_back_from_its_byte_within_ten_degrees()
    {
        Vector3[] directions = [Vector3.UnitY, -Vector3.UnitY, .. Enumerable.Range(0, 2000).Select(_ => World.Random.OnUnitSphere())];

        var decoded = directions.Select(NetworkUtils.EncodeNormalizedVector).Select(NetworkUtils.DecodeNormalizedVector);

        Assert.InRange(directions.Zip(decoded, Vector3.Angle).Max(), 0, 10);
        Assert.Equal(Vector3.Zero, NetworkUtils.DecodeNormalizedVector(byte.MaxValue));
    }

    [Fact]
    public void A_copy_jumps_to_a_far_vehicle_and_then_drives_aims_and_burns_as_that_does()
    {
        // The two would push each other away.
        World.Physics.Layers.Ignore(Layers.Vehicle, Layers.Masks.Vehicle);
        var (driven, copy) = (Enter(Ally, new(50, 0, 0)), Enter(Guest));
        driven.WeaponPlatform!.SetTargetLookDirection(-Vector3.UnitX);
        driven.WeaponsController!.SetWeaponShooting(1, true);
        driven.SetThrottle(1);
        driven.SetRudder(0.1f);

        for (int update = 0; update < 40; update++)
        {
            Send(driven, copy);
            World.Run(0.1f);
        }

        Assert.True(driven.Speed > 8);
        Assert.Near(driven.CenterPosition, copy.CenterPosition, 2);
        Assert.Near(driven.Transform.Forward, copy.Transform.Forward, 0.3f);
        Assert.Near(-Vector3.UnitX, copy.FocusPivot.Forward, 0.1f);
        Assert.True(copy.WeaponsController!.Weapons[1].IsShooting.Value);
    }

    [Fact]
    public void A_copy_that_a_crash_has_turned_turns_back_while_it_stands()
    {
        World.Physics.Layers.Ignore(Layers.Vehicle, Layers.Masks.Vehicle);
        VehicleController driven = Enter(Ally, new(50, 0, 0)), copy = Enter(Guest);
        copy.Rigidbody.Teleport(driven.CenterPosition, Quaternion.Yaw(33));

        for (int update = 0; update < 10; update++)
        {
            Send(driven, copy);
            World.Run(0.1f);
        }

        Assert.InRange(copy.Transform.Rotation.Heading(), -7, 7);
    }

    [Fact]
    public void A_remote_vehicle_stops_and_ceases_fire_when_its_owner_sends_nothing()
    {
        VehicleController driven = Enter(Ally, new(50, 0, 0)), copy = Enter(Guest);
        driven.SetThrottle(1);
        driven.WeaponsController!.SetWeaponShooting(1, true);
        Send(driven, copy);
        driven.SetThrottle(0);
        World.Run(0.5f);
        Assert.True(copy.WeaponsController!.Shooting);

        World.Run(1);
        Assert.Equal((0, false), (copy.MovementController!.Throttle, copy.WeaponsController.Shooting));

        Send(driven, copy);
        Step();
        Assert.Equal(0, copy.MovementController.Throttle);
    }

    [Theory]
    [InlineData(100, 0)]
    [InlineData(-100, 1)]
    [InlineData(-5000, 0)]   // from a new owner, whose clock is behind
    public void A_state_that_a_newer_one_has_overtaken_is_skipped(int laterBy, int throttle)
    {
        VehicleController driven = Enter(Ally, new(50, 0, 0)), copy = Enter(Guest);
        var stream = new StateStream();
        void Deliver(float value, int sentAt)
        {
            driven.SetThrottle(value);
            stream.Clear();
            driven.PhotonView!.Observed!.Write(stream);
            copy.PhotonView!.Receive(stream, sentAt);
        }

        Deliver(1, RoomTime);
        Deliver(0, RoomTime + laterBy);

        Assert.Equal(throttle, ((VehicleNetworkController)copy.PhotonView!.Observed!).TargetVehicleThrottle);
    }

    [Fact]
    public void A_remote_vehicles_flame_goes_out_while_its_owner_reloads()
    {
        VehicleController driven = Enter(Ally, new(50, 0, 0)), copy = Enter(Guest);
        var flame = driven.WeaponsController!.Weapons[1];
        flame.SetShooting(true);
        for (int frame = 0; frame < 2000 && !flame.IsReloading.Value; frame++)
            Step();

        Send(driven, copy);

        Assert.False(((WeaponWithTimedEffect)copy.WeaponsController!.Weapons[1]).Playing);
    }

    [Fact]
    public void No_other_client_moves_or_fires_a_vehicle_that_is_driven_here()
    {
        var (other, own) = (Enter(Ally, new(50, 0, 0)), Enter(Me));
        other.WeaponsController!.SetAllWeaponsShooting(true);

        Send(other, own);
        Step();

        Assert.Near(Vector3.Zero, own.CenterPosition.Flat(), 0.1f);
        Assert.False(own.WeaponsController!.Shooting);
    }

    [Fact]
    public void A_truncated_vehicle_state_moves_nothing()
    {
        var copy = Enter(Guest);
        var stream = new StateStream();
        for (int value = 0; value < 4; value++)
            stream.Write((short)5000);

        Assert.Throws<InvalidDataException>(() => copy.PhotonView!.Observed!.Read(stream, RoomTime));
        Step();

        Assert.Near(Vector3.Zero, copy.CenterPosition.Flat(), 0.1f);
    }

    [Fact]
    public void A_streamed_rotation_loses_its_roll_and_is_held_until_this_client_writes_it()
    {
        NetworkRotationController owned = World.Add(new NetworkRotationController()), copy = World.Add(new NetworkRotationController());
        owned.Transform.Rotation = Quaternion.Euler(60, -100, 20);
        var stream = new StateStream();

        owned.Write(stream);
        copy.Read(stream, RoomTime);
        Step();
        Assert.Near(new(45, 260, 0), copy.Transform.EulerAngles with { Z = MathX.WrapAngle(copy.Transform.EulerAngles.Z) }, 0.01f);

        copy.Write(stream);
        copy.Transform.Rotation = Quaternion.Identity;
        Step();
        Assert.Near(Vector3.UnitZ, copy.Transform.Forward);
    }

    private static void Send(VehicleController from, VehicleController to)
    {
        var stream = new StateStream();
        from.PhotonView!.Observed!.Write(stream);
        to.PhotonView!.Observed!.Read(stream, RoomTime);
    }
}
