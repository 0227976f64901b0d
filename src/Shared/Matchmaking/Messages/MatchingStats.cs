namespace MorvelLib.MatchmakerShared;

/// <summary>The base of the records that describe a search's progress.</summary>
public record MatchingStats;

/// <summary>The progress of a <see cref="StubMatch"/>.</summary>
public sealed record StubMatchingStats(TimeSpan WaitTime, int PlayersInRoom) : MatchingStats
{
    public override int GetHashCode() => unchecked((17 * 23 + WaitTime.GetHashCode()) * 23 + PlayersInRoom);
}

/// <summary>The matchmaker's load.</summary>
public readonly record struct ServerStats(int PendingRequests, int PendingMatches, int MatchesServed, TimeSpan AverageWaitTime)
{
    public override int GetHashCode() =>
        unchecked((((17 * 23 + PendingRequests) * 23 + PendingMatches) * 23 + MatchesServed) * 23 + AverageWaitTime.GetHashCode());
}
