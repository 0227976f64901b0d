namespace MorvelLib.MatchmakerShared;

/// <summary>The base of the records that describe a search's progress.</summary>
public record MatchingStats;

/// <summary>The matchmaker's load.</summary>
public readonly record struct ServerStats(int PendingRequests, int PendingMatches, int MatchesServed, TimeSpan AverageWaitTime)
{
    public override int GetHashCode() =>
        unchecked((((17 * 23 + PendingRequests) * 23 + PendingMatches) * 23 + MatchesServed) * 23 + AverageWaitTime.GetHashCode());
}
