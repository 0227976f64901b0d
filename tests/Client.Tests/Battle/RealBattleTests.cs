using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Tests.Battle;

/// <summary>The field's services together with the room, on the lumber mill.</summary>
public sealed class RealBattleTests : WholeGameTest
{
    private readonly RunningBattle _battle;

    public RealBattleTests() => _battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1, Change = GiveEverybodyTwoHarmlessVehicles });

    private VehicleSpawnService Spawns => Game.Get<VehicleSpawnService>();

    [Fact]
    public void Everybody_waits_for_the_start_on_a_spawn_point_of_their_own()
    {
        _battle.RunToStart();
        Game.RunUntil(() => _battle.Vehicles.Count == _battle.Match.PlayersData.Length);

        Assert.Distinct(_battle.Vehicles.Select(vehicle => Spawns.GetSpawnPointInfo(vehicle.OwnerUserId!)));
        Assert.All(_battle.Vehicles, vehicle =>
        {
            var point = Spawns.GetSpawnTransform(vehicle.OwnerUserId!)!;
            Assert.InRange(Vector3.Distance(point.Position, vehicle.CenterPosition), 0, 1);
            Assert.InRange(Vector3.Angle(point.Forward, vehicle.Transform.Forward), 0, 5);
        });
    }

    [Fact]
    public void A_vehicle_that_stands_in_a_control_point_takes_it()
    {
        var own = _battle.RunToStart().OwnVehicle!;
        var points = Game.Get<CheckpointsService>();

        own.Rigidbody.Teleport(points.CheckPointsData[0].View.Transform.Position + new Vector3(4, 1.5f, 0), Quaternion.Identity);
        Game.RunUntil(() => points.GetCheckpointInfo(0).OwnerTeam == own.TeamIndex, seconds: 7);

        Assert.True(points.GetCheckpointInfo(0).LocalPlayerInside);
    }

    [Fact]
    public void A_lost_vehicle_is_followed_by_the_next_of_the_deck_and_the_last_one_by_the_end()
    {
        _battle.RunToStart();
        Game.RunUntil(() => _battle.Enemies.Length > 1);
        var (first, victim, killer) = (_battle.OwnVehicle!, _battle.Enemies[0], _battle.Enemies[1]);
        _battle.Destroy(victim, killer: first);
        _battle.Destroy(first, killer);
        Game.RunUntil(() => _battle.OwnVehicle == null).RunFor(1);
        Assert.False(_battle.State.GameEnded);

        Game.Get<SignalBus>().FireSignal(new VehicleSelectedSignal(_battle.Own.Vehicles[1].VehicleId));
        Game.RunUntil(() => _battle.OwnVehicle != null && Spawns.GetCurrentPlayerVehicle(victim.OwnerUserId!) != null);
        var second = _battle.OwnVehicle!;
        Assert.Equal((true, true, 1), (second.IsLocalPlayerVehicle, second.MovementController!.ReceiveInput, second.NormalizedHealthRaw));

        _battle.Destroy(second, killer);
        Game.RunUntil(() => _battle.State.GameEnded, seconds: 2);
    }

    private static void GiveEverybodyTwoHarmlessVehicles(MatchData match)
    {
        foreach (var player in match.PlayersData)
        {
            var first = player.Vehicles[0];
            first.DamageCoefficient = 0;
            player.Vehicles = [first, BattlePlan.Twin(first, life: 2)];
        }
    }
}
