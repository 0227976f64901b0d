using System.Security.Cryptography;
using Brakmoor.Shared.Realtime;
using GameServerCommon.Context;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Timer;
using GameServerProtocol;
using LiteNetLib;
using TarvexPlugin.Services;

namespace Brakmoor.Services.Rooms;

/// <summary>Hosts one <see cref="RoomContext"/>: keeps its seats and its master, and carries its events and the vehicles' states.</summary>
internal sealed class ServerRoom : IGlobalContext, IDisposable
{
    private const int NoMaster = 0;
    private const int EmptyRoomTimeoutMs = 60_000;

    /// <summary>Longer than any match. Clients leave at its end, so only one that means harm is still there.</summary>
    private const int MaxAgeMs = 2 * 60 * 60 * 1000;

    /// <summary>How long a master may load the map. The slowest computers that were measured took 18 s.</summary>
    private const int MasterLoadingTimeoutMs = 20_000;

    /// <summary>Whoever has loaded the map by then describes it as soon as they become the master.</summary>
    private const int NextMasterTimeoutMs = 5000;

    private readonly RoomContext _context;
    private readonly ITimerProvider _timers;
    private readonly Dictionary<string, byte[]> _properties;
    private readonly HashSet<string> _humans;
    private readonly Dictionary<string, int> _actorNumbers = [];
    private readonly List<RoomPeer> _connected = [];
    private readonly StatePacket _relayed = new();
    private byte[] _eventBuffer = [];
    private int _master = NoMaster;
    private object? _emptyTimer, _ageTimer, _masterTimer;

    public ServerRoom(
        Dictionary<string, byte[]> properties, IEnumerable<string> humans, TimeProvider clock, ITimerProvider timers, ILogger logger)
    {
        _properties = properties;
        _humans = [.. humans];
        _timers = timers;
        _context = new RoomContext(clock, RandomNumberGenerator.GetInt32(int.MaxValue));
        _context.Setup(this, new DefaultServicesProvider(), logger, timers, new ServerConfigurationService());
    }

    /// <summary>Called when the room has been empty for too long, or is too old.</summary>
    public required Action Expired { get; init; }

    public bool Admits(string userId) => _humans.Contains(userId);

    /// <summary>Gives up the seat of a player who has entered another room. Returns true if nobody is left who might come back.</summary>
    public bool Forget(string userId) => _humans.Remove(userId) && _humans.Count == 0;

    /// <summary>Starts the match and lets its creator in. Throws if the properties describe no match.</summary>
    public void Create(RoomPeer creator)
    {
        _master = ActorNumberOf(creator.UserId);
        _context.OnCreateGame(creator.UserId, _master, _properties);
        _ageTimer = _timers.ScheduledAction(Expired, MaxAgeMs);
        _masterTimer = _timers.CreateTimer(ReplaceMuteMaster, NextMasterTimeoutMs, MasterLoadingTimeoutMs);
        Seat(creator);
    }

    public void Join(RoomPeer peer)
    {
        _timers.StopTimer(ref _emptyTimer);
        if (_master == NoMaster)
            ChangeMaster(ActorNumberOf(peer.UserId));
        Seat(peer);
        _context.OnJoin(peer.UserId, peer.ActorNumber);
    }

    public void Leave(RoomPeer peer)
    {
        _connected.Remove(peer);
        peer.Room = null;
        if (_connected.Count == 0)
            _emptyTimer = _timers.ScheduledAction(Expired, EmptyRoomTimeoutMs);

        _context.OnLeave(peer.UserId, peer.ActorNumber);
        if (peer.ActorNumber == _master)
            ChangeMaster(_connected.Min(other => (int?)other.ActorNumber) ?? NoMaster);
        Announce(peer, isConnected: false);
    }

    public void RaiseEvent(RoomPeer sender, byte code, ReadOnlySpan<byte> content)
    {
        byte[] bytes = _context.SpareBytes.Copy(content);
        _context.OnRaiseEvent(code, bytes, sender.UserId, sender.ActorNumber);
        _context.SpareBytes.Return(bytes);
    }

    /// <summary>Passes on the states of the vehicles that the sender controls, and drops the others.</summary>
    public void RelayStates(RoomPeer sender, ReadOnlySpan<byte> packet)
    {
        if (_connected.Count < 2 || !StatePacket.TryReadHeader(packet, out int roomTime, out var views))
            return;

        _relayed.Begin(roomTime);
        while (StatePacket.TryReadView(ref views, out int viewId, out var values))
        {
            if (_context.ControlsView(sender.UserId, viewId))
                _relayed.AddView(viewId, values);
        }

        foreach (var peer in _connected)
        {
            if (peer != sender && _relayed.HasViews)
                peer.Send(_relayed.Bytes, RoomProtocol.StateDelivery);
        }
    }

    public void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId)
    {
        var packet = RoomProtocol.WriteEvent(MessageSettings.ServerToClientCode, serializedMessage, ref _eventBuffer);
        _context.SpareBytes.Return(serializedMessage);
        foreach (var peer in _connected)
        {
            if (receivers?.Contains(peer.ActorNumber) != false)
                peer.Send(packet, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
        }
    }

    public void Dispose()
    {
        _timers.StopTimer(ref _emptyTimer);
        _timers.StopTimer(ref _ageTimer);
        _timers.StopTimer(ref _masterTimer);
        foreach (var peer in _connected)
        {
            peer.Room = null;
            peer.Expel();
        }

        _context.Dispose();
    }

    /// <summary>The creator is actor 1, and a player who returns gets the same number again.</summary>
    private int ActorNumberOf(string userId)
    {
        _actorNumbers.TryAdd(userId, _actorNumbers.Count + 1);
        return _actorNumbers[userId];
    }

    private void Seat(RoomPeer peer)
    {
        peer.Room = this;
        peer.ActorNumber = ActorNumberOf(peer.UserId);
        Announce(peer, isConnected: true);
        _connected.Add(peer);
        peer.Send(PacketKind.Entered, new RoomEnteredPacket
        {
            ActorNumber = peer.ActorNumber,
            MasterActorNumber = _master,
            Actors = _connected.ToDictionary(other => other.ActorNumber, other => other.UserId),
            Properties = _properties,
        });
    }

    /// <summary>Gives the role to the next player, since nobody can spawn until a master has described the scene.</summary>
    private void ReplaceMuteMaster()
    {
        if (_context.HasScene)
            _timers.StopTimer(ref _masterTimer);
        else if (_connected.Count > 1)
        {
            int place = _connected.FindIndex(peer => peer.ActorNumber == _master);
            var next = _connected[(place + 1) % _connected.Count];
            ChangeMaster(next.ActorNumber);
            Announce(next, isConnected: true);
        }
    }

    private void ChangeMaster(int actorNumber)
    {
        int former = _master;
        _master = actorNumber;
        _context.OnMasterChange(former, actorNumber);
    }

    private void Announce(RoomPeer changed, bool isConnected)
    {
        var change = new ActorChangedPacket
        {
            ActorNumber = changed.ActorNumber,
            UserId = changed.UserId,
            IsConnected = isConnected,
            MasterActorNumber = _master,
        };
        _connected.ForEach(peer => peer.Send(PacketKind.ActorChanged, change));
    }
}
