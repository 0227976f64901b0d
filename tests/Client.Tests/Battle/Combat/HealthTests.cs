/*
 * Checks the two health figures of a vehicle: HealthApproved, which follows the room's snapshots,
 * and HealthRaw, which also contains hits predicted here. Hit deals a predicted hit, and
 * ReportHealth delivers a snapshot that may carry an earlier or later time. The tests pass both in
 * different orders and watch the signals, the camera and the damage buffer. Death depends on a
 * snapshot of zero and not on a prediction.
 */
namespace Brakmoor.Client.Tests.Battle.Combat;

public sealed class HealthTests : FieldTest
{
    [Fact]
    public void A_teammates_hit_changes_nothing()
    {
        var changes = Listen<HealthRawChangedSignal>();
        var vehicle = Enter(Ally);

        Hit(vehicle, by: Me, 100);

        Assert.Equal(FullHealth, vehicle.HealthRaw);
        Assert.Empty(changes);
    }

    [Fact]
    public void The_shooter_learns_of_a_kill_at_once_but_the_vehicle_lives_until_the_room_says_so()
    {
        var (changes, dealt, kills) =
            (Listen<HealthRawChangedSignal>(), Listen<LocalPlayerDealtDamageSignal>(), Listen<LocalDamageableDiedSignal>());
        var enemy = Enter(Enemy);
        ReportHealth(enemy.Id, 20);

        Hit(enemy, by: Me, 30);
        Step();

        // Only 20 health was left, so the change is cut to 20 while the damage dealt is told in
        // full as 30.
        Assert.Equal((20, 30), (Assert.Single(changes).HealthDelta, Assert.Single(dealt).Damage));
        Assert.Same(enemy, Assert.Single(kills).Damageable);
        Assert.True(enemy.IsAlive());
    }

    /// <summary>
    /// The last value starts 100 ms below the largest int, so adding 200 wraps to a negative time,
    /// and snapshots have to be ordered by difference and not by size.
    /// </summary>
    [Theory]
    [InlineData(5000)]
    [InlineData(-5000)]
    [InlineData(int.MaxValue - 100)]
    public void A_predicted_hit_is_kept_until_a_newer_snapshot_arrives(int roomTime)
    {
        Container.Require<Common.Network.TimeSynchronizationService>().OnServerTimestampUpdate(roomTime, Time.GetUtcNow().UtcDateTime);
        var enemy = Enter(Enemy);
        ReportHealth(enemy.Id, 950);
        Hit(enemy, by: Me, 100);

        // This snapshot is older than the hit and cannot contain it, so the raw value stays at 950
        // - 100 = 850.
        ReportHealth(enemy.Id, 940, asOf: unchecked(RoomTime - 200));
        Assert.Equal((850, 940), (enemy.HealthRaw, enemy.HealthApproved));

        // This one is newer than the hit and already includes it. Both values become 840, and the
        // 100 is not taken off again.
        ReportHealth(enemy.Id, 840, asOf: unchecked(RoomTime + 200));
        Assert.Equal((840, 840), (enemy.HealthRaw, enemy.HealthApproved));
    }

    [Fact]
    public void A_hit_that_the_room_never_confirms_is_taken_back()
    {
        var enemy = Enter(Enemy);
        Hit(enemy, by: Me, 100);

        World.Run(1);
        Assert.Equal(FullHealth - 100, enemy.HealthRaw);
        // The prediction must outlast the first second and be gone by the end of the second one.
        World.Run(1);
        Assert.Equal(FullHealth, enemy.HealthRaw);
    }

    [Fact]
    public void A_vehicle_that_is_built_late_has_the_newest_health_that_was_reported_before()
    {
        ReportHealth(VehicleOf(Me), 250);
        // Arrives later but is 500 ms older, so it must not replace the 250.
        ReportHealth(VehicleOf(Me), 900, asOf: RoomTime - 500);

        var vehicle = Enter(Me);

        Assert.Equal((250, 250), (vehicle.HealthRaw, vehicle.HealthApproved));
        // The camera takes up the low health on entering, although no further change is reported.
        Assert.Equal(0.75f, Camera.DefaultCameraData.CameraDesaturation!.DesaturationValue);
    }

    [Fact]
    public void A_death_is_told_once_greys_the_picture_and_frees_the_camera_for_the_next_vehicle()
    {
        var (asVehicle, asDamageable) = (Listen<DamageableDiedSignal<VehicleController>>(), Listen<DamageableDiedSignal<IDamageable>>());
        var first = Enter(Me);

        ReportHealth(first.Id, 0, killer: VehicleOf(Enemy));
        // A repeated report of the same death must not raise the signals again.
        ReportHealth(first.Id, 0, killer: VehicleOf(Enemy));
        Step();

        Assert.Equal((VehicleOf(Enemy), VehicleOf(Enemy)), (Assert.Single(asVehicle).KillerId, Assert.Single(asDamageable).KillerId));
        Assert.False(first.IsAlive());
        Assert.Equal((null, 1), (Camera.CameraData.Target, Camera.PostProcessController.ColorCorrection.Desaturation));

        // A second life of the same player: the camera must follow the new vehicle and lose the
        // grey left by the death.
        var second = Enter(Me, at: new(20, 0, 0), life: 1);
        Assert.Equal((second, 0), (Camera.CameraData.Target, Camera.PostProcessController.ColorCorrection.Desaturation));
    }

    [Fact]
    public void A_vehicle_remembers_its_attackers_for_five_seconds_but_not_its_teammates()
    {
        var vehicle = Enter(Ally);
        var buffer = vehicle.DamageBuffer!;
        Hit(vehicle, by: Enemy, 100);
        Hit(vehicle, by: Me, 500);
        World.Run(3);
        Hit(vehicle, by: Guest, 30);
        Hit(vehicle, by: Guest, 30);
        // 100 + 30 + 30 = 160. The 500 from Me, a teammate of Ally, is left out and does not make
        // Me the top damager.
        Assert.Equal((VehicleOf(Enemy), 160), (buffer.TopBufferedDamager, buffer.SummaryBufferedDamage));

        World.Run(3);
        // Six seconds after Enemy's hit and three after Guest's, so only 30 + 30 remain.
        Assert.Equal((VehicleOf(Guest), 60), (buffer.TopBufferedDamager, buffer.SummaryBufferedDamage));

        World.Run(3);
        Assert.Equal((null, 0), (buffer.TopBufferedDamager, buffer.SummaryBufferedDamage));
    }

    [Fact]
    public void Shots_scatter_by_a_twentieth_and_a_critical_one_deals_double_plus_its_chance()
    {
        var stats = new StatsController(new()
        {
            [StatId.Damage] = new DefaultStat<float>(StatId.Damage, 100),
            [StatId.CriticalHitChance] = new DefaultStat<float>(StatId.CriticalHitChance, 0.25f),
        });
        var service = Container.Require<DamagePreprocessingService>();

        var shots = Enumerable.Range(0, 1000).Select(_ => service.PreprocessDamage(stats))
            .ToLookup(shot => shot.IsCritical, shot => shot.Amount);

        Assert.InRange(shots[true].Count(), 200, 300);
        // Rounding outwards checks both ways: no shot leaves 95 to 105, and some come within one
        // point of each end.
        Assert.Equal((95, 105), (MathF.Floor(shots[false].Min()), MathF.Ceiling(shots[false].Max())));
        // The factor is 2 + 0.25, so the limits are 95 * 2.25 = 213.75 and 105 * 2.25 = 236.25.
        Assert.All(shots[true], amount => Assert.InRange(amount, 213.75f, 236.25f));
    }
}
