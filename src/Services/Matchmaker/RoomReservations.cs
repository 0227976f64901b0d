using System.Collections.Concurrent;

namespace Brakmoor.Services.Matchmaker;

/// <summary>Who may create a room, and which humans and map its match record must have.</summary>
internal sealed record RoomReservation(string HostUserId, IReadOnlySet<string> HumanUserIds, byte LevelIndex);

/// <summary>The rooms that the matchmaker has asked a host to create, by name. The room server reads them from its own thread.</summary>
internal sealed class RoomReservations : ConcurrentDictionary<string, RoomReservation>;
