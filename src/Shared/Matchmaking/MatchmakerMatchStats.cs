namespace Brakmoor.Shared.Matchmaking;

/// <summary>How many players the matchmaker has gathered for a match so far.</summary>
public sealed record MatchmakerMatchStats(int PlayersInRoom);
