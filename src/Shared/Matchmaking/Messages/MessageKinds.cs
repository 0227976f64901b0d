namespace MorvelLib.MatchmakerShared;

/// <summary>Starts a search.</summary>
public sealed class ClientMatchmakerRegister<TRequest> : MatchmakerMessage where TRequest : MatchmakerRequest
{
    public TRequest? MatchParams { get; set; }
}

/// <summary>Tells the matchmaker whether the host has created the match's room.</summary>
public sealed class ClientHostMatchAccepted : MatchmakerMessage
{
    public Guid MatchId { get; set; }
    public bool Acceptance { get; set; }
}

/// <summary>Asks the client to create the match's room.</summary>
public sealed class ServerHostMatch<TRequest, TMatch> : MatchmakerMessage where TRequest : MatchmakerRequest where TMatch : Match<TRequest>
{
    public TMatch? Match { get; set; }
}

/// <summary>Asks the client to join the room that another client has created.</summary>
public sealed class ServerJoinMatch<TRequest, TMatch> : MatchmakerMessage where TRequest : MatchmakerRequest where TMatch : Match<TRequest>
{
    public TMatch? Match { get; set; }
}

/// <summary>Ends a search without a match.</summary>
public sealed class ServerClientKick : MatchmakerMessage
{
    public KickReason Reason { get; set; }
}

/// <summary>Reports the progress of a search.</summary>
public sealed class ServerMatchingStatus<TState> : MatchmakerMessage where TState : MatchingStats
{
    public TState? State { get; set; }
}

/// <summary>Reports the matchmaker's load.</summary>
public sealed class ServerCurrentStats : MatchmakerMessage
{
    public ServerStats Stats { get; set; }
}

/// <summary>Why a search ended without a match.</summary>
public enum KickReason
{
    Unknown = 0,
    Timeout = 1,

    /// <summary>The connection was closed. The client raises this itself.</summary>
    Disconnect = 2,

    /// <summary>The client broke the protocol or sent an invalid request.</summary>
    Rebellion = 3,
}
