using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Battle;

public sealed class SpawnTests : FieldTest
{
    [Fact]
    public void A_vehicle_stands_on_the_ground_below_its_point_and_faces_as_that_does()
    {
        var vehicle = Enter(Ally, at: new(0, 5, 1), heading: 90);

        Assert.Near(new(0, vehicle.MovementController!.RideHeight, 1), vehicle.CenterPosition, 0.02f);
        Assert.Near(Vector3.UnitX, vehicle.Transform.Forward, 0.01f);
        Assert.Equal((Ally, FullHealth, FullHealth), (vehicle.OwnerUserId, vehicle.HealthRaw, vehicle.HealthApproved));
        Assert.Same(vehicle, Spawns.GetCurrentPlayerVehicle(Ally));
    }

    [Fact]
    public void A_wreck_on_the_spawn_point_is_no_ground()
    {
        World.Add(new SceneObject { At = Vector3.UnitY / 2, Layer = Layers.Corpse, Components = [new BoxCollider { Size = new(3, 1, 4) }] });

        var vehicle = Enter(Ally);

        Assert.Equal(vehicle.MovementController!.RideHeight, vehicle.CenterPosition.Y, 0.02f);
    }

    [Theory]
    [InlineData(Me, true, typeof(PlayerFocusProcessor))]
    [InlineData(Enemy, true, typeof(BotFocusProcessor))]
    [InlineData(Enemy, false, typeof(ExternalFocusProcessor))]
    [InlineData(Guest, true, typeof(ExternalFocusProcessor))]
    public void Only_the_players_own_vehicle_gets_the_camera_and_only_the_master_aims_for_bots(string player, bool isMaster, Type focus)
    {
        ClientMatch.MasterClient = isMaster;
        var vehicle = Enter(player);

        Assert.IsType(focus, vehicle.FocusController!.FocusProcessor);
        Assert.Equal(focus != typeof(ExternalFocusProcessor), vehicle.IsLocallyControlled);
        Assert.All(
            [vehicle.IsLocalPlayerVehicle, Camera.CameraData.Target == vehicle, vehicle.View.ArrowView != null],
            isLocal => Assert.Equal(player == Me, isLocal));
    }

    [Fact]
    public void Weapons_keep_their_slots_and_hit_as_hard_as_the_record_says()
    {
        (RecordOf(Enemy).Weapons[0], RecordOf(Enemy).DamageCoefficient) = (null, 1.2f);

        var (slot, weapon) = Assert.Single(Enter(Enemy).WeaponsController!.Weapons);

        Assert.Equal(1, slot);
        Assert.IsType<FlamethrowerWeapon>(weapon);
        Assert.Equal(1.2f * weapon.Stats.GetStatRawValue<float>(StatId.Damage), weapon.Damage.Value, 0.01f);
    }

    [Fact]
    public void A_bots_damage_coefficient_also_applies_to_the_growth_of_its_beam()
    {
        (RecordOf(Enemy).Weapons[0]!.WeaponId, RecordOf(Enemy).DamageCoefficient) = ("weapon_dagger", 0.1f);

        var beam = Enter(Enemy).WeaponsController!.Weapons[0].Stats;

        float fullGrowth = beam.GetStatRawValue<float>(StatId.CumulativeDamage);
        Assert.Equal(0.1f, beam.GetStatValue<float>(StatId.CumulativeDamage) / fullGrowth, 0.001f);
    }

    [Fact]
    public void A_spawn_point_that_the_map_lacks_does_not_keep_the_vehicle_away()
    {
        var ids = Query.IdConverter;
        Bus.FireSignal(new SpawnableSnapshotUpdateSignal(new()
        {
            Id = ids.GetByteVehicleId(VehicleOf(Enemy)),
            OwnerId = ids.GetBytePlayerId(Enemy),
            Spawned = true,
            SpawnGroup = 200,
            SpawnPoint = 9,
        }));
        Step();

        Assert.NotNull(Spawns[VehicleOf(Enemy)]);
    }

    [Fact]
    public void A_vehicle_is_built_once_and_not_again_by_a_snapshot_that_comes_after_its_death()
    {
        var built = Listen<VehicleConstructedSignal>();
        ReportSpawn(Enemy, spawned: false);
        Assert.Empty(built);

        ReportSpawn(Enemy);
        ReportSpawn(Enemy);
        ReportHealth(VehicleOf(Enemy), 0);
        ReportSpawn(Enemy);

        Assert.Single(built);
        Assert.Null(Spawns[VehicleOf(Enemy)]);
        Assert.Equal((3, 1), (Spawns.GetTeamAliveVehiclesAmount(1), Spawns.GetPlayerAliveVehicleCount(Enemy)));
        Assert.Equal((4 * FullHealth, FullHealth), (Spawns.GetTotalEnemyVehicleHealth(0), Spawns.GetSpawnedEnemyVehicleHealth(0)));
    }

    [Fact]
    public void A_vehicle_that_was_lost_before_this_client_saw_it_counts_as_lost_once_and_is_never_built()
    {
        var lost = Listen<VehicleDestroyedSignal>();

        ReportHealth(VehicleOf(Enemy), 0);
        ReportHealth(VehicleOf(Enemy), 0);
        ReportSpawn(Enemy);

        Assert.Empty(Spawns.VehicleControllers);
        Assert.Equal((VehicleOf(Enemy), 3), (Assert.Single(lost).Id, Spawns.GetTeamAliveVehiclesAmount(1)));
    }

    [Fact]
    public void A_record_with_an_unknown_weapon_is_logged_and_leaves_nothing_on_the_field()
    {
        RecordOf(Guest).Weapons[1]!.WeaponId = "../weapon_kain";

        Assert.Null(Enter(Guest));

        Assert.Contains("cannot be built", Assert.Single(TakeErrors()));
        Assert.False(World.Physics.RayCast(new(0, 9, 0), -Vector3.UnitY, 20, Layers.Masks.Vehicle, out _));
    }
}
