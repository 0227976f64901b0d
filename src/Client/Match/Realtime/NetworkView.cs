namespace Brakmoor.Client.Match;

/// <summary>Identifies a scene object across the clients of a room. Its owner streams its state to the others.</summary>
public sealed class NetworkView : Component
{
    /// <summary>Assigned by the room; the same on every client.</summary>
    public int ViewId { get; set; }

    public INetworkObserved? Observed { get; set; }

    /// <summary>Null until a client takes ownership; until then the master is responsible for it.</summary>
    public int? OwnerActorNumber { get; private set; }

    public void TransferOwnership(int actorNumber) => OwnerActorNumber = actorNumber;
}
