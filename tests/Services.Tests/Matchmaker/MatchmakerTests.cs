using System.Net;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Matchmaker;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using Brakmoor.Testing.Online;
using Brakmoor.Testing.Room;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Tests.Matchmaker;

public sealed class MatchmakerTests : IDisposable
{
    private static readonly Dictionary<string, Action<QVMatchmakerRequest>> Flaws = new()
    {
        ["no ticket"] = request => request.PlayerId = Guid.NewGuid(),
        ["another's user id"] = request => request.UserId = $"{Guid.NewGuid()}",
        ["a bot"] = request => request.IsBot = true,
        ["a long name"] = request => request.Nickname = new string('a', 65),
        ["a line break in the name"] = request => request.Nickname = "a\nb",
        ["no vehicles"] = request => request.Vehicles = null,
        ["no maps"] = request => request.AvailableLevels = [],
        ["eleven vehicles"] = request =>
            request.Vehicles = [.. Enumerable.Range(0, 11).Select(n => ValidRecords.Vehicle(request.UserId + n))],
        ["another's vehicle id"] = request => request.Vehicles![0].VehicleId = "0",
        ["a vehicle id twice"] = request => request.Vehicles!.Add(request.Vehicles[0]),
        ["no health"] = request => request.Vehicles![0].MaxHealth = 0,
        ["a path for a chassis"] = request => request.Vehicles![0].ChassisId = "../secret",
        ["an unknown tier"] = request => request.Vehicles![0].Weapons[0]!.Tier = 99,
        ["more weapons than slots"] = request => request.Vehicles![0].Weapons.Add(null),
        ["an empty ability"] = request => request.Vehicles![0].Abilities.Add(null!),
        ["more than 32 kB"] = request => request.Version = new string('1', 33_000),
    };

    private static readonly Dictionary<string, Action<QVMatchmakerRequest>> Differences = new()
    {
        ["version"] = request => request.Version = "2.0",
        ["maps"] = request => request.AvailableLevels = [new(5, "")],
        ["map hashes"] = request => request.AvailableLevels = [new(4, "b")],
        ["bots only"] = request => request.BotOnly = true,
    };

    private readonly ManualTime _time = new();
    private readonly BattleServicesRig _rig;

    public MatchmakerTests() => _rig = new BattleServicesRig(_time);

    public static TheoryData<string> FlawNames => [.. Flaws.Keys];

    public static TheoryData<string> DifferenceNames => [.. Differences.Keys];

    public void Dispose()
    {
        _rig.Dispose();
        Assert.Empty(_rig.Log.Errors);
    }

    [Fact]
    public void After_fifteen_seconds_two_players_meet_with_ten_bots_on_a_map_that_both_have()
    {
        var host = _rig.Search();
        var guest = _rig.Search(request => request.AvailableLevels = [new(4, "a")]);
        Assert.Equal(2, host.ReadStatus());

        _time.WallClockShift = TimeSpan.FromHours(-1);
        _time.Advance(15_000);
        var (match, same) = (host.ReadHostMatch(), guest.ReadHostMatch());

        Assert.Equal((match.Id, 10, 4), (same.Id, match.CountBots, match.Master!.LevelIndex));
        Assert.All(match.Teams, team => Assert.Equal((6, 1), (team.Players.Count, team.Players.Count(player => !player.IsBot))));
    }

    [Fact]
    public void A_full_match_starts_at_once_without_those_who_have_left()
    {
        var leaver = _rig.Search();
        var host = _rig.Search();
        leaver.Dispose();
        Assert.Equal(1, host.ReadStatus());

        for (int count = 1; count < 12; count++)
            _rig.Search();

        Assert.Equal(0, host.ReadHostMatch().CountBots);
    }

    [Theory, MemberData(nameof(DifferenceNames))]
    public void Players_who_cannot_play_together_get_separate_matches(string difference)
    {
        _rig.Search();
        var other = _rig.Search(Differences[difference] + (request => request.AllowImmediateSearch = true));

        Assert.Equal(11, other.ReadHostMatch().CountBots);
    }

    [Theory, MemberData(nameof(FlawNames))]
    public void An_invalid_request_kicks_only_its_sender(string flaw)
    {
        var waiting = _rig.Search();
        var sender = _rig.Connect();
        Flaws[flaw](sender.Request);
        sender.Register();

        Assert.Equal(KickReason.Rebellion, sender.ReadKick());
        _time.Advance(15_000);
        Assert.Equal(11, waiting.ReadHostMatch().CountBots);
    }

    [Fact]
    public void A_ticket_registers_once_and_only_until_the_next_is_issued()
    {
        var first = _rig.Search();
        using var again = new SearchClient(first.Request.UserId, first.Ticket);
        var outdated = _rig.Connect();
        _rig.Connect(Guid.Parse(outdated.Request.UserId));

        again.Register();
        outdated.Register();

        Assert.Equal((KickReason.Rebellion, KickReason.Rebellion), (again.ReadKick(), outdated.ReadKick()));
    }

    [Theory, InlineData("refuses"), InlineData("closes"), InlineData("has created no room")]
    public void A_host_who_fails_is_replaced_by_a_bot_and_another_player_hosts(string failure)
    {
        var failing = _rig.Search();
        var other = _rig.Search(request => request.AllowImmediateSearch = true);
        var match = failing.ReadHostMatch();

        if (failure == "closes")
            failing.Dispose();
        else
            failing.Answer(match, accept: failure != "refuses");
        SpinWait.SpinUntil(() => _rig.Services.Reservations.Values.Any(room => !room.Leavers.IsEmpty), TimeSpan.FromSeconds(10));

        var host = _rig.ConnectToRooms(other);
        host.Create($"{match.Id}", ValidRecords.Match(match));
        _rig.RunUntil(() => host.Room != null);
        Assert.Equal(11, RoomProtocol.ReadMatch(host.Room!.Properties)!.PlayersData.Count(player => player.IsBot));
    }

    [Fact]
    public void Nobody_waits_for_a_slow_host_who_then_joins_as_a_guest()
    {
        var slow = _rig.Search();
        var fast = _rig.Search(request => request.AllowImmediateSearch = true);
        var match = slow.ReadHostMatch();

        Assert.Equal(match.Id, fast.ReadHostMatch().Id);
        RoomClient[] clients = [_rig.ConnectToRooms(fast), _rig.ConnectToRooms(slow)];
        foreach (var client in clients)
        {
            client.Create($"{match.Id}", ValidRecords.Match(match));
            _rig.RunUntil(() => client.Room != null);
        }

        fast.Answer(match, accept: true);
        Assert.Equal((1, 2, 1), (clients[0].Room!.ActorNumber, clients[1].Room!.ActorNumber, clients[1].Room!.MasterActorNumber));
    }

    [Fact]
    public void Only_the_newest_search_of_an_account_counts()
    {
        var cancelled = _rig.Search();
        var current = _rig.Connect(Guid.Parse(cancelled.Request.UserId));
        current.Register();

        Assert.Equal((KickReason.Unknown, 1), (cancelled.ReadKick(), current.ReadStatus()));
    }

    [Fact]
    public void When_all_places_are_taken_the_address_with_most_of_them_gives_one_up()
    {
        var validator = new MatchValidator(ValidRecords.Definitions);
        var queue = new MatchQueue(new Tickets(), new RoomReservations(), validator, _time, new ClientLog(_rig.Log, _time));
        var player = queue.Connect(IPAddress.Parse("192.0.2.1"));
        Searcher[] crowd =
            [.. Enumerable.Range(1, ConnectionLimit.PerPort - 1).Select(n => queue.Connect(IPAddress.Parse($"2001:db8::{n:x}")))];

        var newcomer = queue.Connect(IPAddress.Parse("::ffff:192.0.2.2"));

        Assert.Equal([crowd[0]], crowd.Append(player).Append(newcomer).Where(searcher => searcher.IsClosing));
    }

    [Fact]
    public void The_matchmaker_never_closes_without_a_kick()
    {
        var idle = _rig.Connect();
        _rig.Search().Dispose();
        _time.Advance(40_000);
        Assert.Equal(KickReason.Timeout, idle.ReadKick());

        var waiting = _rig.Search();
        _rig.Services.Dispose();
        Assert.Equal(KickReason.Unknown, waiting.ReadKick());
    }

    [Fact]
    public void Silent_connections_go_after_a_few_seconds_or_for_a_newcomer_the_oldest_first()
    {
        var waiting = _rig.Search();
        SearchClient[] silent = [.. Enumerable.Range(0, ConnectionLimit.PerPort).Select(_ => _rig.Connect())];
        Assert.Equal(KickReason.Unknown, silent[0].ReadKick());

        _time.Advance(1);
        _rig.Search();
        Assert.Equal(KickReason.Unknown, silent[1].ReadKick());
        _time.Advance(5000);
        Assert.Equal(KickReason.Timeout, silent[2].ReadKick());

        _time.Advance(10_000);
        Assert.Equal(10, waiting.ReadHostMatch().CountBots);
    }

    [Fact]
    public void Damaged_messages_leave_a_waiting_match_alone()
    {
        var waiting = _rig.Search();
        var random = new Random(1);
        byte[] valid =
            new ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams = ValidRecords.Request(Guid.Empty, "x") }.Serialize();
        for (int sent = 0; sent < 300; sent++)
        {
            byte[] frame = [.. BitConverter.GetBytes(sent % 10 == 0 ? -sent : valid.Length), .. valid];
            frame[random.Next(sizeof(int), frame.Length)] = (byte)random.Next(256);
            using var sender = _rig.Connect();
            sender.SendRaw(frame);
            Assert.Equal(KickReason.Rebellion, sender.ReadKick());
        }

        _time.Advance(15_000);
        Assert.Equal(11, waiting.ReadHostMatch().CountBots);
    }
}
