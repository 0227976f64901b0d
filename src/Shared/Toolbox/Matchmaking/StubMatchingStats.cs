namespace MorvelLib.MatchmakerShared;

/// <summary>The progress of a <see cref="StubMatch"/>.</summary>
public sealed record StubMatchingStats(TimeSpan WaitTime, int PlayersInRoom) : MatchingStats
{
    public override int GetHashCode() => unchecked((17 * 23 + WaitTime.GetHashCode()) * 23 + PlayersInRoom);
}
