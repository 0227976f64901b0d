using ServerShared;

namespace MorvelLib.MatchmakerShared;

/// <summary>Turns the matchmaker's messages into events, which are raised on the connection's reader thread. Used for one search.</summary>
public sealed class MatchmakerClientProtocol<TRequest, TMatch, TState> : IDisposable
    where TRequest : MatchmakerRequest
    where TMatch : Match<TRequest>
    where TState : MatchingStats
{
    private readonly MatchmakerMessageProcessor _processor;
    private readonly List<IObjectScopeGuard> _guards;

    public MatchmakerClientProtocol(MatchmakerMessageProcessor processor)
    {
        _processor = processor;
        _processor.OnClose += OnStreamClosed;
        _guards =
        [
            processor.RegisterCallback<ServerHostMatch<TRequest, TMatch>>((message, _) => Host(Require(message.Match))),
            Listen<ServerJoinMatch<TRequest, TMatch>>(message => Join(Require(message.Match))),
            Listen<ServerClientKick>(message => OnKicked(message.Reason)),
            Listen<ServerMatchingStatus<TState>>(message => OnMatchingInfo(Require(message.State))),
            Listen<ServerCurrentStats>(message => OnServerInfo(message.Stats)),
        ];
    }

    /// <summary>The last subscriber accepts or declines, or returns null and answers later through the promise.</summary>
    public event Func<JoinMatchPromise<TMatch>, bool?> OnHostMatch = _ => null;

    /// <summary>The last subscriber must return true; declining ends the connection.</summary>
    public event Func<TMatch, bool> OnJoinMatch = _ => false;

    /// <summary>Also raised, on the thread pool, when the connection ends for any reason but <see cref="Dispose"/>.</summary>
    public event Action<KickReason> OnKicked = delegate { };

    public event Action<TState> OnMatchingInfo = delegate { };
    public event Action<ServerStats> OnServerInfo = delegate { };

    public bool CanWrite => _processor.CanWrite;

    /// <summary>Returns 1 if the request was written, or 0 without a connection.</summary>
    public int Register(ClientMatchmakerRegister<TRequest> request) => _processor.SendMessage(request);

    public void Dispose()
    {
        _processor.OnClose -= OnStreamClosed;
        _processor.Dispose();
        _guards.ForEach(guard => guard.Dispose());
        _guards.Clear();
    }

    private static T Require<T>(T? content) => content ?? throw new InvalidDataException($"The message has no {typeof(T).Name}.");

    private IObjectScopeGuard Listen<T>(Action<T> handler) where T : MatchmakerMessage => _processor.RegisterCallback<T>((message, _) =>
    {
        handler(message);
        return null;
    });

    private ClientHostMatchAccepted? Host(TMatch match) => OnHostMatch(new JoinMatchPromise<TMatch>(match, _processor)) is { } answer
        ? new ClientHostMatchAccepted { MatchId = match.Id, Acceptance = answer }
        : null;

    private void Join(TMatch match)
    {
        if (!OnJoinMatch(match))
            throw new InvalidOperationException("Can't decline joining match");
    }

    private void OnStreamClosed(long streamId) => OnKicked(KickReason.Disconnect);
}
