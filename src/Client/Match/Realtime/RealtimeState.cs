namespace Brakmoor.Client.Match;

/// <summary>How far the <see cref="RealtimeClient"/> has come on its way into a room.</summary>
public enum RealtimeState
{
    /// <summary>Not connected, and ready to connect or reconnect.</summary>
    PeerCreated,

    Connecting,

    /// <summary>Connected, but not in a room.</summary>
    ConnectedToMaster,

    Joining,
    Joined,

    /// <summary>Connecting or reconnecting has failed for good. Only <see cref="RealtimeClient.Disconnect"/> leaves this state.</summary>
    Failed,
}
