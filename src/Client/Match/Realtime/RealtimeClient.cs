/*
 * Runs a state machine that OnUpdate advances each frame: a finished preparation opens the
 * connection, the poll hands packets to Receive, and then an ended or completed connection moves
 * State on. Close ends each connection but keeps the ticket, server, room name and time of loss,
 * which ReconnectAndRejoin and OnConnected need to return to the room. OnConnectionEnded uses
 * State and _lostAt to tell a failed first attempt from a loss and from a failed retry. Nothing
 * here retries by itself: after a loss, the owner has to call ReconnectAndRejoin.
 */
using System.Net;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using LiteNetLib;

namespace Brakmoor.Client.Match;

/// <summary>
/// The game's client of the room server: gets a ticket, connects, enters a room, and carries its events and the views' states.
/// It reads at the start of each frame and sends at the end.
/// </summary>
public sealed class RealtimeClient : Component, IRealtimeService
{
    /// <summary>The actor number of a room's creator, and so of the only client in an offline room.</summary>
    public const int FirstActorNumber = 1;

    /// <summary>
    /// Counted from the first loss, and checked only when a connection ends, so no timer cuts off
    /// an attempt that is still running.
    /// </summary>
    private const int RejoinTimeoutMs = 60_000;

    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private ConnectionPreparation? _preparation;
    private IPEndPoint? _server;
    private RoomConnection? _connection;
    /// <summary>
    /// Set on entry and cleared by Close, so it is never null while State is Joined.
    /// </summary>
    private RoomEnteredPacket? _room;
    /// <summary>
    /// Set as soon as a room is requested. It outlives a lost connection, and is cleared by a
    /// refusal or by Disconnect.
    /// </summary>
    private string? _roomName;
    private bool _isCreating;
    /// <summary>
    /// The time of the first loss since the client was last settled; null when no rejoin is under
    /// way.
    /// </summary>
    private int? _lostAt;
    private byte[] _eventBuffer = [];

    /// <summary>Raised with an event's code and content. The server passes on nothing but the room's own events.</summary>
    public event Action<byte, ReadOnlySpan<byte>>? EventReceived;

    public IRealtimeCallbacks? Callbacks { get; set; }

    public RealtimeState State { get; private set; }

    /// <summary>Null until the backend has answered.</summary>
    public BattleTicket? Ticket { get; private set; }

    /// <summary>Null outside an online room.</summary>
    public IReadOnlyDictionary<string, byte[]>? RoomProperties => _room?.Properties;

    public NetworkSimulation Simulation { get; } = new();
    public NetworkStatistics Statistics { get; } = new();
    public NetworkViews Views { get; } = new();

    public bool OfflineMode { get; set; }

    public bool IsConnected => OfflineMode || State is RealtimeState.ConnectedToMaster or RealtimeState.Joining or RealtimeState.Joined;

    /// <summary>Keeps its value while the connection is being restored.</summary>
    public int ActorNumber { get; private set; } = FirstActorNumber;

    public int? MasterActorNumber => OfflineMode ? FirstActorNumber : _room?.MasterActorNumber;

    /// <summary>
    /// Outside a room the master is null, which equals no actor number, so this is false there.
    /// </summary>
    public bool IsMasterClient => MasterActorNumber == ActorNumber;

    /// <summary>
    /// Created once and kept, so that polling each frame does not allocate a new delegate.
    /// </summary>
    private Action<ReadOnlySpan<byte>> Receiver => field ??= Receive;

    /// <summary>Gets a new ticket from the backend, then connects with it.</summary>
    public void Connect(string host)
    {
        // Clears the old room name and time of loss. Otherwise a failure of the new attempt would
        // count as a failed rejoin, and a success would enter the old room.
        Disconnect();
        State = RealtimeState.Connecting;
        _preparation = new ConnectionPreparation(ContainerHolder.Container.Require<ITicketSource>(), host);
    }

    /// <summary>Connects with the same ticket, and returns to the last room if there was one.</summary>
    public void ReconnectAndRejoin()
    {
        // A ticket in this state implies a known server and no open connection. After Disconnect
        // the ticket is gone, and after a final failure the state differs, so the call does
        // nothing.
        if (State == RealtimeState.PeerCreated && Ticket != null)
            Open();
    }

    public void CreateRoom(string name, string plugin, Dictionary<string, byte[]> properties)
    {
        var request = new CreateRoomPacket { Name = name, Plugin = plugin, Properties = properties };
        Enter(name, RoomProtocol.Write(PacketKind.Create, request), isCreating: true);
    }

    public void JoinRoom(string name) =>
        Enter(name, RoomProtocol.Write(PacketKind.Join, new JoinRoomPacket { Name = name }), isCreating: false);

    /// <summary>Sends an event to the room. Outside a room it is dropped.</summary>
    public void RaiseEvent(byte code, ReadOnlySpan<byte> content, bool reliable)
    {
        var method = reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;
        if (State == RealtimeState.Joined)
            _connection?.Send(RoomProtocol.WriteEvent(code, content, ref _eventBuffer), method);
    }

    /// <summary>Leaves the room, which keeps the seat, and closes the connection.</summary>
    public void Disconnect()
    {
        // Also true for a connection that was still being set up. After a loss it is false, so the
        // owner does not hear of the same end twice.
        bool wasConnected = _connection != null;
        if (State == RealtimeState.Joined)
            _connection?.Send([(byte)PacketKind.Leave], DeliveryMethod.ReliableOrdered);
        Close(RealtimeState.PeerCreated);
        Ticket = null;
        ActorNumber = FirstActorNumber;
        _roomName = null;
        _lostAt = null;
        if (wasConnected)
            Callbacks?.OnDisconnectedFromPhoton();
    }

    protected override void OnCreated() => this.Inject();

    protected override void OnUpdate()
    {
        if (_preparation is { IsDone: true })
            OnPrepared(_preparation);

        // Callbacks run inside the poll and may close the connection, so the field and State are
        // read again after it.
        _connection?.Poll(Receiver);
        if (_connection?.Cause is { } cause)
            OnConnectionEnded(cause);
        else if (State == RealtimeState.Connecting && _connection is { IsConnected: true })
            OnConnected();

        // State is tested first, so that the views' send timer advances only inside a room.
        if (State == RealtimeState.Joined && Views.TryWrite(Clock, out var states))
            _connection?.Send(states, RoomProtocol.StateDelivery);
    }

    protected override void OnLateUpdate() => _connection?.Flush();

    protected override void OnDestroyed()
    {
        // Cleared first, so that Disconnect reports nothing to a listener while the scene is torn
        // down.
        Callbacks = null;
        Disconnect();
    }

    private void OnPrepared(ConnectionPreparation preparation)
    {
        _preparation = null;
        Ticket = preparation.Ticket;
        _server = preparation.RoomServer;
        if (_server == null)
            OnConnectionEnded(preparation.Failure);
        else
            Open();
    }

    private void Open()
    {
        State = RealtimeState.Connecting;
        try
        {
            _connection = new RoomConnection(_server!, Ticket!.RoomKey, _TimeProvider, Simulation, Statistics);
        }
        catch (IOException exception)
        {
            // State is still Connecting here, so this counts as a failed attempt: final the first
            // time, but open to another try during a rejoin.
            EngineLog.Warning(exception.Message);
            OnConnectionEnded(DisconnectCause.ServerUnreachable);
        }
    }

    private void Close(RealtimeState state)
    {
        State = state;
        _preparation = null;
        _connection?.Dispose();
        _connection = null;
        _room = null;
    }

    private void Enter(string name, byte[] request, bool isCreating)
    {
        _connection?.Send(request, DeliveryMethod.ReliableOrdered);
        State = RealtimeState.Joining;
        _roomName = name;
        _isCreating = isCreating;
    }

    private void OnConnected()
    {
        State = RealtimeState.ConnectedToMaster;
        if (_roomName != null)
        {
            // A lost creator also comes back by joining, which resets _isCreating, so a refusal is
            // then reported as a failed join. _lostAt stays set until the room is entered, so a
            // loss on the way does not restart the timeout.
            JoinRoom(_roomName);
            return;
        }

        _lostAt = null;
        Callbacks?.OnConnectedToMaster();
    }

    /// <summary>
    /// Chooses between four outcomes. With a first loss at 0 ms, a failed retry at 20,000 ms
    /// returns quietly to PeerCreated, while one at 60,000 ms, or a rejected ticket at any time, is
    /// final.
    /// </summary>
    private void OnConnectionEnded(DisconnectCause cause)
    {
        int now = _TimeProvider.GetTickCount();
        if (_lostAt is { } lostAt && (cause == DisconnectCause.TicketRejected || now.MillisecondsSince(lostAt) >= RejoinTimeoutMs))
        {
            Close(RealtimeState.Failed);
            Callbacks?.OnPhotonJoinRoomFailed($"{(int)RefusalCode.ConnectionLost}", $"{cause}");
        }
        else if (State != RealtimeState.Connecting)
        {
            // Keeps the earlier time if the connection drops again during a rejoin.
            _lostAt ??= now;
            Close(RealtimeState.PeerCreated);
            Callbacks?.OnConnectionFail(cause);
        }
        else if (_lostAt == null)
        {
            Close(RealtimeState.Failed);
            Callbacks?.OnFailedToConnectToPhoton(cause);
        }
        else
        {
            Close(RealtimeState.PeerCreated);
        }
    }

    /// <summary>
    /// Handles a packet only in the state it belongs to. One that comes at the wrong time, or that
    /// cannot be read, matches no case and is dropped silently. The first byte is the kind, so the
    /// packet must not be empty.
    /// </summary>
    private void Receive(ReadOnlySpan<byte> packet)
    {
        switch (State, (PacketKind)packet[0])
        {
            case (RealtimeState.Joined, PacketKind.Event) when packet.Length >= RoomProtocol.EventHeaderBytes:
                EventReceived?.Invoke(packet[1], packet[RoomProtocol.EventHeaderBytes..]);
                break;
            case (RealtimeState.Joined, PacketKind.States):
                Views.Read(packet);
                break;
            case (RealtimeState.Joined, PacketKind.ActorChanged) when RoomProtocol.Read<ActorChangedPacket>(packet) is { } change:
                OnActorChanged(change, _room!);
                break;
            case (RealtimeState.Joining, PacketKind.Entered) when RoomProtocol.Read<RoomEnteredPacket>(packet) is { } room:
                OnEntered(room);
                break;
            case (RealtimeState.Joining, PacketKind.Refused) when RoomProtocol.Read<RoomRefusedPacket>(packet) is { } refusal:
                OnRefused($"{(int)refusal.Code}", refusal.Text ?? "");
                break;
        }
    }

    private void OnEntered(RoomEnteredPacket room)
    {
        // All state is set before the callback, which can therefore send events and read the
        // room's properties at once.
        State = RealtimeState.Joined;
        ActorNumber = room.ActorNumber;
        _room = room;
        _lostAt = null;
        Callbacks?.OnJoinedRoom();
    }

    private void OnRefused(string code, string message)
    {
        State = RealtimeState.ConnectedToMaster;
        // Must precede the callbacks: they may request another room, whose name would otherwise be
        // erased.
        _roomName = null;
        if (_isCreating)
            Callbacks?.OnPhotonCreateRoomFailed(code, message);
        else
            Callbacks?.OnPhotonJoinRoomFailed(code, message);
    }

    private void OnActorChanged(ActorChangedPacket change, RoomEnteredPacket room)
    {
        string userId = change.UserId ?? "";
        // Compared before the old number is overwritten. If master 1 leaves and 2 takes over, 1 is
        // removed and reported first, then the switch is reported with the user id of 2.
        bool hasNewMaster = change.MasterActorNumber != room.MasterActorNumber;
        room.MasterActorNumber = change.MasterActorNumber;
        room.Actors ??= [];
        if (change.IsConnected)
        {
            room.Actors[change.ActorNumber] = userId;
            Callbacks?.OnPhotonPlayerConnected(userId);
        }
        else
        {
            room.Actors.Remove(change.ActorNumber);
            Callbacks?.OnPhotonPlayerDisconnected(userId);
        }

        if (hasNewMaster)
            Callbacks?.OnMasterClientSwitched(room.Actors.GetValueOrDefault(change.MasterActorNumber, ""));
    }
}
