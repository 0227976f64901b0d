using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>The matchmaker's rules: groups searches into matches and finds each match a host. Thread-safe.</summary>
internal sealed class MatchQueue(
    Tickets tickets, RoomReservations reservations, MatchValidator validator, TimeProvider time, ILogger logger)
{
    public const int MaxRequestBytes = 32 * 1024;

    /// <summary>A slow machine needs some ten seconds to open the room. A second host still has as long before the search ends.</summary>
    private static readonly TimeSpan HostTimeout = TimeSpan.FromSeconds(15);

    /// <summary>An honest client registers at once.</summary>
    private static readonly TimeSpan RegistrationTimeout = TimeSpan.FromSeconds(5);

    /// <summary>Shorter than the client's own limit, so that the player learns the reason.</summary>
    private static readonly TimeSpan SearchTimeout = TimeSpan.FromSeconds(40);

    private readonly Lock _lock = new();
    private readonly HashSet<Searcher> _searchers = [];
    private readonly List<PendingMatch> _matches = [];

    private DateTime Now => time.GetUtcNow().UtcDateTime;

    public Searcher Connect()
    {
        var searcher = new Searcher(Now);
        lock (_lock)
        {
            _searchers.Add(searcher);
            if (_searchers.Count > ConnectionLimit.PerPort)
                Kick(_searchers.Where(other => other.Request == null).MinBy(silent => silent.ConnectedAt)!, KickReason.Unknown);
        }

        return searcher;
    }

    public void Receive(Searcher searcher, MatchmakerMessage message)
    {
        lock (_lock)
        {
            if (!_searchers.Contains(searcher))
                return;

            if (message is ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams: { } request } && searcher.Request == null)
                Register(searcher, request);
            else if (message is ClientHostMatchAccepted answer && answer.Acceptance && HasOpenedRoom(searcher, answer.MatchId))
                SendGuests(searcher.Match!);
            else
                Kick(searcher, message is ClientHostMatchAccepted { Acceptance: false } ? KickReason.Unknown : KickReason.Rebellion);
        }
    }

    /// <summary>Ends a search. A client ignores a connection that just closes, so it is always told first.</summary>
    public void Kick(Searcher searcher, KickReason reason)
    {
        lock (_lock)
        {
            searcher.Send(new ServerClientKick { Reason = reason });
            Remove(searcher);
        }
    }

    public void KickAll()
    {
        lock (_lock)
        {
            // All are told first: removing a host would ask the next player to take over.
            foreach (var searcher in _searchers)
            {
                searcher.Send(new ServerClientKick { Reason = KickReason.Unknown });
                searcher.Close();
            }

            _searchers.Clear();
            _matches.Clear();
        }
    }

    public void Remove(Searcher searcher)
    {
        lock (_lock)
        {
            searcher.Close();
            if (!_searchers.Remove(searcher) || searcher.Match is not { } pending)
                return;

            bool wasMaster = pending.Master == searcher;
            pending.Searchers.Remove(searcher);
            if (pending.Searchers.Count == 0)
                End(pending);
            else if (pending.HostAskedAt == null)
                LeaveWaitingMatch(pending, searcher);
            else if (wasMaster)
                ReplaceHost(pending);
        }
    }

    /// <summary>Handles the time limits.</summary>
    public void Update()
    {
        lock (_lock)
        {
            var now = Now;
            foreach (var pending in _matches.ToArray())
            {
                if (pending.HostAskedAt == null && now - pending.Match.CreateTime >= PendingMatch.MaxSearchTime)
                    AskHost(pending);
                else if (now - pending.HostAskedAt >= HostTimeout)
                    Kick(pending.Master!, KickReason.Timeout);
            }

            foreach (var searcher in _searchers.Where(searcher => now - searcher.ConnectedAt >= TimeoutOf(searcher)).ToArray())
                Kick(searcher, KickReason.Timeout);
        }
    }

    private static TimeSpan TimeoutOf(Searcher searcher) => searcher.Request == null ? RegistrationTimeout : SearchTimeout;

    private static void LeaveWaitingMatch(PendingMatch pending, Searcher searcher)
    {
        pending.Match.Leave(searcher.Request!.PlayerId);
        SendStatus(pending);
    }

    private static void SendStatus(PendingMatch pending)
    {
        var status = new ServerMatchingStatus<MatchmakerMatchStats> { State = pending.Match.Stats };
        pending.Searchers.ForEach(searcher => searcher.Send(status));
    }

    private bool HasOpenedRoom(Searcher searcher, Guid matchId) =>
        searcher.Match is { HostAskedAt: not null } pending
        && pending.Master == searcher
        && pending.Match.Id == matchId
        && reservations[pending.RoomName].IsRoomOpen;

    private void Register(Searcher searcher, QVMatchmakerRequest request)
    {
        if (!tickets.TryUseSearchId(request.PlayerId, request.UserId))
        {
            Kick(searcher, KickReason.Rebellion);
            return;
        }

        if (validator.FindProblem(request) is { } problem)
        {
            logger.LogWarning($"The search of {request.UserId} was refused: {problem}.");
            Kick(searcher, KickReason.Rebellion);
            return;
        }

        request.RegTime = Now;
        searcher.Request = request;
        var pending = (request.BotOnly ? null : _matches.Find(candidate => candidate.Accepts(request))) ?? OpenMatch();
        searcher.Match = pending;
        pending.Searchers.Add(searcher);
        pending.Match.FillTeam(request);
        SendStatus(pending);
        if (request.BotOnly || request.AllowImmediateSearch || pending.Match.IsFull)
            AskHost(pending);
    }

    private PendingMatch OpenMatch()
    {
        _matches.Add(new PendingMatch(Now));
        return _matches[^1];
    }

    private void AskHost(PendingMatch pending)
    {
        pending.Complete();
        pending.HostAskedAt = Now;
        var master = pending.Master!;
        reservations[pending.RoomName] = new RoomReservation(master.Request!.UserId, [.. pending.Humans], master.Request.LevelIndex);
        master.Send(new ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = pending.CopyMatch() });
    }

    /// <summary>The match gets a new id, because the former host may have created its room after all.</summary>
    private void ReplaceHost(PendingMatch pending)
    {
        reservations.TryRemove(pending.RoomName, out _);
        pending.Match.Id = Guid.NewGuid();
        AskHost(pending);
    }

    private void SendGuests(PendingMatch pending)
    {
        logger.Log($"Match {pending.RoomName} has started with {pending.Searchers.Count} players and {pending.Match.CountBots} bots.");
        End(pending);
        var join = new ServerJoinMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = pending.Match };
        foreach (var searcher in pending.Searchers)
        {
            if (searcher != pending.Master)
                searcher.Send(join);
            searcher.Close();
            _searchers.Remove(searcher);
        }
    }

    private void End(PendingMatch pending)
    {
        _matches.Remove(pending);
        reservations.TryRemove(pending.RoomName, out _);
    }
}
