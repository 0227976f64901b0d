namespace MorvelLib.MatchmakerShared;

/// <summary>One player's search, or a bot's seat.</summary>
public class MatchmakerRequest
{
    /// <summary>Identifies the request, not the account.</summary>
    public Guid PlayerId { get; set; }

    public DateTime RegTime { get; set; }
    public int TeamId { get; set; }
    public bool IsBot { get; set; }

    public override bool Equals(object? obj) => obj is MatchmakerRequest other && other.PlayerId == PlayerId;

    public override int GetHashCode() => PlayerId.GetHashCode();
}
