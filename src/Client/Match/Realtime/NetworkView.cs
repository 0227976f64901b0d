namespace Brakmoor.Client.Match;

/// <summary>Makes a scene object the same thing on every client of a room: its owner's state of it is streamed to the others.</summary>
public sealed class NetworkView : Component
{
    /// <summary>Given out by the room, and the same on every client.</summary>
    public int ViewId { get; set; }

    public INetworkObserved? Observed { get; set; }

    /// <summary>None until a client has taken it over; the master answers for it until then.</summary>
    public int? OwnerActorNumber { get; private set; }

    public void TransferOwnership(int actorNumber) => OwnerActorNumber = actorNumber;
}
