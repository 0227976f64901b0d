using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Brakmoor.Shared.Realtime;

/// <summary>
/// A client's UDP connection to the room server. Its owner calls <see cref="Poll"/> and <see cref="Flush"/> in every frame, from one
/// thread. While that thread stalls, as it may during loading, a timer keeps the connection alive.
/// </summary>
public sealed class RoomConnection : IDisposable
{
    private const int KeepAliveIntervalMs = 500;
    private const int BackgroundTimeoutMs = 10_000;

    /// <summary>A longer gap between two updates is this client's own stall, and does not count as the server's silence.</summary>
    private const int MaxUpdateMs = 1000;

    private readonly Lock _lock = new();
    private readonly TimeProvider _clock;
    private readonly NetworkSimulation _simulation;
    private readonly NetworkStatistics _statistics;
    private readonly LiteNetManager _manager;
    private readonly LiteNetPeer _peer;
    private readonly Timer _keepAlive;
    private readonly ByteArrayPool _pool = new();
    private readonly Queue<Packet> _incoming = [], _outgoing = [];
    private int _lastUpdate, _stalledMs;
    private long _countedResends;

    /// <exception cref="IOException">No socket can be opened.</exception>
    public RoomConnection(IPEndPoint server, Guid key, TimeProvider clock, NetworkSimulation simulation, NetworkStatistics statistics)
    {
        _clock = clock;
        _simulation = simulation;
        _statistics = statistics;
        _lastUpdate = clock.GetTickCount();

        var listener = new EventBasedLiteNetListener();
        listener.ConnectionRequestEvent += request => request.RejectForce();
        listener.PeerDisconnectedEvent += (_, info) => Cause = CauseOf(info.Reason);
        listener.NetworkReceiveEvent += (_, reader, method) => Enqueue(_incoming, reader.GetRemainingBytesSpan(), method, IncomingLagMs);
        _manager = new LiteNetManager(listener, new Wire(simulation, statistics)) { EnableStatistics = true };
        var anyAddress = server.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any;
        _manager.Open(IPAddress.IsLoopback(server.Address) ? server.Address : anyAddress, port: 0);
        _peer = _manager.Connect(server, key.ToByteArray());
        _keepAlive = new Timer(_ => KeepAlive(), null, KeepAliveIntervalMs, KeepAliveIntervalMs);
    }

    public bool IsConnected => _peer.ConnectionState == ConnectionState.Connected;

    /// <summary>Null until the connection has ended.</summary>
    public DisconnectCause? Cause { get; private set; }

    private int IncomingLagMs => _simulation.IsEnabled ? _simulation.IncomingLagMs : 0;

    private int OutgoingLagMs => _simulation.IsEnabled ? _simulation.OutgoingLagMs : 0;

    /// <summary>Queues a packet for the next <see cref="Flush"/>.</summary>
    public void Send(ReadOnlySpan<byte> packet, DeliveryMethod method)
    {
        if (packet.Length > RoomProtocol.MaxPacketBytes)
            throw new ArgumentException($"A packet of {packet.Length} bytes is too large.", nameof(packet));

        lock (_lock)
            Enqueue(_outgoing, packet, method, OutgoingLagMs);
    }

    /// <summary>Reads the socket and calls back for each packet. The callback may send, and may dispose this connection.</summary>
    public void Poll(Action<ReadOnlySpan<byte>> receive)
    {
        lock (_lock)
        {
            if (!_manager.IsRunning)
                return;

            _manager.PollEvents();
            while (TryDequeueDue(_incoming, out var packet))
            {
                receive(packet.Bytes);
                _pool.Return(packet.Bytes);
            }
        }
    }

    /// <summary>Sends the queued packets, acknowledgements and resends.</summary>
    public void Flush()
    {
        lock (_lock)
        {
            _stalledMs = 0;
            Update();
        }
    }

    /// <summary>Sends what is queued, tells the server and closes the socket.</summary>
    public void Dispose()
    {
        _keepAlive.Dispose();
        lock (_lock)
        {
            Update();
            _incoming.Clear();
            _manager.Stop();
        }
    }

    private static DisconnectCause CauseOf(DisconnectReason reason) => reason switch
    {
        DisconnectReason.ConnectionFailed => DisconnectCause.ServerUnreachable,
        DisconnectReason.ConnectionRejected or DisconnectReason.InvalidProtocol => DisconnectCause.TicketRejected,
        _ => DisconnectCause.ConnectionLost,
    };

    private void Enqueue(Queue<Packet> queue, ReadOnlySpan<byte> bytes, DeliveryMethod method, int lagMs)
    {
        if (!bytes.IsEmpty)
            queue.Enqueue(new Packet(_pool.Copy(bytes), method, unchecked(_clock.GetTickCount() + lagMs)));
    }

    private bool TryDequeueDue(Queue<Packet> queue, out Packet packet) =>
        queue.TryPeek(out packet) && _clock.GetTickCount().HasReached(packet.DueAt) && queue.TryDequeue(out packet);

    private void Update()
    {
        if (!_manager.IsRunning)
            return;

        while (TryDequeueDue(_outgoing, out var packet))
        {
            _peer.SendPacket(packet.Bytes, packet.Method);
            _pool.Return(packet.Bytes);
        }

        int now = _clock.GetTickCount();
        _manager.ManualUpdate(Math.Clamp(now.MillisecondsSince(_lastUpdate), 0, MaxUpdateMs));
        _lastUpdate = now;

        _statistics.PingMs = _peer.RoundTripTime + IncomingLagMs + OutgoingLagMs;
        _statistics.ResentReliableCommands += _manager.Statistics.PacketLoss - _countedResends;
        _countedResends = _manager.Statistics.PacketLoss;
    }

    private void KeepAlive()
    {
        // The lock is held while a handler runs, and a timer thread must not wait for one that is slow.
        if (!_lock.TryEnter())
            return;

        try
        {
            _stalledMs += KeepAliveIntervalMs;
            if (!_manager.IsRunning || _stalledMs is <= KeepAliveIntervalMs or > BackgroundTimeoutMs)
                return;

            _manager.PollEvents();
            Update();
        }
        finally
        {
            _lock.Exit();
        }
    }

    private readonly record struct Packet(byte[] Bytes, DeliveryMethod Method, int DueAt);

    /// <summary>Counts the datagrams, and drops the share that the simulation asks for.</summary>
    private sealed class Wire(NetworkSimulation simulation, NetworkStatistics statistics) : PacketLayerBase(0)
    {
        private readonly Random _random = new(Seed: 1);

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
            statistics.DatagramsReceived++;
            statistics.BytesReceived += length;
            if (IsLost(simulation.IncomingLossPercent))
                length = 0;
        }

        public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
        {
            statistics.DatagramsSent++;
            statistics.BytesSent += length;
            if (IsLost(simulation.OutgoingLossPercent))
                length = 0;
        }

        private bool IsLost(int percent) => simulation.IsEnabled && _random.Next(100) < percent;
    }
}
