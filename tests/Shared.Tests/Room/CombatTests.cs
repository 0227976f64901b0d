using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Shared.Tests.Room;

public sealed class CombatTests
{
    [Theory]
    [InlineData(1_000_000)]
    [InlineData(int.MaxValue - 10_200)]
    [InlineData(-10_200)]
    [InlineData(-10_380)]
    public void A_hit_is_passed_on_at_once_and_lands_at_the_first_check_after_its_time_also_where_the_clock_wraps(int firstTickCount)
    {
        var room = HostedRoom.InGame(new MatchPlan { FirstTickCount = firstTickCount });
        var roads = new List<(bool Reliable, byte Channel)>();
        room.Broadcast += (_, reliable, channel) => roads.Add((reliable, channel));

        room.Send(0, room.Shot(0, flightMs: 250, room.Hit(0, room.Vehicle(1), 300)));

        Assert.Equal([(false, 1)], roads);
        Assert.All(room.Clients, client => Assert.IsType<ProjectileStatusChanged>(client.Received[^1]));
        room.Time.Advance(399);
        Assert.Equal(1000, room.Health(room.Vehicle(1)));
        room.Time.Advance(1);
        Assert.Equal(700, room.Health(room.Vehicle(1)));
    }

    [Fact]
    public void Vehicles_cannot_damage_their_own_team_but_all_can_damage_the_scene()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 4 });
        string before = room.State.Hex();

        foreach (int target in new[] { room.Vehicle(0), room.Vehicle(2), room.Dome(2), 9999 })
            room.Damage(0, target, 10);

        Assert.Equal(before, room.State.Hex());
        room.Damage(0, room.Ids.GetDamageableIntId("crate"), 60);
        Assert.Equal(0, room.Health(room.Ids.GetDamageableIntId("crate")));
        Assert.Equal([0, 0], room.Points());
    }

    [Fact]
    public void A_vehicle_dies_once_to_its_first_killer_and_clients_hear_of_it_at_once()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 4, StartPoints = 100 });

        room.Kill(2, 1);
        room.Kill(0, 1);
        room.Send(1, new HealDamageable { DamageableId = room.Vehicle(1), HealAmount = 100 });

        var seen = room.Clients[3].View.DamageablesSnapshots!.Single(item => item.Id == room.Vehicle(1));
        Assert.Equal((0, (byte)room.Vehicle(2)), (seen.HealthAmount, seen.KillerId));
        Assert.Equal(seen, room.Damageable(room.Vehicle(1)));
        Assert.Equal([120, 85], room.Points());
    }

    [Theory]
    [InlineData(1, 400, 100, 700)]
    [InlineData(1, 400, 5000, 800)]
    [InlineData(0.5f, 100, 50, 900)]
    [InlineData(2, 100, 500, 1000)]
    public void A_heal_stops_at_the_cap_and_the_maximum_and_never_lowers_health(float capShare, float damage, float heal, float health)
    {
        var room = HostedRoom.InGame(new MatchPlan { HealCapShare = capShare });
        room.Damage(1, room.Vehicle(0), damage);

        room.Send(0, new HealDamageable { DamageableId = room.Vehicle(0), HealAmount = heal });

        Assert.Equal(health, room.Health(room.Vehicle(0)));
    }

    [Fact]
    public void The_tutorials_only_client_speaks_for_the_bots_but_may_not_deal_negative_damage()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 1, Bots = 1, Mode = GameModes.Tutorial });

        room.Damage(0, room.Vehicle(1), -2000);
        room.Send(0, room.Shot(1, 0, room.Hit(1, room.Vehicle(0), 300)));
        room.Send(0, new VehicleCheckpointEnter { PlayerByteId = 1 });
        room.Time.Advance(1000);

        Assert.Equal((700, 1000), (room.Health(room.Vehicle(0)), room.Health(room.Vehicle(1))));
        Assert.Equal((byte)1, room.State.CheckpointSnapshots![0].DefendingTeam);
    }

    [Fact]
    public void A_shield_rises_again_with_its_scaled_health_for_what_is_left_of_its_time()
    {
        var room = HostedRoom.InGame();
        room.Damage(1, room.Dome(0), 500);

        room.Send(0, room.Shield(0, durationMs: 1000, agoMs: 1000));
        Assert.Equal(0, room.Health(room.Dome(0)));
        room.Send(0, room.Shield(0, durationMs: 1000, percent: 150, agoMs: 400));
        room.Send(0, room.Shield(0, durationMs: 9000));

        Assert.Equal((300, null), (room.Health(room.Dome(0)), room.Damageable(room.Dome(0)).KillerId));
        room.Time.Advance(699);
        Assert.True(room.State.AbilitiesSnapshots![0].Active);
        room.Time.Advance(1);
        Assert.False(room.State.AbilitiesSnapshots![0].Active);
    }

    [Fact]
    public void The_timer_of_a_cancelled_ability_does_not_end_its_next_use()
    {
        var room = HostedRoom.InGame();
        room.Send(0, room.Shield(0, durationMs: 1000));
        room.Send(0, new DisableAbility { AbilityId = room.Shield(0).AbilityId });
        Assert.False(room.Clients[1].View.AbilitiesSnapshots![0].Active);

        room.Send(0, room.Shield(0, durationMs: 3000));
        room.Time.Advance(2900);

        Assert.True(room.State.AbilitiesSnapshots![0].Active);
    }

    /// <param name="delayMs">How long after the cancellation the use arrives.</param>
    /// <param name="agoMs">How long before its arrival it was made, by the client's clock.</param>
    [Theory]
    [InlineData(1000, 1500)]   // lost and resent
    [InlineData(0, 0)]         // overtaken
    [InlineData(0, -400)]      // overtaken, and the client's clock is ahead
    public void A_use_that_arrives_after_its_cancellation_starts_nothing(int delayMs, int agoMs)
    {
        const int ShortestCooldownMs = 18_000;
        var room = HostedRoom.InGame();
        room.Send(0, new DisableAbility { AbilityId = room.Shield(0).AbilityId });
        room.Time.Advance(delayMs);

        room.Send(0, room.Shield(0, durationMs: 8000, agoMs: agoMs));
        Assert.False(room.State.AbilitiesSnapshots![0].Active);

        room.Time.Advance(ShortestCooldownMs);
        room.Send(0, room.Shield(0, durationMs: 8000));
        Assert.True(room.State.AbilitiesSnapshots![0].Active);
    }

    [Fact]
    public void Effects_keep_their_newest_report_and_their_list_grows_in_batches_up_to_a_bound()
    {
        var room = HostedRoom.InGame();
        void Report(int effect, int count, long at) =>
            room.Send(0, new PassiveAbilityUpdated { EffectId = effect, Count = count, Timestamp = at });

        Report(0, count: 1, at: 10);
        Report(0, count: 2, at: 30);
        Report(0, count: 3, at: 20);
        Assert.Equal((60, 2), (room.State.EffectsSnapshots!.Count, room.State.EffectsSnapshots[0].count));

        for (int effect = 1; effect < 500; effect++)
            Report(effect, count: 1, at: 40);

        Assert.Equal(120, room.State.EffectsSnapshots!.Count);
    }
}
