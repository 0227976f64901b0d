namespace Brakmoor.Shared.Matchmaking;

/// <summary>The backend's answer to "/ticket": where the matchmaker and the rooms listen, and what lets this player in.</summary>
[Record]
public sealed class BattleTicket
{
    public const int DefaultMatchmakerPort = 8500;
    public const int DefaultRoomsPort = 5055;

    [Key(0)] public int MatchmakerPort { get; init; }
    [Key(1)] public int RoomsPort { get; init; }

    /// <summary>The id of the player's search request. It registers once.</summary>
    [Key(2)] public Guid SearchId { get; init; }

    /// <summary>The connection data for the room server: a secret that is valid until the player's next ticket.</summary>
    [Key(3)] public Guid RoomKey { get; init; }
}
