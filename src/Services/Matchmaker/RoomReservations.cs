using System.Collections.Concurrent;
using GameServerProtocol.Sources.Data;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>A room that the players of a match may create, and what its match record must contain.</summary>
internal sealed class RoomReservation(IEnumerable<QVMatchmakerRequest> humans, byte levelIndex)
{
    private readonly Dictionary<string, byte[]> _vehicles = humans.ToDictionary(human => human.UserId, human => ContentOf(human.Vehicles));

    private volatile bool _isOpen;

    public IReadOnlySet<string> HumanUserIds { get; } = humans.Select(human => human.UserId).ToHashSet();

    public byte LevelIndex => levelIndex;

    /// <summary>Set by the room server, because a host may only claim to have created the room.</summary>
    public bool IsOpen
    {
        get => _isOpen;
        set => _isOpen = value;
    }

    /// <summary>Players who have left since the match was sent to them. Bots take their seats when the room opens.</summary>
    public ConcurrentBag<string> Leavers { get; } = [];

    /// <summary>Whether a guest gets the vehicles that they have registered with.</summary>
    public bool HasOwnVehicles(PlayerData guest) => _vehicles[guest.UserId].AsSpan().SequenceEqual(ContentOf(guest.Vehicles));

    private static byte[] ContentOf(List<VehicleData>? vehicles) => RecordSerializer.Serialize(vehicles);
}

/// <summary>The reserved rooms by name. The room server reads them from its own thread.</summary>
internal sealed class RoomReservations : ConcurrentDictionary<string, RoomReservation>;
