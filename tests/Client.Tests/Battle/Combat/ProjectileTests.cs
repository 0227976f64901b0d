/*
 * Follows shots from the muzzle to their damage, both those fired here and those reported by
 * another client. A local shot starts with Arm and FireOnce and shows up in Statuses, which is
 * what the room is told, and in Hits, which is the damage dealt. Another client's shot starts with
 * a ProjectileStatus handed to Projectiles, mostly built by GuestsShot. RunUntil steps the world
 * until a condition holds and returns the seconds that took, which several tests check against a
 * flight time.
 */
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Battle.Combat;

public sealed class ProjectileTests : WeaponTest
{
    private const string MachineGun = "weapon_kain", Shotgun = "weapon_claw", Rockets = "weapon_vulture", LaserCannon = "weapon_robber";

    [Fact]
    public void A_bullet_is_told_to_the_room_once_and_ahead_of_its_hit_and_the_echo_changes_nothing()
    {
        FireOnce(Arm(MachineGun, distance: 34));
        Step();
        var status = Assert.Single(Statuses);
        Assert.Empty(Hits);
        // The status already names the time of a hit that is still to come: 34 units in about 100
        // ms, or some 340 units a second.
        Assert.InRange(status.HitTimestamp - status.FireTimestamp, 95, 105);

        // The room sends the shooter's own status back, which must neither start a second bullet
        // nor deal the damage twice.
        Projectiles.OnProjectileStatusChanged(status);
        World.Run(1);
        Assert.Single(Hits);
        Assert.Equal(0, Projectiles.Count);
    }

    [Theory, InlineData(true, 2), InlineData(false, 1)]
    public void A_slow_shot_is_told_when_it_leaves_and_again_only_if_it_does_damage(bool hits, int statuses)
    {
        var weapon = Arm(Rockets, distance: 60);
        // The box stands between the muzzle and the target at 60, so the rocket bursts without
        // doing damage and no second status is due.
        if (!hits)
            AddBox(new(0, 0, 45), new(40, 40, 1));
        FireOnce(weapon);
        RunUntil(() => Projectiles.Count == 0);

        Assert.Equal((statuses, hits ? 1 : 0), (Statuses.Count, Hits.Count));
        Assert.Contains(hits ? "RocketHit" : "RocketMiss", Playing<InheritedVelocityEffect>());
    }

    [Theory]
    [InlineData(MachineGun), InlineData(Shotgun), InlineData(LaserCannon), InlineData("weapon_nocturne"), InlineData("weapon_dagger")]
    public void A_wall_stops_a_shot_and_shows_its_impact(string id)
    {
        var weapon = Arm(id, distance: 20);
        AddBox(new(0, 0, 12), new(20, 20, 1));
        FireOnce(weapon);
        RunUntil(() => Projectiles.Count == 0);

        Assert.Empty(Hits);
        // The wall is centred on 12 and 1 thick, so its near face is at 11.5, and the effect sits
        // 0.25 in front of it.
        Assert.Equal(11.25f, World.Find<InheritedVelocityEffect>()!.Transform.Position.Z, 0.05f);
    }

    [Theory, InlineData("weapon_nocturne"), InlineData(Shotgun), InlineData("weapon_dagger")]
    public void Beyond_its_range_a_weapon_does_nothing(string id)
    {
        var weapon = Arm(id);
        Target.Rigidbody.Teleport(Target.Transform.Position with { Z = weapon.MaxShootRange.Value + 5 }, Target.Transform.Rotation);
        // The target has moved since Arm, so the aim has to be set again before firing.
        AimAt(Target.FocusPosition);
        FireOnce(weapon);
        RunUntil(() => Projectiles.Count == 0);

        Assert.Empty(Hits);
    }

    [Fact]
    public void Pellets_share_the_damage_among_those_they_hit()
    {
        var weapon = Arm(Shotgun, distance: 40);
        FireOnce(weapon);
        World.Run(1);

        var hit = Assert.Single(Hits).Damage;
        // Dividing by the full damage and the critical factor leaves the share of pellets that
        // hit. At this distance it must be some but not all of them, joined into one hit.
        Assert.InRange(hit.Amount / weapon.Damage.Value / (hit.IsCritical ? 2.05f : 1), 0.15f, 0.85f);
    }

    [Fact]
    public void Pellets_are_not_seen_behind_the_wall_that_stops_them()
    {
        var weapon = Arm(Shotgun, distance: 40);
        AddBox(new(0, 0, 20), new(40, 40, 1));
        FireOnce(weapon);
        var pellets = World.Find<ShotgunShotEffect>()!.ConeBulletsEffect;
        float farthest = 0;
        RunUntil(() =>
        {
            // Appending the previous maximum keeps the farthest point over all steps and gives Max
            // a value when no pellet is left.
            farthest = pellets.Particles.ToArray().Select(pellet => pellet.Position.Z).Append(farthest).Max();
            return !pellets.IsBusy();
        });

        // The lower limit shows that the pellets really flew towards the wall, whose near face is
        // at 19.5.
        Assert.InRange(farthest, 15, 20);
    }

    [Theory, InlineData(MachineGun), InlineData(Shotgun), InlineData(Rockets), InlineData(LaserCannon)]
    public void A_shot_into_the_sky_has_nothing_of_the_hit_whose_objects_it_reuses(string id)
    {
        var weapon = Arm(id);
        FireOnce(weapon);
        World.Run(3);
        Assert.Single(Hits);

        // Takes the focus off the old target, so that the second shot has nothing to follow when
        // it is fired up and backwards.
        Shooter.FocusController!.SetProcessorType<TutorialBotFocusProcessor>().SetTarget(null);
        AimAt(new(0, 20, -30));
        FireOnce(weapon);
        RunUntil(() => Projectiles.Count == 0);

        Assert.Single(Hits);
        // The last status belongs to the second shot and must not carry the damage of the first.
        Assert.Empty(Statuses[^1].Damage!);
        Assert.Empty(Playing<InheritedVelocityEffect>());
    }

    [Fact]
    public void A_laser_cannon_strikes_what_it_points_at_when_its_charge_goes_off()
    {
        var weapon = Arm(LaserCannon, distance: 30);
        AimAt(new(30, 20, 30));
        FireOnce(weapon);
        // Turned to the target only after the trigger, so the hit proves that the direction is
        // read when the charge of about half a second ends.
        Shooter.WeaponPlatform!.SetTargetLookDirection(Target.FocusPosition - Shooter.FocusPivot.Position);

        Assert.InRange(RunUntil(() => Hits.Count > 0), 0.45f, 0.55f);
    }

    [Theory, InlineData(25), InlineData(120)]
    public void A_rocket_finds_a_target_that_drives_off(float distance)
    {
        var weapon = Arm(Rockets, distance);
        Target.SetThrottle(1);
        FireOnce(weapon);

        // Seconds times 42 give the distance flown. For a target at 120 the limits are 115 and
        // 155, so 2.7 to 3.7 s, which allows for its driving away.
        Assert.InRange(RunUntil(() => Hits.Count > 0) * 42, distance - 5, distance * 1.25f + 5);
    }

    [Fact]
    public void A_rocket_whose_target_is_gone_bursts_where_that_was_and_outlives_its_shooter()
    {
        FireOnce(Arm(Rockets, distance: 80));
        // Lets the rocket get under way before its target and its shooter are removed.
        Step(5);
        Target.Destroy();
        Shooter.Destroy();

        Assert.InRange(RunUntil(() => Projectiles.Count == 0), 1.5f, 2.2f);
        // The target stood at 80, so the rocket has kept its last known place.
        Assert.Equal(80, World.Find<InheritedVelocityEffect>()!.Transform.Position.Z, 3f);
        Assert.Empty(Hits);
    }

    [Fact]
    public void Another_clients_shot_catches_up_and_deals_its_damage_at_its_time_and_once()
    {
        var weapon = Arm(MachineGun, distance: 200, shooter: Guest);
        // Fired 300 ms ago and due to hit in 300 ms, so it arrives here in the middle of its
        // flight.
        var status = GuestsShot(weapon.ProjectileSourceId, firedAgo: 300, hitsIn: 300);
        Projectiles.OnProjectileStatusChanged(status);
        Step();
        // After a single step the bullet is already far from the muzzle, as it makes up for the
        // time before it was reported.
        Assert.InRange(World.Find<HitscanProjectile>()!.Transform.Position.Z, 90, 210);

        Assert.InRange(RunUntil(() => Hits.Count > 0), 0.26f, 0.36f);
        Projectiles.OnProjectileStatusChanged(status);
        World.Run(1);
        // The reported 70 is used as it is, without scatter or a critical roll, and the repeated
        // status adds nothing.
        Assert.Equal([new(Shooter.Id, Target, new(70, IsCritical: false), MachineGun)], Hits);
    }

    [Fact]
    public void The_shot_of_a_weapon_that_is_unknown_here_still_deals_its_damage()
    {
        Arm(MachineGun, shooter: Guest);
        // No weapon has the source -1, so the damage is dealt with null in place of a weapon id.
        Projectiles.OnProjectileStatusChanged(GuestsShot(sourceId: -1, firedAgo: 100, hitsIn: 0));
        Step(5);

        Assert.Equal([new(Shooter.Id, Target, new(70, IsCritical: false), null)], Hits);
    }

    [Fact]
    public void Another_clients_rocket_follows_the_target_that_it_names_and_leaves_the_games_chance_alone()
    {
        var weapon = Arm(Rockets, distance: 60, shooter: Guest);
        // Aimed away from the target, so the rocket can reach it only by following the target
        // named in the attached data.
        AimAt(new(30, 5, 30));
        var status = new ProjectileStatus { SourceId = weapon.ProjectileSourceId, AttachedData = weapon.GetAttachedData() };
        var lastSeen = Vector3.Zero;

        float NextChanceAfterShot(int seed)
        {
            World.Random.Seed(seed);
            status.FireTimestamp = RoomTime;
            Projectiles.OnProjectileStatusChanged(status);
            // Drawn after the launch. If the shot had set the shared generator to a seed of its
            // own, both calls would give the same value.
            float chance = World.Random.Value();
            RunUntil(() =>
            {
                // The rocket is no longer found once it has ended, so its last position is kept
                // for the check below.
                lastSeen = World.Find<RocketProjectile>()?.Transform.Position ?? lastSeen;
                return Projectiles.Count == 0;
            });
            // Both shots use the same projectile id, which is refused until this time has passed
            // since the first one finished.
            World.Run(ProjectileIdController.IdDeactivationTimeout / 1000f + 0.1f);
            return chance;
        }

        Assert.NotEqual(NextChanceAfterShot(1), NextChanceAfterShot(2));
        Assert.InRange(Vector3.Distance(lastSeen, Target.CenterPosition), 0, 6);
    }

    [Theory, InlineData(MachineGun), InlineData(Shotgun), InlineData(Rockets)]
    public void Another_clients_shot_is_seen_at_its_muzzle_but_deals_no_damage_that_was_not_reported(string id)
    {
        var weapon = Arm(id, shooter: Guest);

        Projectiles.OnProjectileStatusChanged(new ProjectileStatus { SourceId = weapon.ProjectileSourceId, FireTimestamp = RoomTime });

        Assert.Contains(weapon.TurretView.ShotEffectId, Playing<VisualEffect>());
        RunUntil(() => Projectiles.Count == 0);
        Assert.Empty(Hits);
    }

    [Fact]
    public void A_hit_that_is_reported_after_the_view_has_ended_its_flight_still_counts_once()
    {
        var weapon = Arm(MachineGun, shooter: Guest);
        var hit = GuestsShot(weapon.ProjectileSourceId, firedAgo: 100, hitsIn: 100);
        // The same shot as hit, but without its damage or hit time. The view can finish this
        // flight before the hit is reported.
        var launch = new ProjectileStatus { ProjectileId = hit.ProjectileId, SourceId = hit.SourceId, FireTimestamp = hit.FireTimestamp };
        Projectiles.OnProjectileStatusChanged(launch);
        Step();

        Projectiles.OnProjectileStatusChanged(hit);
        Projectiles.OnProjectileStatusChanged(hit);
        World.Run(1);

        Assert.Equal(70, Assert.Single(Hits).Damage.Amount);
    }

    [Fact]
    public void A_rocket_with_an_unreadable_target_and_an_absurd_time_flies_without_harm()
    {
        var weapon = Arm(Rockets, shooter: Guest);
        AimAt(new(0, 10, -30));
        // The attached data gives no target, and the fire time lies 1,000 seconds back. The flight
        // must end within the five steps below, not be made up at length or throw.
        Projectiles.OnProjectileStatusChanged(
            new ProjectileStatus { SourceId = weapon.ProjectileSourceId, FireTimestamp = RoomTime - 1_000_000, AttachedData = [0xC1] });
        Step(5);

        Assert.Equal(0, Projectiles.Count);
    }

    [Fact]
    public void Finished_ids_are_forgotten_after_ten_seconds_also_where_the_clock_wraps()
    {
        var ids = new ProjectileIdController();
        // 5,000 ms below the largest int, so the time wraps during the ten seconds that are
        // tested.
        int start = int.MaxValue - 5000;
        ids.Update(start);
        ids.DeactivateId(7);

        ids.Update(start + 1000);
        Assert.False(ids.CheckIdActive(7));
        // The sum overflows to a negative number, yet 10,001 ms have passed, so the age has to be
        // computed as a wrapping difference.
        ids.Update(unchecked(start + 10_001));
        Assert.True(ids.CheckIdActive(7));
    }

    /// <summary>
    /// The first entry names a damageable that does not exist here and must be skipped without
    /// losing the second. Tests that expect a single hit of 70 therefore check this as well. Both
    /// times are relative to the room's clock at the moment of the call.
    /// </summary>
    private ProjectileStatus GuestsShot(int sourceId, int firedAgo, int hitsIn) => new()
    {
        ProjectileId = 200_001,
        SourceId = sourceId,
        FireTimestamp = RoomTime - firedAgo,
        HitTimestamp = RoomTime + hitsIn,
        Damage =
        [
            new DamageInfoData { DamageAmount = 5, DamageableId = 9999, InstigatorId = Query.IdConverter.GetDamageableIntId(Shooter.Id) },
            new DamageInfoData
            {
                DamageAmount = 70,
                DamageableId = Query.IdConverter.GetDamageableIntId(Target.Id),
                InstigatorId = Query.IdConverter.GetDamageableIntId(Shooter.Id),
                DamagePositionOffset = NetworkUtils.EncodeNormalizedVector(-Vector3.UnitZ),
            },
        ],
    };
}
