using System.Security.Cryptography;
using Brakmoor.Shared.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>Each player's latest ticket, which proves their identity to the matchmaker and the room server. Thread-safe.</summary>
internal sealed class Tickets
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, BattleTicket> _byUserId = [];
    private readonly Dictionary<Guid, string> _unusedSearchIds = [], _roomKeys = [];

    /// <summary>Revokes the player's previous ticket.</summary>
    public BattleTicket Issue(string userId, int matchmakerPort, int roomsPort)
    {
        var ticket = new BattleTicket
        {
            MatchmakerPort = matchmakerPort,
            RoomsPort = roomsPort,
            SearchId = NewSecret(),
            RoomKey = NewSecret(),
        };
        lock (_lock)
        {
            if (_byUserId.TryGetValue(userId, out var previous))
            {
                _unusedSearchIds.Remove(previous.SearchId);
                _roomKeys.Remove(previous.RoomKey);
            }

            _byUserId[userId] = ticket;
            _unusedSearchIds.Add(ticket.SearchId, userId);
            _roomKeys.Add(ticket.RoomKey, userId);
        }

        return ticket;
    }

    /// <summary>Succeeds once for a search id, and only for the player to whom it was issued.</summary>
    public bool TryUseSearchId(Guid searchId, string? userId)
    {
        lock (_lock)
            return _unusedSearchIds.TryGetValue(searchId, out string? owner) && owner == userId && _unusedSearchIds.Remove(searchId);
    }

    public string? FindUser(Guid roomKey)
    {
        lock (_lock)
            return _roomKeys.GetValueOrDefault(roomKey);
    }

    private static Guid NewSecret() => new(RandomNumberGenerator.GetBytes(16));
}
