/*
 * Speaks the room protocol over one connection, and receives only while Update is being called.
 * Update polls packets into the first Receive, which picks a case by the packet's leading byte and
 * keeps the result in Room, Refusal or the events. Game events are decoded and handed to the
 * second Receive, which acknowledges snapshots and rebuilds the full state from differences.
 */
using System.Net;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using Brakmoor.Shared.Serialization;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using LiteNetLib;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Testing.Online;

/// <summary>A bare client of the room server. It restores and acknowledges snapshots, and otherwise sends only on request.</summary>
public sealed class RoomClient : IDisposable
{
    /// <summary>
    /// Restored snapshots by id, kept as sources for later differences.
    /// </summary>
    private readonly Dictionary<int, CheckpointsModeSnapshot> _snapshots = [];
    private readonly StatePacket _states = new();
    /// <summary>
    /// Passed by reference to the event writer and reused from one send to the next.
    /// </summary>
    private byte[] _eventBuffer = [];
    private int _lastMessageId;

    public RoomClient(string userId, BattleTicket ticket, TimeProvider time)
    {
        UserId = userId;
        Ticket = ticket;
        Connection = new RoomConnection(new IPEndPoint(IPAddress.Loopback, ticket.RoomsPort), ticket.RoomKey, time, Simulation, Statistics);
    }

    /// <summary>
    /// Raised before a snapshot is acknowledged or restored, so a handler still sees the previous
    /// Snapshot.
    /// </summary>
    public event Action<GameMessage>? MessageReceived;

    /// <summary>
    /// Raised once for each view in a states packet, not once for the packet.
    /// </summary>
    public event Action<int>? ViewReceived;

    public string UserId { get; }
    public BattleTicket Ticket { get; }
    public RoomConnection Connection { get; }
    public NetworkSimulation Simulation { get; } = new();
    public NetworkStatistics Statistics { get; } = new();
    public RoomEnteredPacket? Room { get; private set; }
    public RefusalCode? Refusal { get; private set; }
    /// <summary>
    /// Empty until the first update is restored, and left as it is while RestoresSnapshots is
    /// false.
    /// </summary>
    public CheckpointsModeSnapshot Snapshot { get; private set; } = new();

    /// <summary>If false, snapshots are only acknowledged. Hundreds of clients that keep theirs make collections slow.</summary>
    public bool RestoresSnapshots { get; set; } = true;

    /// <summary>
    /// The change runs on finished, valid properties, so a test can alter or remove a single entry.
    /// </summary>
    public void Create(string name, MatchData match, Action<Dictionary<string, byte[]>>? change = null)
    {
        var properties = ValidRecords.RoomProperties(match);
        change?.Invoke(properties);
        var request = new CreateRoomPacket { Name = name, Plugin = RoomProtocol.PluginPrefix, Properties = properties };
        Connection.Send(RoomProtocol.Write(PacketKind.Create, request), DeliveryMethod.ReliableOrdered);
    }

    public void Join(string name) =>
        Connection.Send(RoomProtocol.Write(PacketKind.Join, new JoinRoomPacket { Name = name }), DeliveryMethod.ReliableOrdered);

    /// <summary>
    /// Only persistent messages take a number, because the increment is skipped when the cast gives
    /// null. Two of them with another message in between get 1 and 2.
    /// </summary>
    public void Send(GameMessage message)
    {
        (message as IPersistentMessage)?.Id = ++_lastMessageId;
        var packet = RoomProtocol.WriteEvent(MessageSettings.ClientToServerCode, MessageCodec.Write(message), ref _eventBuffer);
        Connection.Send(packet, DeliveryMethod.ReliableOrdered);
    }

    /// <summary>Sends a state of a vehicle's usual size for each view.</summary>
    public void Stream(params IEnumerable<int> viewIds)
    {
        // The packet object is shared by all calls, so it has to be begun anew before views are
        // added.
        _states.Begin(roomTime: 0);
        foreach (int viewId in viewIds)
            _states.AddView(viewId, new byte[23]);
        Connection.Send(_states.Bytes, RoomProtocol.StateDelivery);
    }

    public void Update()
    {
        // Polling comes before flushing, so acknowledgements sent by the handlers leave in the
        // same update.
        Connection.Poll(Receive);
        Connection.Flush();
    }

    public void Dispose() => Connection.Dispose();

    private void Receive(ReadOnlySpan<byte> packet)
    {
        switch ((PacketKind)packet[0])
        {
            case PacketKind.Entered:
                Room = RoomProtocol.Read<RoomEnteredPacket>(packet);
                break;
            case PacketKind.Refused:
                Refusal = RoomProtocol.Read<RoomRefusedPacket>(packet)!.Code;
                break;
            case PacketKind.ActorChanged:
                // Relies on the Entered packet having arrived first, since that is what sets Room.
                Room!.MasterActorNumber = RoomProtocol.Read<ActorChangedPacket>(packet)!.MasterActorNumber;
                break;
            case PacketKind.Event:
                Receive(RecordSerializer.DeserializeCompressed<GameMessage>(packet[RoomProtocol.EventHeaderBytes..], int.MaxValue)!);
                break;
            // A states packet whose header cannot be read matches no case and is ignored.
            case PacketKind.States when StatePacket.TryReadHeader(packet, out _, out var views):
                while (StatePacket.TryReadView(ref views, out int viewId, out _))
                    ViewReceived?.Invoke(viewId);
                break;
        }
    }

    private void Receive(GameMessage message)
    {
        MessageReceived?.Invoke(message);
        if (message is not CheckpointsModeSnapshotUpdate { CheckpointsModeSnapshot: { } content } update)
            return;

        // Acknowledged even when nothing is restored, so the server sees a client that keeps up.
        Send(new SnapshotReceived { SnapshotId = update.SnapshotId });
        if (!RestoresSnapshots)
            return;

        // An update without a source id is looked up as -1. When no source is found, the content
        // is taken as the whole snapshot.
        var source = _snapshots.GetValueOrDefault(update.SourceSnapshotId ?? -1);
        Snapshot = source == null ? content : SnapshotOverlay.GetSnapshotFromDiff(source, content);
        _snapshots[update.SnapshotId] = Snapshot;
        // With consecutive ids this keeps the newest 100: storing 150 drops 50 and leaves 51 to
        // 150.
        _snapshots.Remove(update.SnapshotId - 100);
    }
}
