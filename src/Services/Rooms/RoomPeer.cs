using System.Net;
using Brakmoor.Shared.Realtime;
using LiteNetLib;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Services.Rooms;

/// <summary>A connected player, in a room or not.</summary>
internal sealed class RoomPeer(LiteNetPeer peer, string userId)
{
    /// <summary>An honest client creates or joins once.</summary>
    private const int MaxRequests = 4;

    private const int MaxUnacknowledgedPackets = 1024;

    /// <summary>Five times what an honest client sends, so that a backlog after a stall gets through.</summary>
    private const int MaxStatePacketsPerSecond = 30;

    private int _requests, _statePackets, _statePacketsSince;

    public string UserId => userId;

    public IPAddress Address => peer.Address;

    public ServerRoom? Room { get; set; }

    public int ActorNumber { get; set; }

    /// <summary>True if the server is to disconnect the client in its next update.</summary>
    public bool IsExpelled { get; private set; }

    /// <summary>Counts a request to create or join, and expels a client that keeps asking.</summary>
    public bool AdmitRequest()
    {
        if (++_requests > MaxRequests)
            Expel();
        return !IsExpelled;
    }

    /// <summary>Counts a packet of states. Each is relayed to everybody, so their rate is limited.</summary>
    public bool AdmitStates(int now)
    {
        if (now.MillisecondsSince(_statePacketsSince) is < 0 or >= 1000)
        {
            _statePacketsSince = now;
            _statePackets = 0;
        }

        return ++_statePackets <= MaxStatePacketsPerSecond;
    }

    public void Send<T>(PacketKind kind, T record) => Send(RoomProtocol.Write(kind, record), DeliveryMethod.ReliableOrdered);

    /// <summary>Expels a client that has not acknowledged too many packets.</summary>
    public void Send(ReadOnlySpan<byte> packet, DeliveryMethod method)
    {
        if (IsExpelled)
            return;

        int backlog = peer.GetPacketsCountInReliableQueue(ordered: true) + peer.GetPacketsCountInReliableQueue(ordered: false);
        if (backlog > MaxUnacknowledgedPackets)
            Expel();
        else
            peer.SendPacket(packet, method);
    }

    /// <summary>Safe while a room is being called.</summary>
    public void Expel() => IsExpelled = true;

    /// <summary>Makes the client leave its room at once.</summary>
    public void Disconnect() => peer.Disconnect();
}
