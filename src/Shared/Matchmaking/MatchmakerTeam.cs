namespace Tarvex.Matchmaking;

/// <summary>One side of a match.</summary>
public sealed class MatchmakerTeam
{
    public byte Id { get; set; }
    public List<QVMatchmakerRequest> Players { get; set; } = [];
}
