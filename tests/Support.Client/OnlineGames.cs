using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Matchmaker;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using Brakmoor.Testing.Online;
using Brakmoor.Testing.Room;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.SignalBus;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using Tarvex.Matchmaking;

namespace Brakmoor.Testing;

/// <summary>
/// Several games that play through one matchmaker and room server on loopback. One clock drives the rooms and the games, each with
/// frames of its own length, so that delays and time-outs are the same on every machine.
/// </summary>
public sealed class OnlineGames : IDisposable
{
    private static readonly TimeSpan Tick = TimeSpan.FromMilliseconds(20);

    private readonly SteppedTime _time = new();

    public OnlineGames(int count)
    {
        Games = [.. Enumerable.Range(0, count).Select(_ => RunningGame.InMenu())];
        _time.UtcNow = Games.Max(game => game.Time.GetUtcNow());
        Services = StartServices(matchmakerPort: 0, roomsPort: 0);
        Games.ForEach(Connect);
    }

    /// <summary>The first is the host, and the first master.</summary>
    public List<RunningGame> Games { get; }

    /// <summary>Games whose frames are skipped, as if their main thread stalled.</summary>
    public HashSet<RunningGame> Stalled { get; } = [];

    public BattleServices Services { get; private set; }

    public RecordingLogger ServicesLog { get; } = new();

    private BattleTicket? LastTicket { get; set; }

    /// <summary>Starts a search in each game. The first game starts the match, and the others wait until it has opened the room.</summary>
    public void Search()
    {
        int rooms = Services.Rooms?.RoomCount ?? 0;
        foreach (var guest in Games.Skip(1))
        {
            Search(guest, startsMatch: false);
            Stalled.Add(guest);
        }

        Search(Games[0], startsMatch: true);
        RunUntil(() => Services.Rooms?.RoomCount > rooms);
        Stalled.Clear();
    }

    /// <summary>Returns when the matchmaker has placed the player.</summary>
    public void Search(RunningGame game, bool startsMatch)
    {
        bool isPlaced = false;
        game.Get<MatchmakerConnectionSettings>().AllowImmediateSearch = startsMatch;
        game.Get<SignalBus>().Subscribe<MatchStatsUpdatedSignal>(_ => isPlaced = true, this);
        game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        RunUntil(() => isPlaced);
        game.Get<SignalBus>().UnSubscribeFromAll(this);
    }

    /// <summary>Takes all games into one match, until its countdown is over and everybody drives their first vehicle.</summary>
    public RunningBattle[] StartBattle(Action<MatchData>? change = null)
    {
        if (change != null)
            ChangeMatch(change);
        Search();
        RunningBattle[] battles = [.. Games.Select(RunToBattle)];
        Array.ForEach(battles, battle => battle.ChooseFirstVehicle());
        RunUntil(() => battles.All(battle => battle.State.GameStarted && battle.Vehicles.Count == battle.Match.PlayersData.Length));
        return battles;
    }

    /// <summary>Changes the host's match record before the room is created, as if the guests had registered with these vehicles.</summary>
    public void ChangeMatch(Action<MatchData> change)
    {
        var host = Games[0];
        host.ChangeNextMatch(match =>
        {
            change(match);
            var humans = match.PlayersData.Where(player => !player.IsBot)
                .Select(player => new QVMatchmakerRequest { UserId = player.UserId, Vehicles = player.Vehicles });
            string room = host.Get<ClientMatchData>().RoomName;
            Services.Reservations[room] = new RoomReservation([.. humans], match.GameMapIndex);
        });
    }

    public RunningBattle RunToBattle(RunningGame game)
    {
        RunUntil(() => game.Scenes is { NextSceneLoading: false, IsGameScene: true });
        return new RunningBattle(game);
    }

    /// <summary>Closes a game as its player would.</summary>
    public void Quit(RunningGame game)
    {
        Games.Remove(game);
        game.Dispose();
    }

    /// <summary>Closes the game of a player whose match has no room yet, and returns when the matchmaker knows.</summary>
    public void QuitBeforeRoomOpens(RunningGame guest)
    {
        Quit(guest);
        SpinWait.SpinUntil(() => Services.Reservations.Values.Any(room => !room.Leavers.IsEmpty), TimeSpan.FromSeconds(10));
    }

    /// <summary>Starts new services on the former ports.</summary>
    public void RestartServices()
    {
        Services.Dispose();
        Services = StartServices(LastTicket?.MatchmakerPort ?? 0, LastTicket?.RoomsPort ?? 0);
    }

    public void Step()
    {
        _time.UtcNow += Tick;
        foreach (var game in Games)
        {
            if (Stalled.Contains(game))
                game.Time.Skip(Tick);

            while (_time.UtcNow - game.Time.GetUtcNow() > Tick / 2)
                game.Step();
        }

        Services.Rooms?.Update();

        // The matchmaker and its clients run on other threads, in real time.
        if (Games.Except(Stalled).Any(game => game.Scenes.NextScene == SceneType.Matchmaking))
            Thread.Sleep(Tick / 2);
    }

    public void RunFor(float seconds)
    {
        for (var end = _time.UtcNow.AddSeconds(seconds); _time.UtcNow < end;)
            Step();
    }

    public void RunUntil(Func<bool> condition, float seconds = 30)
    {
        for (var end = _time.UtcNow.AddSeconds(seconds); !condition(); Step())
        {
            if (_time.UtcNow > end)
                throw new TimeoutException($"It did not happen within {seconds} s.\n{string.Join('\n', TakeErrors())}");
        }
    }

    public string[] TakeErrors() => [.. Games.SelectMany(game => game.Log.TakeErrors()), .. ServicesLog.Errors];

    public void Dispose()
    {
        Games.ForEach(game => game.Dispose());
        Services.Dispose();
    }

    private BattleServices StartServices(int matchmakerPort, int roomsPort)
    {
        var options = new ServicesOptions(DataFolder: "", ServicesLog, _time) { MatchmakerPort = matchmakerPort, RoomsPort = roomsPort };
        return new BattleServices(options with { IsStandalone = true }, ValidRecords.Definitions);
    }

    private void Connect(RunningGame game)
    {
        game.Time.Skip(_time.UtcNow - game.Time.GetUtcNow());
        game.Container.RegisterInstance<ITicketSource>(new DirectTickets(this, Guid.Parse(game.Get<AccountInfoService>().PlayerId)));

        // A new player meets only bots.
        var rewards = game.Get<BattleRewardService>();
        for (int battle = 0; battle < FirstPlayerExperienceConfig.Instance.BotOnlyBattles; battle++)
        {
            rewards.ScheduleSkipPenalty();
            rewards.PrepareReward(new BattlePerformance(0, 0, IsAlive: false), isVictory: false);
            rewards.FinishBattle();
            rewards.ConfirmReward();
        }
    }

    /// <summary>Takes the backend's place, since the games run in local-state mode.</summary>
    private sealed class DirectTickets(OnlineGames games, Guid playerId) : ITicketSource
    {
        public void RequestTicket(Action<BattleTicket> onTicket, Action<DisconnectCause> onFailure)
        {
            games.LastTicket = games.Services.IssueTicket(playerId);
            onTicket(games.LastTicket);
        }
    }

    private sealed class SteppedTime : TimeProvider
    {
        public DateTimeOffset UtcNow { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => UtcNow;

        public override long GetTimestamp() => UtcNow.UtcTicks;
    }
}
