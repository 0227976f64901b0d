using MorvelLib.MatchmakerShared;

namespace Tarvex.Matchmaking;

/// <summary>How many players the matchmaker has gathered for a match so far.</summary>
public sealed record MatchmakerMatchStats(int PlayersInRoom) : MatchingStats
{
    public override int GetHashCode() => PlayersInRoom;
}
