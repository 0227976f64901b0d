namespace Brakmoor.Shared.Matchmaking;

/// <summary>The backend's answer to "/ticket": where the matchmaker and the rooms listen, and what lets this player in.</summary>
/// <param name="SearchId">The id of the player's search request. It registers once.</param>
/// <param name="RoomKey">The connection data for the room server. It is valid until the player's next ticket.</param>
public sealed record BattleTicket(int MatchmakerPort, int RoomsPort, Guid SearchId, Guid RoomKey)
{
    public const int DefaultMatchmakerPort = 8500;
    public const int DefaultRoomsPort = 5055;

    /// <summary>Omits the two ids, which are secrets.</summary>
    public override string ToString() => $"matchmaker port {MatchmakerPort}, rooms port {RoomsPort}";
}
