using System.Collections.Concurrent;

namespace Brakmoor.Services.Matchmaker;

/// <summary>Who may create a room, and which humans must be in its match record.</summary>
internal sealed record RoomReservation(string HostUserId, IReadOnlySet<string> HumanUserIds);

/// <summary>The rooms that the matchmaker has asked a host to create, by name. The room server reads them from its own thread.</summary>
internal sealed class RoomReservations : ConcurrentDictionary<string, RoomReservation>;
