using System.Net;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>The matchmaker's rules: groups searches into matches, and asks their players to host them. Thread-safe.</summary>
internal sealed class MatchQueue(
    Tickets tickets, RoomReservations reservations, MatchValidator validator, TimeProvider time, ClientLog log)
{
    public const int MaxRequestBytes = 32 * 1024;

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
            else if (message is ClientHostMatchAccepted answer && answer.Acceptance && HasOpenRoom(searcher, answer.MatchId))
                Start(searcher.Match!);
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
            _searchers.ToList().ForEach(searcher => Kick(searcher, KickReason.Unknown));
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
            else if (!pending.HasAskedHosts)
                LeaveWaitingMatch(pending, searcher);
            else
                reservations[pending.RoomName].Leavers.Add(searcher.Request!.UserId);
        }
    }

    /// <summary>Handles the time limits.</summary>
    public void Update()
    {
        lock (_lock)
        {
            foreach (var pending in _matches)
            {
                if (!pending.HasAskedHosts && HasPassed(PendingMatch.MaxSearchTime, pending.CreatedAt))
                    AskHosts(pending);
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

    private bool HasOpenRoom(Searcher searcher, Guid matchId) =>
        searcher.Match is { HasAskedHosts: true } pending
        && pending.Match.Id == matchId
        && reservations[pending.RoomName].IsOpen;

    private void Register(Searcher searcher, QVMatchmakerRequest request)
    {
        if (!tickets.TryUseSearchId(request.PlayerId, request.UserId))
        {
            Kick(searcher, KickReason.Rebellion);
            return;
        }

        if (validator.FindProblem(request) is { } problem)
        {
            log.For(searcher.Network, problem)?.LogWarning($"The search of {request.UserId} was refused: {problem}.");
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
    /// Asks everybody to create the room, so that no silent one delays the match. Whoever does so first is its host, and the others find it
    /// open and join it.
    /// </summary>
    private void AskHosts(PendingMatch pending)
    {
        pending.HasAskedHosts = true;
        var master = pending.Searchers[0].Request!;
        pending.Complete(master);
        reservations[pending.RoomName] = new RoomReservation([.. pending.Humans], master.LevelIndex);
        var message = new ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = pending.Match };
        pending.Searchers.ForEach(searcher => searcher.Send(message));
    }

    private void Start(PendingMatch pending)
    {
        int players = pending.Searchers.Count;
        log.For(pending.Searchers[0].Network, pending.RoomName)?.Log(
            $"Match {pending.RoomName} has started with {players} players and {pending.Match.Party.Count - players} bots.");
        End(pending);
        foreach (var searcher in pending.Searchers)
        {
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
