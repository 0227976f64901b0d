using System.Security.Cryptography;
using Brakmoor.Shared.Matchmaking;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>A match from its first player until its host has created the room.</summary>
internal sealed class PendingMatch(TimeProvider time)
{
    public static readonly TimeSpan MaxSearchTime = TimeSpan.FromSeconds(15);

    private const int PlayerCount = MatchValidator.TeamCount * MatchValidator.TeamSize;

    public MatchmakerMatch Match { get; } =
        new(PlayerCount, MatchValidator.TeamCount) { CreateTime = time.GetUtcNow().UtcDateTime, MaxSearchTime = MaxSearchTime };

    public long CreatedAt { get; } = time.GetTimestamp();

    /// <summary>The humans who are still connected.</summary>
    public List<Searcher> Searchers { get; } = [];

    /// <summary>The players have been asked to create the room. Until then, the match waits for more.</summary>
    public bool HasAskedHosts { get; set; }

    public string RoomName => Match.Id.ToString();

    public IEnumerable<QVMatchmakerRequest> Humans => Match.Party.Where(request => !request.IsBot);

    public bool Accepts(QVMatchmakerRequest request) =>
        !HasAskedHosts
        && Match.Master?.Version == request.Version
        && Match.FillAvailable(request)
        && CommonLevels([.. Humans, request]).Count > 0;

    /// <summary>Replaces those who have left by bots, fills the teams, and makes sure that everybody can play the master's map.</summary>
    public void Complete(QVMatchmakerRequest master)
    {
        Match.MasterPlayerId = master.PlayerId;
        foreach (var gone in Humans.Except(Searchers.Select(searcher => searcher.Request!)).ToList())
            Match.Leave(gone.PlayerId);
        while (Match.Party.Count < PlayerCount)
            Match.FillTeam(NewBot());
        Match.MatchWithBots = Match.CountBots > 0;

        var levels = CommonLevels([.. Humans]);
        if (!levels.Exists(level => level.LevelIndex == master.LevelIndex))
            master.LevelIndex = levels[RandomNumberGenerator.GetInt32(levels.Count)].LevelIndex;
    }

    private static List<LevelDescriptor> CommonLevels(QVMatchmakerRequest[] requests) =>
        requests[0].AvailableLevels!.FindAll(level => requests.All(request => request.AvailableLevels!.Contains(level)));

    private static QVMatchmakerRequest NewBot() => new() { PlayerId = Guid.NewGuid(), UserId = Guid.NewGuid().ToString(), IsBot = true };
}
