using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Tests.Match.Online;

public sealed class BadConnectionTests : OnlineTest
{
    [Fact]
    public void A_guest_whose_map_takes_long_to_load_enters_the_running_battle()
    {
        Online.ChangeMatch(MakeDurable);
        bool isMapIn = false;
        HoldBackMap(Guest, () => isMapIn);
        Online.Search();
        Online.RunFor(25);
        isMapIn = true;

        var guest = Online.RunToBattle(Guest);
        guest.ChooseFirstVehicle();

        Online.RunUntil(() => guest.State.GameStarted && guest.Vehicles.Count == 11 && guest.OwnVehicle != null, seconds: 2);
    }

    [Fact]
    public void A_host_whose_map_takes_far_too_long_to_load_enters_the_battle_as_a_guest()
    {
        Online.ChangeMatch(MakeDurable);
        bool isMapIn = false;
        HoldBackMap(Host, () => isMapIn);
        Online.Search();
        var guest = Online.RunToBattle(Guest);
        isMapIn = true;
        var host = Online.RunToBattle(Host);
        guest.ChooseFirstVehicle();
        host.ChooseFirstVehicle();

        Online.RunUntil(() => host.State.GameStarted && host.Vehicles.Count == 12);
        Assert.Null(Host.World.Find<BotAIController>());
    }

    [Fact]
    public void A_bad_connection_shows_on_the_loading_panel_and_in_a_battle_that_opens_later()
    {
        bool isMapIn = false;
        HoldBackMap(Guest, () => isMapIn);
        Online.Search();
        Online.RunUntil(() => Guest.World.Find<LoadingPanel>() != null);
        Assert.Null(Guest.World.Find<ConnectionIndicator>());

        NetworkOf(Guest).Set(lagMs: 0, lossPercent: 100);
        Online.RunUntil(() => Guest.World.Find<ConnectionIndicator>() != null, seconds: 8);
        isMapIn = true;

        Online.RunUntil(() => Guest.World.Find<GameOverlay>()?.SceneObject.AllBelow<ConnectionIndicator>().Any() == true);
    }

    [Fact]
    public void A_bad_connection_is_not_shown_over_the_result_of_the_battle()
    {
        var guest = Online.StartBattle(MakeDurable)[1];
        NetworkOf(Guest).Set(lagMs: 0, lossPercent: 100);
        Online.RunUntil(() => Guest.World.Find<ConnectionIndicator>() != null, seconds: 8);

        guest.State.EndGame(localWin: false, GameEndReason.VehiclesEnded);
        Online.RunFor(1);

        Assert.Null(Guest.World.Find<ConnectionIndicator>());
    }

    [Fact]
    public void A_master_who_is_cut_off_and_destroyed_returns_as_a_guest_to_the_current_state()
    {
        Online.Games.ForEach(game => game.PlayOn(SceneType.GhostTown));
        Dictionary<byte, float?> hostsScore = FollowScore(Host), guestsScore = FollowScore(Guest);
        var battles = Online.StartBattle(MakeDurable);
        var (host, guest) = (battles[0], battles[1]);
        var prop = Guest.Get<DestructableObjectsSettings>().Datas[0].DestructableObject;
        Online.RunFor(10);

        NetworkOf(Host).Set(lagMs: 0, lossPercent: 100);
        Online.RunFor(7);
        Assert.NotNull(Host.World.Find<ConnectionIndicator>());
        guest.Destroy(CopyOf(host.OwnVehicle!, guest), guest.OwnVehicle!);
        Guest.Get<HealthService>().DealDamage(prop, guest.OwnVehicle!.Id, prop.MaxHealth);
        Online.RunFor(8);
        Assert.NotNull(Host.Get<HealthService>()[prop.Id]);

        NetworkOf(Host).IsEnabled = false;
        Online.RunUntil(() => Host.World.Find<ConnectionIndicator>() == null, seconds: 3);
        Assert.Null(Host.World.Find<BotAIController>());

        Online.RunFor(1);
        Assert.Equal(OwnersOfPoints(Guest), OwnersOfPoints(Host));
        Assert.Equal(guestsScore, hostsScore);
        Assert.Null(Host.Get<HealthService>()[prop.Id]);
        ChooseSecondVehicle(host);
    }

    [Fact]
    public void A_vehicle_that_was_spawned_and_destroyed_unseen_leaves_the_choice_of_the_next()
    {
        Online.ChangeMatch(MakeDurable);
        Online.Search();
        RunningBattle host = Online.RunToBattle(Host), guest = Online.RunToBattle(Guest);
        host.ChooseFirstVehicle();

        NetworkOf(Guest).Set(lagMs: 0, lossPercent: 0);
        NetworkOf(Guest).IncomingLossPercent = 100;
        guest.ChooseFirstVehicle();
        Online.RunFor(12);
        host.Destroy(host.Vehicles.Single(vehicle => vehicle.OwnerUserId == guest.Own.UserId), host.OwnVehicle!);
        NetworkOf(Guest).IsEnabled = false;

        Online.RunUntil(() => Guest.World.Find<VehicleSelectionWidget>() != null, seconds: 5);
    }

    [Fact]
    public void Services_that_restart_in_a_battle_give_one_message_and_the_next_search_works()
    {
        Online.StartBattle(MakeDurable);

        Online.RestartServices();
        Online.RunUntil(() => Online.Games.TrueForAll(game => game.Get<UIWindowsService>().AnyWindow));
        Online.RunFor(1);

        foreach (var game in Online.Games)
        {
            Assert.StartsWith("OnPhotonJoinRoomFailed", Assert.Single(game.Log.TakeErrors()));
            Assert.Contains(game.TextOf("Error/RoomLost/Message"), game.World.FindAll<Text>().Select(text => text.Value));
            new UiDriver(game.World).Click(game.Get<ILocalization>().Get(LocalizationKeys.Ok));
            Online.RunUntil(() => game.Scenes is { NextSceneLoading: false, CurrentSceneType: SceneType.Menu });
            game.CloseWindows();
        }

        Online.StartBattle();
    }

    [Fact]
    public void A_player_whose_every_return_to_the_battle_breaks_off_gives_up_after_a_minute()
    {
        Online.StartBattle(MakeDurable);
        var realtime = Guest.Get<RealtimeClient>();

        Online.RunUntil(
            () =>
            {
                realtime.Simulation.Set(lagMs: 0, lossPercent: realtime.State is RealtimeState.Joined or RealtimeState.Joining ? 100 : 0);
                return Guest.Get<UIWindowsService>().AnyWindow;
            },
            seconds: 80);

        Assert.StartsWith("OnPhotonJoinRoomFailed", Assert.Single(Guest.Log.TakeErrors()));
    }

    [Fact]
    public void A_search_that_cannot_reach_the_rooms_names_their_port()
    {
        NetworkOf(Guest).Set(lagMs: 0, lossPercent: 100);

        Guest.Get<SignalBus>().FireSignal(new TryStartBattleSignal());

        AssertFailureLeadsToHangar(Guest, Guest.TextOf("Error/PortClosed/Message", $"UDP {Online.Services.Rooms!.Port}"));
    }

    [Fact]
    public void A_search_that_the_server_ends_gives_one_translated_message()
    {
        Online.Search(Guest, startsMatch: false);

        Online.RestartServices();

        AssertFailureLeadsToHangar(Guest, Guest.TextOf("Unknown"));
    }

    /// <summary>The map's list waits for the loading panel, which is kept from completing.</summary>
    private void HoldBackMap(RunningGame game, Func<bool> isMapIn) => game.Get<SignalBus>().Subscribe<SceneLoadEndSignal>(
        _ => game.Get<EngineEventProvider>().OnUpdate += () =>
        {
            if (!isMapIn() && game.World.Find<LoadingPanel>() is { } panel)
                panel.Setup(SetupDataContainer.Empty);
        },
        this);

    private static byte[] OwnersOfPoints(RunningGame game) =>
        [.. game.Get<CheckpointsService>().CheckPointsData.Select(point => point.OwnerTeamIndex)];

    private Dictionary<byte, float?> FollowScore(RunningGame game)
    {
        Dictionary<byte, float?> score = [];
        game.Get<SignalBus>().Subscribe<TeamPointsSnapshotUpdateSignal>(
            update => score[update.Snapshot.Id!.Value] = update.Snapshot.Points, this);
        return score;
    }

    private void ChooseSecondVehicle(RunningBattle battle)
    {
        Assert.NotNull(battle.Game.World.Find<VehicleSelectionWidget>());
        battle.Game.Get<SignalBus>().FireSignal(new VehicleSelectedSignal(battle.Own.Vehicles[1].VehicleId));
        Online.RunUntil(() => battle.OwnVehicle != null, seconds: 2);
    }
}
