namespace MorvelLib.MatchmakerShared;

/// <summary>Creates matchmaker clients.</summary>
public static class MatchmakerClientFactory
{
    /// <summary>Returns while the connection is still being opened.</summary>
    public static MatchmakerClientProtocol<TRequest, TMatch, TState> CreateTcp<TRequest, TMatch, TState>(string host, int port)
        where TRequest : MatchmakerRequest
        where TMatch : Match<TRequest>
        where TState : MatchingStats =>
        new(new AsyncTcpMatchmakerClient(host, port));
}
