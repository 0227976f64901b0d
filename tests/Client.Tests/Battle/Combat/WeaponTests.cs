using MorvelLib.SharedLogic;
using QV.Gameplay.Weapons;
using UI.Menu.StatsNew;

namespace Brakmoor.Client.Tests.Battle.Combat;

public sealed class WeaponTests : WeaponTest
{
    public static TheoryData<string> AllWeapons => [.. DefinitionsLoader.LoadShipped().WeaponDefs.Select(weapon => weapon.Id)];

    [Theory, MemberData(nameof(AllWeapons))]
    public void Every_weapon_empties_its_magazine_at_its_pace_and_each_shot_deals_what_its_stats_say(string id)
    {
        var weapon = Arm(id, distance: 7);
        float Stat(StatId stat) => weapon.Stats.GetStatValue<float>(stat);
        TakeLog();

        weapon.SetShooting(true);
        float seconds = RunUntil(() => weapon.WeaponOutOfProjectiles);
        weapon.SetShooting(false);
        World.Run(3);

        float expected = Stat(StatId.WeaponCooldownTime) * (weapon.Capacity - 1);
        Assert.InRange(seconds, expected * 0.88f, expected * 1.12f + 2 * Clock.Step);
        Assert.Equal(weapon.Capacity, Hits.Count);
        foreach (var (index, hit) in Hits.Index())
        {
            float damage = Stat(StatId.Damage) * (hit.Damage.IsCritical ? 2 + Stat(StatId.CriticalHitChance) : 1);
            Assert.InRange(hit.Damage.Amount - Stat(StatId.CumulativeDamage) * (index + 1), damage * 0.949f, damage * 1.051f);
            Assert.Equal((Target, Shooter.Id, id), (hit.Target, hit.InstigatorVehicleId, hit.WeaponId));
        }
        Assert.Equal(Hits.Sum(hit => hit.Damage.Amount), Statuses.SelectMany(status => status.Damage!).Sum(hit => hit.DamageAmount), 0.1f);
        Assert.DoesNotContain(TakeLog(), record => record.Severity != Severity.Info);
        Assert.Empty(Playing<VisualEffect>());
    }

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void The_fastest_gun_keeps_its_pace_at_every_frame_rate(int framesPerSecond)
    {
        var weapon = Arm("weapon_equalizer");
        weapon.SetShooting(true);

        double start = World.Clock.Now;
        while (!weapon.WeaponOutOfProjectiles)
            World.Frame(1f / framesPerSecond);

        float expected = weapon.Stats.GetStatValue<float>(StatId.WeaponCooldownTime) * (weapon.Capacity - 1);
        Assert.Equal(expected, (float)(World.Clock.Now - start), expected * 0.03f);
    }

    [Theory, InlineData(0), InlineData(3)]
    public void A_whole_magazine_comes_back_after_the_reload_time_whether_it_was_emptied_or_changed_by_hand(int left)
    {
        var weapon = Arm("weapon_claw");
        float half = weapon.Stats.GetStatValue<float>(StatId.WeaponReloadTime) / 2;
        weapon.SetReloading();
        Step();
        Assert.False(weapon.IsReloading.Value);

        FireUntil(weapon, left);
        if (left > 0)
            weapon.SetReloading();
        weapon.SetShooting(true);
        World.Run(half);
        Assert.Equal((true, left), (weapon.IsReloading.Value, weapon.RemainingProjectiles));
        Assert.Equal(0.5f, weapon.ReloadProgress, 0.02f);

        weapon.SetShooting(false);
        Assert.Equal(half, RunUntil(() => weapon.RemainingProjectiles == weapon.Capacity), 0.05f);
    }

    [Fact]
    public void Rockets_come_back_one_by_one_and_a_held_trigger_fires_each_as_it_comes()
    {
        var weapon = Arm("weapon_tomahawk");
        float each = weapon.Stats.GetStatValue<float>(StatId.WeaponReloadTime) / weapon.Capacity;
        FireUntil(weapon, 0);
        Assert.Equal(each, RunUntil(() => weapon.RemainingProjectiles == 1), 0.05f);
        Assert.Equal(each, RunUntil(() => weapon.RemainingProjectiles == 2), 0.05f);

        FireUntil(weapon, 0);
        int emptied = RoomTime;
        weapon.SetShooting(true);
        World.Run(3.5f * each);
        Assert.Equal(3, Statuses.Select(status => status.FireTimestamp).Distinct().Count(fired => fired > emptied));
    }

    [Theory, InlineData("weapon_kain"), InlineData("weapon_tomahawk"), InlineData("weapon_dagger")]
    public void The_damage_per_second_on_a_weapons_card_is_what_a_held_trigger_keeps_dealing(string id)
    {
        const float Seconds = 60;
        var weapon = Arm(id);
        float criticalChance = weapon.Stats.GetStatValue<float>(StatId.CriticalHitChance);
        FireUntil(weapon, 0);
        Hits.Clear();

        weapon.SetShooting(true);
        World.Run(Seconds);

        // Luck with critical hits is left out.
        float damage = Hits.Sum(hit => hit.Damage.Amount / (hit.Damage.IsCritical ? 2 + criticalChance : 1)) * (1 + criticalChance);
        float shown = DPSStatFormatter.CalculateDPS(weapon.Stats);
        Assert.InRange(damage / Seconds, shown * 0.95f, shown * 1.05f);
    }

    [Theory, InlineData(Me, Enemy, true), InlineData(Enemy, Me, false)]
    public void Only_the_players_own_weapons_report_their_ammunition(string shooter, string target, bool reports)
    {
        var weapon = Arm("weapon_claw", shooter: shooter, target: target);
        var heard = Listen<UpdateWeaponProjectilesAmount>();
        FireOnce(weapon);

        Assert.Equal(reports ? [(4, 0.8f)] : [], heard.Select(report => (report.RemainingProjectiles, report.NormalizedAmmo)));
    }

    [Fact]
    public void Nothing_is_fired_or_spent_while_the_connection_is_being_restored()
    {
        var weapon = (WeaponWithTimedEffect)Arm("weapon_nocturne");
        Bus.FireSignal(new ReconnectStartedSignal());
        weapon.SetShooting(true);
        World.Run(1);
        Assert.Equal((weapon.Capacity, false), (weapon.RemainingProjectiles, weapon.Playing));

        Bus.FireSignal(new ReconnectCompleteSignal());
        Assert.True(weapon.Playing);
        RunUntil(() => Hits.Count > 0);
    }

    [Fact]
    public void A_released_beam_starts_again_with_its_lowest_damage()
    {
        var weapon = Arm("weapon_dagger");
        FireUntil(weapon, weapon.Capacity - 30);
        World.Run(0.5f);
        FireOnce(weapon);
        World.Run(0.5f);

        Assert.InRange(Hits[^2].Damage.Amount / weapon.Damage.Value, 1.8f, 2);
        Assert.InRange(Hits[^1].Damage.Amount / weapon.Damage.Value, 0.95f, 1.1f);
    }

    [Theory, InlineData("weapon_nocturne", "Flame"), InlineData("weapon_dagger", "LaserBeam")]
    public void Another_clients_stream_is_shown_by_its_trigger_alone_and_ends_with_its_vehicle(string id, string effect)
    {
        Arm(id, shooter: Guest).SetShooting(true);
        World.Run(1);
        Assert.Equal([effect], Playing<VisualEffect>());
        Assert.Empty(Statuses);

        Shooter.Destroy();
        World.Run(1);
        Assert.Empty(Playing<VisualEffect>());
    }

    [Fact]
    public void A_vehicle_reaches_as_far_as_its_farthest_weapon_with_its_buffs()
    {
        var weapons = Enter(Enemy).WeaponsController!;
        var (far, near) = (weapons.Weapons[0].MaxShootRange, weapons.Weapons[1].MaxShootRange);
        Assert.Equal(far.Value, weapons.MaxShootRange);

        weapons.Weapons[1].Stats.AddBuffToStat(StatId.MaxShootRange, new PercentageBuff(9));
        Assert.True(near.Value > far.Value);
        Assert.Equal(near.Value, weapons.MaxShootRange);
    }

    [Fact]
    public void Bullets_scatter_within_the_spread_of_a_standing_vehicle()
    {
        var weapon = Arm("weapon_kain");
        float bore = weapon.TurretView.ShootTransform.Forward.Heading();
        float[] aside = [.. Enumerable.Range(0, 200).Select(_ => weapon.GetProjectileInitialData(null).Rotation.Heading() - bore)];

        Assert.Equal(-0.6f, aside.Min(), 0.06f);
        Assert.Equal(0.6f, aside.Max(), 0.06f);
    }
}
