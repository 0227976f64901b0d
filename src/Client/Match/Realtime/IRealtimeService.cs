namespace Brakmoor.Client.Match;

/// <summary>The connection that links the clients of a room.</summary>
public interface IRealtimeService
{
    /// <summary>The room runs in-process, and this client is the only one in it.</summary>
    bool OfflineMode { get; set; }

    bool IsConnected { get; }

    /// <summary>This client's number in the room.</summary>
    int ActorNumber { get; }

    /// <summary>The number of the client that drives the bots; null outside a room.</summary>
    int? MasterActorNumber { get; }

    /// <summary>The objects whose states are streamed between the clients.</summary>
    NetworkViews Views { get; }
}
