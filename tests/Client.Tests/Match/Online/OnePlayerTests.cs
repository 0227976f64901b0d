using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;
using Brakmoor.Client.Toolbox;
using MorvelLib.ClientConfig;
using MorvelLib.NetworkUtils;
using MorvelLib.UI;

namespace Brakmoor.Client.Tests.Match.Online;

public sealed class OnePlayerTests : IDisposable
{
    private readonly RunningGame _game = RunningGame.InMenuWithServices();

    public void Dispose()
    {
        _game.Dispose();
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void Without_any_set_up_battles_with_every_ability_go_through_the_games_own_matchmaker_and_rooms()
    {
        var services = _game.Get<ServicesConnection>().OwnServices!.Battles;
        Assert.Null(services.Rooms);

        RunningBattle.Enter(_game, new BattlePlan { Change = AbilityActions.EquipAll }).RunToStart().Leave();
        var second = RunningBattle.Enter(_game.CloseWindows()).RunToStart();

        _game.RunUntil(() => second.Vehicles.Count == 12);
        Assert.Equal((1, RealtimeState.Joined), (services.Rooms!.RoomCount, _game.Get<RealtimeClient>().State));
    }

    [Fact]
    public void The_ping_chooses_the_server_that_answers_and_the_probe_verifies_the_services()
    {
        PhotonServerDescription silent = new("US", "127.0.0.2", 0), own = new("EU", "127.0.0.1", 0);
        _game.Get<Config>().PhotonServers = [silent, own];
        var ping = _game.World.Add(new PingServers());
        _game.World.Add(new InternetReachabilityDI());
        _game.Step();
        Assert.Equal(PingServers.NotMeasured, PingServers.CurrentPing);

        // Frames without length, since the measurement takes real time.
        for (int waited = 0; waited < 6000 && !ping.IsResultsReady; waited++)
        {
            Thread.Sleep(10);
            _game.Frame(0);
        }

        Assert.Equal((own, PingServers.BudgetMs), (PingServers.PhotonServerDescription, ping.GetServerResponseTime(silent)));
        Assert.True(_game.Get<IInternetReachability>().HasInternet);
    }

    [Fact]
    public void The_pings_problem_box_closes_on_retry()
    {
        var ping = _game.World.Add(new PingServers());
        _game.Step();
        ping.ShowConnectionProblem();

        ((GenericMessageBoxScreen)_game.Get<Gui>().TopDialog!).OnPressA();

        Assert.False(_game.Get<Gui>().AnyVisibleDialog);
    }
}
