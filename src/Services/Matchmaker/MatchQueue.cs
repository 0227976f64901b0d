using System.Net;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>The matchmaker's rules: groups searches into matches and finds each match a host. Thread-safe.</summary>
/// <param name="provenHosts">The user ids of those who have opened a room when they were last asked to.</param>
internal sealed class MatchQueue(
    Tickets tickets, RoomReservations reservations, HashSet<string> provenHosts, MatchValidator validator, TimeProvider time, ILogger logger)
{
    public const int MaxRequestBytes = 32 * 1024;

    /// <summary>An ordinary machine opens the room within a second. The others do not wait for one that needs ten.</summary>
    private static readonly TimeSpan ProvenHostTimeout = TimeSpan.FromSeconds(3);

    /// <summary>An honest client registers at once.</summary>
    private static readonly TimeSpan RegistrationTimeout = TimeSpan.FromSeconds(5);

    /// <summary>Shorter than the client's own limit, so that the player learns the reason.</summary>
    private static readonly TimeSpan SearchTimeout = TimeSpan.FromSeconds(40);

    private readonly Lock _lock = new();
    // In the order in which they connected.
    private readonly List<Searcher> _searchers = [];
    private readonly List<PendingMatch> _matches = [];

    public Searcher Connect(IPAddress address)
    {
        var searcher = new Searcher(address, time.GetTimestamp());
        lock (_lock)
        {
            if (_searchers.Count >= ConnectionLimit.PerPort)
                Kick(FindSurplus(), KickReason.Unknown);
            _searchers.Add(searcher);
        }

        return searcher;
    }

    public void Receive(Searcher searcher, MatchmakerMessage message)
    {
        lock (_lock)
        {
            if (searcher.IsClosing)
                return;

            if (message is ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams: { } request } && searcher.Request == null)
                Register(searcher, request);
            else if (message is ClientHostMatchAccepted answer && answer.Acceptance && FindOpenRoom(searcher, answer.MatchId) is { } room)
                SendGuests(searcher.Match!, room);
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

            pending.Searchers.Remove(searcher);
            if (pending.Searchers.Count == 0)
                End(pending);
            else if (pending.HostsAskedAt == null)
                LeaveWaitingMatch(pending, searcher);
            else if (pending.OnlyHost == searcher)
                ReplaceHost(pending);
            else
                reservations[pending.RoomName].Leavers.Add(searcher.Request!.UserId);
        }
    }

    /// <summary>Handles the time limits.</summary>
    public void Update()
    {
        lock (_lock)
        {
            foreach (var pending in _matches.ToArray())
            {
                if (pending.HostsAskedAt == null && HasPassed(PendingMatch.MaxSearchTime, pending.CreatedAt))
                    AskHosts(pending);
                else if (pending is { HostsAskedAt: { } askedAt, OnlyHost: { } host } && HasPassed(ProvenHostTimeout, askedAt))
                    AskOthers(pending, host);
            }

            foreach (var searcher in _searchers.Where(searcher => HasPassed(TimeoutOf(searcher), searcher.ConnectedAt)).ToArray())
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

    private bool HasPassed(TimeSpan duration, long since) => time.GetElapsedTime(since) >= duration;

    /// <summary>The address with the most connections gives one up: a silent one if there is any, else its oldest search.</summary>
    private Searcher FindSurplus() => _searchers
        .GroupBy(searcher => searcher.Network)
        .MaxBy(network => network.Count())!
        .MinBy(searcher => searcher.Request != null)!;

    private RoomReservation? FindOpenRoom(Searcher searcher, Guid matchId) =>
        searcher.Match is { HostsAskedAt: not null } pending
        && pending.Match.Id == matchId
        && reservations[pending.RoomName] is { CreatorUserId: not null } room
            ? room
            : null;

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

        // The player may have cancelled a search whose connection has not ended yet.
        if (_searchers.FirstOrDefault(other => other.Request?.UserId == request.UserId) is { } previous)
            Kick(previous, KickReason.Unknown);

        request.RegTime = time.GetUtcNow().UtcDateTime;
        searcher.Request = request;
        var pending = (request.BotOnly ? null : _matches.Find(candidate => candidate.Accepts(request))) ?? OpenMatch();
        searcher.Match = pending;
        pending.Searchers.Add(searcher);
        pending.Match.FillTeam(request);
        SendStatus(pending);
        if (request.BotOnly || request.AllowImmediateSearch || pending.Match.IsFull)
            AskHosts(pending);
    }

    private PendingMatch OpenMatch()
    {
        _matches.Add(new PendingMatch(time));
        return _matches[^1];
    }

    /// <summary>
    /// Asks a player who has opened a room before, else everybody at once, so that no silent one delays the match. Whoever creates the
    /// room first is its host, and the others join it.
    /// </summary>
    private void AskHosts(PendingMatch pending)
    {
        pending.OnlyHost = pending.Searchers.Find(searcher => provenHosts.Contains(searcher.Request!.UserId));
        pending.HostsAskedAt = time.GetTimestamp();
        var master = (pending.OnlyHost ?? pending.Searchers[0]).Request!;
        pending.Complete(master);
        reservations[pending.RoomName] = new RoomReservation([.. pending.Humans], master.LevelIndex);

        var message = pending.CreateHostMessage();
        if (pending.OnlyHost != null)
            pending.OnlyHost.Send(message);
        else
            pending.Searchers.ForEach(searcher => searcher.Send(message));
    }

    private void AskOthers(PendingMatch pending, Searcher slowHost)
    {
        provenHosts.Remove(slowHost.Request!.UserId);
        pending.OnlyHost = null;
        var message = pending.CreateHostMessage();
        foreach (var other in pending.Searchers.Where(searcher => searcher != slowHost))
            other.Send(message);
    }

    /// <summary>The match gets a new id, because the former host may have created its room after all.</summary>
    private void ReplaceHost(PendingMatch pending)
    {
        provenHosts.Remove(pending.OnlyHost!.Request!.UserId);
        reservations.TryRemove(pending.RoomName, out _);
        pending.Match.Id = Guid.NewGuid();
        AskHosts(pending);
    }

    /// <summary>Only those who were not asked to host need to be told. The others find the room open when they try to create it.</summary>
    private void SendGuests(PendingMatch pending, RoomReservation room)
    {
        int players = pending.Searchers.Count;
        logger.Log($"Match {pending.RoomName} has started with {players} players and {pending.Match.Party.Count - players} bots.");
        provenHosts.Add(room.CreatorUserId!);
        End(pending);
        var join = new ServerJoinMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = pending.Match };
        foreach (var searcher in pending.Searchers)
        {
            if (pending.OnlyHost != null && pending.OnlyHost != searcher)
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
