/*
 * Keeps the teams of one match while it is being filled, and is also what gets serialized for the
 * players. FillTeam seats a request and Leave removes one; both update the teams, the master's id
 * and the player count together under one lock. FillTeam does not look for duplicates, so
 * FillAvailable has to be asked first.
 */
using System.Text.Json.Serialization;
using log4net;
using MorvelLib.MatchmakerShared;

namespace Tarvex.Matchmaking;

/// <summary>A match of teams, as the matchmaker fills it and sends it to the players. Its operations are thread-safe.</summary>
public sealed class MatchmakerMatch : Match<QVMatchmakerRequest>
{
    private static readonly ILog Log = LogManager.GetLogger(typeof(MatchmakerMatch));

    /// <summary>
    /// Master and Leave read Party while holding this, which works because a thread can enter a
    /// Lock again that it already holds.
    /// </summary>
    private readonly Lock _lock = new();
    private readonly int _playerCount;
    private int _playersInRoom;

    public MatchmakerMatch(int playerCount, int teamCount)
    {
        _playerCount = playerCount;
        Teams = [.. Enumerable.Range(0, teamCount).Select(id => new MatchmakerTeam { Id = (byte)id })];
    }

    /// <summary>
    /// The player count is not sent, so it is 0 in a decoded match; the teams and the master's id
    /// arrive through their setters.
    /// </summary>
    [JsonConstructor]
    private MatchmakerMatch() : this(0, 0)
    {
    }

    /// <summary>A team's index in the battle is its position here, not its id.</summary>
    public List<MatchmakerTeam> Teams { get; set; }

    public Guid MasterPlayerId { get; set; }
    public bool MatchWithBots { get; set; }
    public TimeSpan MaxSearchTime { get; set; }

    [JsonIgnore] public override MatchmakerMatchStats Stats => new(_playersInRoom);
    [JsonIgnore] public override float Fitment => 1;
    [JsonIgnore] public override bool IsFull => Party.Count == _playerCount || MatchWithBots;

    [JsonIgnore]
    public override List<QVMatchmakerRequest> Party
    {
        get
        {
            lock (_lock)
                return [.. Teams.SelectMany(team => team.Players)];
        }
    }

    [JsonIgnore]
    public override QVMatchmakerRequest? Master
    {
        get
        {
            lock (_lock)
                return MasterPlayerId == Guid.Empty ? null : Party.Find(request => request.PlayerId == MasterPlayerId);
        }
    }

    public static bool TeamContainsPlayer(MatchmakerTeam team, Guid id) => team.Players.Exists(request => request.PlayerId == id);

    /// <summary>Returns false if the account is already in the match.</summary>
    public bool FillAvailable(QVMatchmakerRequest request) => !Party.Exists(other => other.UserId == request.UserId);

    /// <summary>Adds a request to the smaller team. The first human becomes the master.</summary>
    public void FillTeam(QVMatchmakerRequest request)
    {
        lock (_lock)
        {
            GetTeamToFill().Players.Add(request);
            if (MasterPlayerId == Guid.Empty && !request.IsBot)
                MasterPlayerId = request.PlayerId;
            _playersInRoom++;
        }
    }

    public override void Leave(Guid id)
    {
        lock (_lock)
        {
            if (Teams.Find(candidate => TeamContainsPlayer(candidate, id)) is not { } team)
                return;

            team.Players.RemoveAt(team.Players.FindIndex(request => request.PlayerId == id));
            // Has to follow the removal, or the leaving master could be picked again. The
            // successor is the first human in team order; with only bots left the id becomes
            // empty, and FillTeam appoints the next human.
            if (id == MasterPlayerId)
                MasterPlayerId = Party.Find(request => !request.IsBot)?.PlayerId ?? Guid.Empty;
            _playersInRoom--;
            Log.Debug($"Leaving match {Id} user {id}");
        }
    }

    /// <summary>
    /// The first player gets a random team. After that, with two teams, sizes 3 and 2 give the
    /// second team, and 2 and 2 give the first. Without any team, First throws.
    /// </summary>
    private MatchmakerTeam GetTeamToFill() => Teams.TrueForAll(team => team.Players.Count == 0)
        ? Teams.OrderBy(_ => Guid.NewGuid()).First()
        : Teams.FindLast(team => team.Players.Count < Teams[0].Players.Count) ?? Teams[0];
}
