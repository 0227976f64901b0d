using System.Net;
using System.Net.Sockets;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using Brakmoor.Shared.Serialization;
using Brakmoor.Testing.Online;
using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using LiteNetLib;

namespace Brakmoor.Services.Tests.Rooms;

public sealed class RoomServerTests : IDisposable
{
    private readonly ManualTime _time = new();
    private readonly BattleServicesRig _rig;

    public RoomServerTests() => _rig = new(_time);

    public void Dispose()
    {
        _rig.Dispose();
        Assert.Empty(_rig.Log.Errors);
    }

    [Fact]
    public void A_connection_without_a_ticket_and_a_strangers_join_are_refused()
    {
        var match = _rig.StartMatch(humans: 1);
        var forged = _rig.ConnectToRooms("", new BattleTicket { RoomsPort = _rig.Services.Rooms!.Port, RoomKey = Guid.NewGuid() });
        var stranger = _rig.ConnectToRooms(_rig.Connect());

        stranger.Join(match.Name);
        _rig.Step(3);

        Assert.Equal((DisconnectCause.TicketRejected, RefusalCode.NotAllowed), (forged.Connection.Cause, stranger.Refusal));
    }

    [Theory]
    [InlineData("by a stranger", RefusalCode.NotAllowed)]
    [InlineData("with endless health", RefusalCode.InvalidRoom)]
    [InlineData("with the guest as a bot", RefusalCode.InvalidRoom)]
    [InlineData("on another map", RefusalCode.InvalidRoom)]
    [InlineData("without its rules", RefusalCode.InvalidRoom)]
    [InlineData("with endless loading", RefusalCode.InvalidRoom)]
    [InlineData("for one second", RefusalCode.InvalidRoom)]
    [InlineData("for one point", RefusalCode.InvalidRoom)]
    [InlineData("with an unarmed guest", RefusalCode.InvalidRoom)]
    public void Only_a_player_of_the_match_creates_the_room_and_only_with_a_sound_record(string flaw, RefusalCode code)
    {
        var host = _rig.Search();
        var guest = _rig.Search(request => request.AllowImmediateSearch = true);
        var found = host.ReadHostMatch();
        var record = ValidRecords.Match(found);
        var guestsSeat = record.PlayersData.Single(player => player.UserId == guest.Request.UserId);
        guestsSeat.IsBot = flaw == "with the guest as a bot";
        if (flaw == "with endless health")
            guestsSeat.Vehicles[0].MaxHealth = float.PositiveInfinity;
        if (flaw == "on another map")
            record.GameMapIndex++;
        if (flaw == "for one point")
            record.GameModeParameter = 1;
        if (flaw == "with an unarmed guest")
            guestsSeat.Vehicles[0].Weapons = [null, null];

        var creator = _rig.ConnectToRooms(flaw == "by a stranger" ? _rig.Connect() : host);
        creator.Create($"{found.Id}", record, properties =>
        {
            if (flaw == "without its rules")
                properties.Remove("Time");
            if (flaw == "with endless loading")
                properties["Loading"] = RecordSerializer.SerializeCompressed(new LoadingConfig { LoadingTimeoutMs = int.MaxValue });
            if (flaw == "for one second")
                properties["Time"] = RecordSerializer.SerializeCompressed(new TimeConfig { GameDurationInSeconds = 1 });
        });
        _rig.Step(3);

        Assert.Equal((code, 0), (creator.Refusal, _rig.Services.Rooms!.RoomCount));
    }

    [Fact]
    public void A_player_who_keeps_asking_for_an_invalid_room_is_named_once_in_the_log()
    {
        var host = _rig.Search(request => request.AllowImmediateSearch = true);
        var found = host.ReadHostMatch();
        var creator = _rig.ConnectToRooms(host);

        for (int attempt = 0; attempt < 3; attempt++)
            creator.Create($"{found.Id}", new MatchData());
        _rig.Step(3);

        Assert.Contains(host.Request.UserId, Assert.Single(_rig.Log.Warnings));
    }

    [Fact]
    public void The_largest_match_fits_into_a_room()
    {
        SearchClient[] players = [.. Enumerable.Range(0, 12).Select(_ => _rig.Search(request => request.Vehicles = FullDeck(request.UserId)))];
        var found = players[0].ReadHostMatch();

        var creator = _rig.ConnectToRooms(players[0]);
        creator.Create($"{found.Id}", ValidRecords.Match(found));
        _rig.RunUntil(() => creator.Room != null || creator.Refusal != null);

        Assert.Null(creator.Refusal);
    }

    [Fact]
    public void A_state_is_relayed_only_from_the_client_that_controls_the_vehicle()
    {
        var match = _rig.StartMatch(humans: 3);
        var (master, guest) = (match.Clients[0], match.Clients[1]);
        int mastersView = match.ViewOf(master.UserId), guestsView = match.ViewOf(guest.UserId), botsView = match.ViewOf(match.Bots.First());
        List<int> seen = [];
        match.Clients[2].ViewReceived += seen.Add;

        master.Stream(mastersView, guestsView, botsView, 999);
        _rig.Step(3);
        guest.Stream(mastersView, guestsView, botsView);
        _rig.Step(3);

        Assert.Equal([mastersView, botsView, guestsView], seen);
    }

    [Fact]
    public void The_lowest_actor_follows_a_silent_master_who_then_returns_under_the_same_number()
    {
        var match = _rig.StartMatch(humans: 3);
        var (former, next, third) = (match.Clients[0], match.Clients[1], match.Clients[2]);

        former.Simulation.Set(lagMs: 0, lossPercent: 100);
        _rig.RunFor(RoomProtocol.TimeoutMs + 500);
        var returned = Rejoin(former, match);

        Assert.Equal(match.Ids.GetBytePlayerId(next.UserId), third.Snapshot.MasterInfoSnapshot!.MasterClientPlayerId);
        Assert.Equal((2, 2, 1), (third.Room!.MasterActorNumber, returned.Room!.MasterActorNumber, returned.Room.ActorNumber));
    }

    [Fact]
    public void A_master_who_never_describes_the_scene_hands_over_to_the_next_player()
    {
        var host = _rig.Search();
        var guest = _rig.Search(request => request.AllowImmediateSearch = true);
        var match = host.ReadHostMatch();
        RoomClient[] clients = [_rig.ConnectToRooms(host), _rig.ConnectToRooms(guest)];
        foreach (var client in clients)
        {
            client.Create($"{match.Id}", ValidRecords.Match(match));
            _rig.RunUntil(() => client.Room != null);
        }

        _rig.RunFor(19_000);
        Assert.Equal(1, clients[1].Room!.MasterActorNumber);
        _rig.RunFor(1500);
        Assert.Equal(2, clients[1].Room!.MasterActorNumber);
        _rig.RunFor(5000);
        Assert.Equal(1, clients[1].Room!.MasterActorNumber);
        _rig.RunFor(5000);
        clients[1].Send(new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = new MatchPlan().Scene() });
        _rig.RunFor(30_000);

        Assert.Equal((2, 2), (clients[0].Room!.MasterActorNumber, clients[1].Room!.MasterActorNumber));
        Assert.True(clients[0].Snapshot.GameStateSnapshot!.SceneConfigsReceived);
    }

    [Fact]
    public void A_second_connection_with_the_same_ticket_replaces_the_first()
    {
        var match = _rig.StartMatch(humans: 1);

        var returned = Rejoin(match.Clients[0], match);

        Assert.Equal((DisconnectCause.ConnectionLost, 1), (match.Clients[0].Connection.Cause, returned.Room!.MasterActorNumber));
    }

    [Theory, InlineData(55_000, null), InlineData(61_000, RefusalCode.NoSuchRoom)]
    public void An_empty_room_waits_for_a_minute_and_whoever_returns_is_its_master(int milliseconds, RefusalCode? refusal)
    {
        var match = _rig.StartMatch(humans: 2);
        Array.ForEach(match.Clients, client => client.Dispose());

        _rig.RunFor(milliseconds);
        var returned = Rejoin(match.Clients[1], match);

        Assert.Equal((refusal, refusal == null ? 2 : null), (returned.Refusal, returned.Room?.MasterActorNumber));
    }

    [Fact]
    public void A_room_closes_when_all_its_players_have_gone_on_to_others()
    {
        var match = _rig.StartMatch(humans: 1);
        match.Clients[0].Dispose();

        var player = _rig.Connect(Guid.Parse(match.Clients[0].UserId));
        player.Request.AllowImmediateSearch = true;
        player.Register();
        var next = player.ReadHostMatch();
        var client = _rig.ConnectToRooms(player);
        client.Create($"{next.Id}", ValidRecords.Match(next));
        _rig.RunUntil(() => client.Room != null);

        Assert.Equal(1, _rig.Services.Rooms!.RoomCount);
    }

    [Fact]
    public void A_room_closes_in_the_end_even_if_a_player_never_leaves()
    {
        _rig.StartMatch(humans: 1);

        _time.Advance((int)TimeSpan.FromHours(2).TotalMilliseconds);
        _rig.Step(3);

        Assert.Equal(0, _rig.Services.Rooms!.RoomCount);
    }

    [Fact]
    public void A_player_who_does_not_keep_up_with_monstrous_shots_is_let_go_and_the_others_miss_nothing()
    {
        const int shots = 400;
        var match = _rig.StartMatch(humans: 3);
        var stuck = match.Clients[1];
        RoomClient[] shooters = [match.Clients[0], match.Clients[2]];
        var random = new Random(1);
        int received = 0;

        stuck.Simulation.Set(lagMs: 0, lossPercent: 100);
        foreach (var shooter in shooters)
        {
            shooter.MessageReceived += message => received += message is ProjectileStatusChanged ? 1 : 0;
            int vehicle = match.VehicleOf(shooter.UserId), weapon = match.Ids.GetWeaponId(match.Ids.GetStringVehicleId(vehicle), 0);
            for (int id = 0; id < shots; id++)
            {
                var shot = new ProjectileStatus { ProjectileId = id, SourceId = weapon, HitTimestamp = _time.Now, Damage = [] };
                for (int hit = 0; hit < 250; hit++)
                    shot.Damage.Add(new() { DamageAmount = random.NextSingle() / 1e6f, DamageableId = vehicle, InstigatorId = vehicle });
                shooter.Send(new SetProjectileStatus { ProjectileStatus = shot });
            }
        }

        _rig.RunUntil(() => received == shooters.Length * shooters.Length * shots && !stuck.Connection.IsConnected);
    }

    [Fact]
    public void Damaged_packets_and_datagrams_leave_a_running_match_alone()
    {
        var match = _rig.StartMatch(humans: 2);
        var (honest, vandal) = (match.Clients[0], match.Clients[1]);
        var random = new Random(1);
        using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        for (int sent = 0; sent < 10_000; sent++)
        {
            byte[] bytes = new byte[random.Next(sent % 50 == 0 ? 1 : 200)];
            random.NextBytes(bytes);
            stranger.Send(bytes, new IPEndPoint(IPAddress.Loopback, honest.Ticket.RoomsPort));
            vandal.Connection.Send([(byte)random.Next(7), MessageSettings.ClientToServerCode, .. bytes], DeliveryMethod.Unreliable);
            if (sent % 50 == 0)
                _rig.Step();
        }

        int target = match.VehicleOf(vandal.UserId);
        honest.Send(new DamageDamageable
        {
            DamageInfos = [new() { DamageAmount = 1e6f, DamageableId = target, InstigatorId = match.VehicleOf(honest.UserId) }],
        });
        _rig.RunUntil(() => honest.Snapshot.DamageablesSnapshots!.Exists(vehicle => vehicle.Id == target && vehicle.HealthAmount == 0));
    }

    /// <summary>Five vehicles with everything that fits on them, and ids as long as the game's.</summary>
    private static List<VehicleData> FullDeck(string userId) => [.. Enumerable.Range(0, 5).Select(slot => new VehicleData
    {
        VehicleId = $"{userId}_{Guid.NewGuid()}",
        MaxHealth = 1234.5f,
        DamageCoefficient = 1,
        ChassisId = "vehicle_interceptor",
        ChassisTier = 1,
        ChassisUpgradeLevel = 1,
        SuspensionId = "suspension_4x4_hillwalker",
        SuspensionTier = 1,
        SuspensionUpgradeLevel = 1,
        Weapons = [.. Enumerable.Range(0, 3).Select(_ => new WeaponData { WeaponId = "weapon_executioner", Tier = 1, UpgradeLevel = 1 })],
        Abilities = [.. Enumerable.Range(0, 3).Select(_ => FullAbility(userId))],
    })];

    private static AbilityData FullAbility(string userId)
    {
        string id = $"{userId}{Guid.NewGuid()}";
        return new()
        {
            AbilityTypeId = "ability_invisibility",
            AbilityId = id,
            Tier = 1,
            UpgradeLevel = 1,
            Damageables = [new() { DamageableId = $"{userId}_{id}_1", MaxHealth = 1000 }],
        };
    }

    private RoomClient Rejoin(RoomClient former, RunningMatch match)
    {
        var client = _rig.ConnectToRooms(former.UserId, former.Ticket);
        client.Join(match.Name);
        _rig.Step(10);
        return client;
    }
}
