using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Matchmaker;
using Brakmoor.Shared.Realtime;
using LiteNetLib;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Services.Rooms;

/// <summary>The rooms' UDP port. One thread reads the socket, runs all rooms and their timers, and sends.</summary>
public sealed class RoomServer : IDisposable
{
    private const int KeyBytes = 16;

    /// <summary>A longer gap between two updates is the server's own stall, and does not count as the clients' silence.</summary>
    private const int MaxUpdateMs = 1000;

    // The longest waits for a datagram, with and without players.
    private static readonly TimeSpan BusyWait = TimeSpan.FromMilliseconds(4), IdleWait = TimeSpan.FromMilliseconds(50);

    private readonly Lock _lock = new();
    private readonly Tickets _tickets;
    private readonly RoomDirectory _rooms;
    private readonly TimeProvider _clock;
    private readonly ClientLog _log;
    private readonly WaitableManager _manager;
    private readonly Dictionary<string, RoomPeer> _peers = [];
    private readonly Thread _thread;
    private volatile bool _isStopping;
    private int _lastUpdate;

    internal RoomServer(IPAddress address, int port, Tickets tickets, RoomDirectory rooms, TimeProvider clock, ClientLog log)
    {
        _tickets = tickets;
        _rooms = rooms;
        _clock = clock;
        _log = log;
        _lastUpdate = clock.GetTickCount();

        var listener = new EventBasedLiteNetListener();
        listener.ConnectionRequestEvent += OnConnectionRequest;
        listener.PeerDisconnectedEvent += (peer, _) => Drop(peer.Tag as RoomPeer);
        listener.NetworkReceiveEvent += (peer, reader, _) => Receive(peer.Tag as RoomPeer, reader.GetRemainingBytesSpan());
        _manager = new WaitableManager(listener);
        _manager.Open(address, port);
        _thread = new Thread(Run) { Name = "Rooms", IsBackground = true };
        _thread.Start();
    }

    public int Port => _manager.LocalPort;

    public int RoomCount => _rooms.Count;

    /// <summary>
    /// Handles what has arrived and what is due, and sends the results. The server's thread calls this all the time. A test whose
    /// clock advances with its frames also calls it after each frame, so that the rooms keep in step.
    /// </summary>
    public void Update()
    {
        lock (_lock)
        {
            if (!_manager.IsRunning)
                return;

            _manager.PollEvents();
            _rooms.Timers.RunDue();
            foreach (var peer in _peers.Values)
            {
                if (peer.IsExpelled)
                    peer.Disconnect();
            }

            int now = _clock.GetTickCount();
            _manager.ManualUpdate(Math.Clamp(now.MillisecondsSince(_lastUpdate), 0, MaxUpdateMs));
            _lastUpdate = now;
        }
    }

    public void Dispose()
    {
        _isStopping = true;
        _thread.Join();
        lock (_lock)
        {
            _rooms.Dispose();
            _manager.Stop();
        }
    }

    private void Run()
    {
        while (!_isStopping)
        {
            try
            {
                _manager.WaitForDatagram(_manager.ConnectedPeersCount > 0 ? BusyWait : IdleWait);
                Update();
            }
            catch (Exception exception)
            {
                _log.For(null, exception.Message)?.LogError($"The room server has failed: {exception}");
            }

            // An update visits every peer, so a busy server handles a millisecond's datagrams together.
            Thread.Sleep(1);
        }
    }

    private void OnConnectionRequest(LiteConnectionRequest request)
    {
        var key = request.Data.GetRemainingBytesSpan();
        if (key.Length != KeyBytes || _tickets.FindUser(new Guid(key)) is not { } userId)
        {
            // Keeps no state for the stranger. Without any data, the library would not answer at all.
            request.RejectForce("ticket"u8);
            return;
        }

        if (request.Accept() is not { } connection)
            return;

        if (_peers.GetValueOrDefault(userId) is { } older)
        {
            older.Disconnect();
            Drop(older);
        }

        var peer = new RoomPeer(connection, userId);
        connection.Tag = peer;
        _peers.Add(userId, peer);
    }

    private bool IsCurrent([NotNullWhen(true)] RoomPeer? peer) => peer != null && _peers.GetValueOrDefault(peer.UserId) == peer;

    private void Receive(RoomPeer? peer, ReadOnlySpan<byte> packet)
    {
        try
        {
            if (IsCurrent(peer))
                _rooms.Receive(peer, packet);
        }
        catch (Exception exception)
        {
            _log.For(peer?.Address, exception.Message)?.LogError($"A packet from {peer?.UserId} has failed: {exception}");
        }
    }

    private void Drop(RoomPeer? peer)
    {
        if (!IsCurrent(peer))
            return;

        _peers.Remove(peer.UserId);
        try
        {
            peer.Room?.Leave(peer);
        }
        catch (Exception exception)
        {
            _log.For(peer.Address, exception.Message)?.LogError($"{peer.UserId} could not leave the room: {exception}");
        }
    }

    private sealed class WaitableManager(ILiteNetEventListener listener) : LiteNetManager(listener)
    {
        /// <summary>Only the IPv4 socket ends the wait early; the library does not expose the other.</summary>
        public void WaitForDatagram(TimeSpan timeout) => _udpSocketv4.Poll(timeout, SelectMode.SelectRead);
    }
}
