namespace MorvelLib.MatchmakerShared;

/// <summary>A group of requests that will play together.</summary>
public interface IMatch
{
    Guid Id { get; set; }
    List<MatchmakerRequest> Party { get; }
    int CountBots { get; }
    MatchingStats? Stats { get; }

    /// <summary>The request whose client hosts the room; null if there are only bots.</summary>
    MatchmakerRequest? Master { get; }

    float Fitment { get; }
    bool IsFull { get; }

    void Leave(Guid id);
}
