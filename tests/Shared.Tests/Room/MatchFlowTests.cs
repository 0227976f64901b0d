using Brakmoor.Testing.Room;
using GameServerCommon.Common.Services.Connection;
using GameServerCommon.Signals;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Shared.Tests.Room;

public sealed class MatchFlowTests
{
    [Fact]
    public void Loading_waits_for_the_scene_however_long_it_takes_but_for_players_only_until_the_timeout()
    {
        var room = new HostedRoom(new MatchPlan { Humans = 2, Bots = 2 });
        List<string>? missing = null;
        room.Probe.Container.Require<SignalBus>().Subscribe<PlayersLoadingEndSignal>(signal => missing = signal.NotConnectedPlayers, this);
        room.Send(0, new PlayerLoaded());

        room.Time.Advance(9999);
        Assert.False(room.State.GameStateSnapshot!.PlayersLoaded);
        room.Time.Advance(60_000);
        Assert.Equal([room.UserId(1)], missing);
        Assert.Null(room.State.TimeSnapshot!.GameStartTimestamp);

        room.Send(0, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = room.Plan.Scene() });
        Assert.True(room.Clients[0].View.GameStateSnapshot!.SceneConfigsReceived);
        Assert.Equal(room.Time.Now + 10_000, room.State.TimeSnapshot!.GameStartTimestamp);
        room.Time.Advance(10_000);
        Assert.True(room.State.GameStateSnapshot!.GameStarted);
    }

    [Fact]
    public void Only_the_first_scene_counts_and_it_may_lack_a_part()
    {
        var room = new HostedRoom(new MatchPlan());
        var withoutObjects = room.Plan.Scene();
        withoutObjects.DestructableObjectsConfig = null;

        room.Send(0, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = withoutObjects });
        room.Send(0, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = room.Plan.Scene() });

        Assert.Equal(3, room.State.CheckpointSnapshots!.Count);
        Assert.DoesNotContain(room.State.DamageablesSnapshots!, damageable => damageable.OwnerId is null);
    }

    [Fact]
    public void A_player_who_comes_back_keeps_its_first_number()
    {
        var room = HostedRoom.InGame();
        var players = room.Probe.Container.Require<IPlayersConnectionService>();
        List<PlayerReconnectedSignal> returns = [];
        room.Probe.Container.Require<SignalBus>().Subscribe<PlayerReconnectedSignal>(returns.Add, this);

        room.Leave(1);
        Assert.DoesNotContain(room.UserId(1), players.ConnectedPlayersIds);
        room.Context.OnJoin(room.UserId(1), 9);

        Assert.Equal([new PlayerReconnectedSignal(room.UserId(1), 9)], returns);
        Assert.Equal(2, players.PlayerActorNr(room.UserId(1)));
        Assert.Contains(room.UserId(1), players.ConnectedPlayersIds);
    }

    [Fact]
    public void Without_a_master_none_is_reported_and_the_next_player_to_join_takes_over()
    {
        var room = HostedRoom.InGame(new MatchPlan { Bots = 2 });
        room.Leave(0);
        room.Leave(1);

        room.Context.OnMasterChange(1, 0);
        room.Context.OnJoin("a stranger", 9);
        Assert.Null(room.State.MasterInfoSnapshot!.MasterClientPlayerId);

        room.Join(1);
        room.Time.Advance(0);
        Assert.Equal((byte)1, room.Clients[1].View.MasterInfoSnapshot!.MasterClientPlayerId);
    }

    [Fact]
    public void Each_vehicle_spawns_once_under_a_new_view_id_on_its_players_own_point()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 12 });
        var first = room.Spawned();

        room.Kill(1, 0);
        room.Send(0, new PlayerSelectedVehicle { VehicleId = room.Vehicle(0) });
        room.Send(0, new PlayerSelectedVehicle { VehicleId = room.Vehicle(0, life: 1) });

        Assert.Equal(Enumerable.Range(1, 12), first.Select(vehicle => vehicle.ViewId!.Value));
        Assert.Equal(12, first.DistinctBy(vehicle => (vehicle.SpawnGroup, vehicle.SpawnPoint)).Count());
        Assert.Equal(first[0] with { Id = room.Vehicle(0, life: 1), ViewId = 13 }, room.Spawned().Single(vehicle => vehicle.OwnerId == 0));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void With_too_few_spawn_points_players_share_them(bool random)
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 6, SpawnPoints = 2, RandomSpawnPoints = random });

        var points = room.Spawned().Where(vehicle => vehicle.SpawnGroup == 0).Select(vehicle => (int)vehicle.SpawnPoint!).ToList();

        Assert.Equal(3, points.Count);
        Assert.Equal([0, 1], random ? points.Distinct().Order() : points.Take(2));
    }

    [Fact]
    public void Bots_spawn_by_themselves_and_come_back_after_one_to_five_seconds()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 1, Bots = 11, SpawnTimeoutMs = 0 });
        room.Time.Advance(100);
        Assert.Equal(12, room.Spawned().Count);

        room.Damage(0, room.Spawned().Single(vehicle => vehicle.OwnerId == 1).Id!.Value, 1000);

        room.Time.Advance(999);
        Assert.Equal(11, room.Spawned().Count);
        room.Time.Advance(4101);
        Assert.Equal(12, room.Spawned().Count);
    }

    [Fact]
    public void A_bot_whose_death_ends_the_match_does_not_come_back()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 1, Bots = 1, PointsLimit = 20 });

        room.Damage(0, room.Spawned().Single(vehicle => vehicle.OwnerId == 1).Id!.Value, 1000);
        room.Time.Advance(6000);

        Assert.Equal((GameEndReason.CheckpointsWin, 0), room.End());
        Assert.Single(room.Spawned());
    }

    [Fact]
    public void If_one_death_meets_two_end_conditions_the_first_decides()
    {
        var room = HostedRoom.InGame(new MatchPlan { Lives = 1, PointsLimit = 20 });

        room.Kill(1, 0);

        Assert.Equal((GameEndReason.CheckpointsWin, 1), room.End());
        Assert.Equal([0, 20], room.Points());
    }

    [Fact]
    public void A_tutorials_time_runs_from_the_latest_request_only()
    {
        var room = HostedRoom.InGame(new MatchPlan { Mode = GameModes.Tutorial, DurationSeconds = 10 });
        room.Time.Advance(20_000);
        room.Send(0, new StartGameTimeoutTimer());
        room.Time.Advance(5000);
        room.Send(0, new StartGameTimeoutTimer());

        room.Time.Advance(9999);
        Assert.Equal((null, null), room.End());
        room.Time.Advance(1);
        Assert.Equal((GameEndReason.Timeout, 0), room.End());
    }

    [Fact]
    public void A_mode_without_rules_ignores_the_fight_and_still_tells_the_time()
    {
        var room = HostedRoom.InGame(new MatchPlan { Mode = GameModes.DeadlyFight });

        room.Send(0, room.Shot(0, 0, room.Hit(0, room.Vehicle(1), 1)));
        room.Send(0, room.Shield(0));
        room.Send(1, new FetchTimestamp());

        var answer = Assert.IsType<UpdateServerTimestamp>(Assert.Single(room.Clients[1].Received));
        Assert.Equal((room.Time.Now, room.Time.GetUtcNow().ToFileTime()), (answer.ServerTimestamp, answer.ServerFileTimeUTC));
        Assert.Empty(room.Clients[0].Received);
        Assert.Empty(room.Log.Errors);
    }
}
