namespace Brakmoor.Client.Match;

/// <summary>What a battle asks of the service that joins the clients of a room.</summary>
public interface IRealtimeService
{
    /// <summary>The room runs inside this game, and this client is the only one in it.</summary>
    bool OfflineMode { get; set; }

    bool IsConnected { get; }

    /// <summary>This client's number in the room.</summary>
    int ActorNumber { get; }

    /// <summary>The number of the client that drives the bots; none outside a room.</summary>
    int? MasterActorNumber { get; }
}
