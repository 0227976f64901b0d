/*
 * Keeps its players in one list, from which the party, the master and fullness are worked out on
 * each read. Leaving only sets the bot flag, so the entry keeps its place and the count is
 * unchanged, while the master becomes the first remaining human, or null.
 */
using System.Text.Json.Serialization;
using log4net;

namespace MorvelLib.MatchmakerShared;

/// <summary>The simplest match: three players without teams. A player who leaves becomes a bot.</summary>
public sealed class StubMatch : Match<MatchmakerRequest>
{
    private const int PlayerCount = 3;

    private static readonly ILog Log = LogManager.GetLogger(typeof(StubMatch));

    public List<MatchmakerRequest> SimpleParty { get; set; } = [];

    [JsonIgnore] public override List<MatchmakerRequest> Party => SimpleParty;
    [JsonIgnore] public override MatchmakerRequest? Master => SimpleParty.Find(request => !request.IsBot);
    [JsonIgnore] public override bool IsFull => SimpleParty.Count == PlayerCount;
    [JsonIgnore] public override float Fitment => 1;

    public override void Leave(Guid id)
    {
        Log.Debug($"Leaving match '{Id}' user '{id}'");
        // An unknown id changes nothing.
        SimpleParty.Find(request => request.PlayerId == id)?.IsBot = true;
    }
}
