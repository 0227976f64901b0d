using System.Text.Json.Serialization;

namespace MorvelLib.MatchmakerShared;

/// <summary>The base of matches. Computed members are not sent; an override must repeat the attribute.</summary>
public abstract class Match<TRequest> : IMatch where TRequest : MatchmakerRequest
{
    protected Match() => Id = Guid.NewGuid();

    protected Match(IMatch other) => Id = other.Id;

    public Guid Id { get; set; }

    /// <summary>In UTC; set by the matchmaker.</summary>
    [JsonIgnore] public DateTime CreateTime { get; init; }

    [JsonIgnore] public virtual MatchingStats? Stats => null;
    [JsonIgnore] public abstract List<TRequest> Party { get; }
    [JsonIgnore] public abstract TRequest? Master { get; }
    [JsonIgnore] public int CountBots => Party.Count(request => request.IsBot);
    [JsonIgnore] public abstract bool IsFull { get; }
    [JsonIgnore] public abstract float Fitment { get; }

    List<MatchmakerRequest> IMatch.Party => [.. Party];

    MatchmakerRequest? IMatch.Master => Master;

    public abstract void Leave(Guid id);
}
