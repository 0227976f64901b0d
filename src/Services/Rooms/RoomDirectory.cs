using System.Net;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Matchmaker;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Services.Rooms;

/// <summary>The open rooms. Decides who may create and join them, and routes each packet to its sender's room.</summary>
internal sealed class RoomDirectory(RoomReservations reservations, MatchValidator validator, TimeProvider clock, ClientLog log)
    : IDisposable
{
    /// <summary>Half of a packet: the properties are sent on to each player, together with the list of players.</summary>
    private const int MaxCreateBytes = RoomProtocol.MaxPacketBytes / 2;

    private readonly Dictionary<string, ServerRoom> _rooms = [];

    public RoomTimers Timers { get; } = new(clock);

    public int Count => _rooms.Count;

    /// <summary>Packets that are damaged or out of place are ignored.</summary>
    public void Receive(RoomPeer peer, ReadOnlySpan<byte> packet)
    {
        switch (packet)
        {
            case [(byte)PacketKind.Event, var code, .. var content]:
                peer.Room?.RaiseEvent(peer, code, content);
                break;
            case [(byte)PacketKind.States, ..] when peer.AdmitStates(clock.GetTickCount()):
                peer.Room?.RelayStates(peer, packet);
                break;
            case [(byte)PacketKind.Create, ..] when peer.Room == null && peer.AdmitRequest():
                Create(peer, packet.Length <= MaxCreateBytes ? RoomProtocol.Read<CreateRoomPacket>(packet) : null);
                break;
            case [(byte)PacketKind.Join, ..] when peer.Room == null && peer.AdmitRequest():
                Join(peer, RoomProtocol.Read<JoinRoomPacket>(packet)?.Name);
                break;
            case [(byte)PacketKind.Leave]:
                peer.Room?.Leave(peer);
                break;
        }
    }

    public void Dispose()
    {
        foreach (var room in _rooms.Values)
            room.Dispose();
        _rooms.Clear();
    }

    private static void Refuse(RoomPeer peer, RefusalCode code, string text) =>
        peer.Send(PacketKind.Refused, new RoomRefusedPacket { Code = code, Text = text });

    private static void ReplaceByBots(string[] userIds, Dictionary<string, byte[]> properties)
    {
        var match = RoomProtocol.ReadMatch(properties)!;
        foreach (var player in match.PlayersData.Where(player => userIds.Contains(player.UserId)))
            player.IsBot = true;

        RoomProtocol.WriteMatch(properties, match);
    }

    private void Create(RoomPeer peer, CreateRoomPacket? request)
    {
        // Several players of a match may be asked to create its room. Whoever comes later joins it.
        if (request?.Name is { } openRoom && _rooms.ContainsKey(openRoom))
        {
            Join(peer, openRoom);
            return;
        }

        if (request is not { Name: { } name, Properties: { } properties }
            || reservations.GetValueOrDefault(name) is not { } reservation
            || !reservation.HumanUserIds.Contains(peer.UserId))
        {
            Refuse(peer, RefusalCode.NotAllowed, "only the host of a match can create its room");
            return;
        }

        if ((FindProblem(request, reservation, peer.UserId) ?? Open(name, properties, reservation, peer)) is not { } problem)
            return;

        log.For(peer.Address, $"{name} {problem}")?.LogWarning($"Room {name} of player {peer.UserId} was refused: {problem}.");
        Refuse(peer, RefusalCode.InvalidRoom, problem);
    }

    private string? FindProblem(CreateRoomPacket request, RoomReservation reservation, string hostUserId)
    {
        if (request.Plugin?.StartsWith(RoomProtocol.PluginPrefix, StringComparison.Ordinal) != true)
            return "the plug-in is unknown";

        var match = RoomProtocol.ReadMatch(request.Properties);
        if ((validator.FindProblem(match) ?? MatchConfigsValidator.FindProblem(request.Properties!)) is { } problem)
            return problem;

        // Only this map is known to be playable for every guest.
        if (match!.GameMapIndex != reservation.LevelIndex)
            return "the map is not that of the match";

        // The host may hand its own seat to a bot, as unattended runs do.
        var humans = match.PlayersData
            .Where(player => !player.IsBot || player.UserId == hostUserId)
            .Select(player => player.UserId);
        if (!reservation.HumanUserIds.SetEquals(humans))
            return "the players are not those of the match";

        var guests = match.PlayersData.Where(player => !player.IsBot && player.UserId != hostUserId);
        return guests.All(reservation.HasOwnVehicles) ? null : "a guest's vehicles are not their own";
    }

    /// <summary>Returns the problem, or null if the room is open.</summary>
    private string? Open(string name, Dictionary<string, byte[]> properties, RoomReservation reservation, RoomPeer creator)
    {
        string[] leavers = [.. reservation.Leavers.Where(userId => userId != creator.UserId)];
        if (leavers.Length > 0)
            ReplaceByBots(leavers, properties);

        var room = new ServerRoom(properties, reservation.HumanUserIds.Except(leavers), clock, Timers, new RoomLogger(name, creator.Address, log))
        {
            Expired = () => Close(name),
        };
        try
        {
            room.Create(creator);
        }
        catch (Exception exception)
        {
            room.Dispose();
            return $"the match cannot start ({exception.GetType().Name})";
        }

        _rooms.Add(name, room);
        LeaveOtherRooms(creator.UserId, room);
        reservation.IsOpen = true;
        return null;
    }

    private void Close(string name)
    {
        if (_rooms.Remove(name, out var room))
            room.Dispose();
    }

    private void Join(RoomPeer peer, string? name)
    {
        if (name == null || !_rooms.TryGetValue(name, out var room))
        {
            Refuse(peer, RefusalCode.NoSuchRoom, "there is no such room");
            return;
        }

        if (!room.Admits(peer.UserId))
        {
            Refuse(peer, RefusalCode.NotAllowed, "the player is not in this match");
            return;
        }

        room.Join(peer);
        LeaveOtherRooms(peer.UserId, room);
    }

    /// <summary>An empty room waits a minute for its players, so one of them could otherwise leave hundreds behind.</summary>
    private void LeaveOtherRooms(string userId, ServerRoom current)
    {
        foreach (var (name, _) in _rooms.Where(other => other.Value != current && other.Value.Forget(userId)).ToArray())
            Close(name);
    }

    /// <summary>Names the room in each line. Its information lines trace single messages, and are dropped.</summary>
    private sealed class RoomLogger(string name, IPAddress host, ClientLog log) : ILogger
    {
        public void Log(object? message) { }

        public void LogWarning(object? message) => Lines(message)?.LogWarning($"Room {name}: {message}");

        public void LogError(object? message) => Lines(message)?.LogError($"Room {name}: {message}");

        private ILogger? Lines(object? message) => log.For(host, $"{name} {message}");
    }
}
