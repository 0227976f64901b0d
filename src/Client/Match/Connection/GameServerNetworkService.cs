/*
 * Carries an online match from the first connection to the disconnect. The calls are expected in
 * the order Initialize, Connect, CreateRoom or JoinRoom, and Disconnect. An outgoing message
 * passes from SendMessage to the preprocessor and reaches the client through Send; an incoming
 * event goes from OnEvent to the preprocessor. Callers' callbacks wait in fields until the
 * provider's events arrive. Reconnecting and a bad connection are separate flags, which
 * UpdateBadConnectionStatus merges into one signal.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;
using Brakmoor.Shared.Realtime;
using Common.Network.Configuration;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace Common.Network;

/// <summary>
/// The client's end of one online match: connects, creates or joins the room, carries the room's messages through the delivery layer,
/// and signals the connection's health.
/// </summary>
public sealed class GameServerNetworkService : IGameServer, IMessageSender, INetworkMessageSender<ClientMessageParameters>
{
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;
    [Dependency] private readonly PhotonEventsProvider _PhotonEventsProvider = null!;
    [Dependency] private readonly ClientConfigsService _ClientConfigsService = null!;
    [Dependency] private readonly PhotonConnectionSettings _PhotonConnectionSettings = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly ReactiveProperty<bool> _reconnectInProgress = new(), _badConnectionDetected = new();
    private readonly ByteArrayPool _pool = new();
    /// <summary>
    /// Exists only between Initialize and Disconnect. Outside that time, messages in both
    /// directions are dropped silently.
    /// </summary>
    private ClientMessagePreprocessor? _MessagePreprocessor;
    private ConnectTask? _ConnectTask;
    private ReconnectTask? _ReconnectTask;
    private Action? _ConnectionCallback, _joinedCallback;
    private Action<DisconnectCause>? _DisconnectionCallback;
    private Action<string, string>? _JoinFailedCallback, _CreationFailedCallback;
    private bool _SubscribedToRoomEvents, _LastBadConnectionState;

    public IReadonlyReactiveProperty<bool> ReconnectInProgress => _reconnectInProgress;

    public IReadonlyReactiveProperty<bool> BadConnectionDetected => _badConnectionDetected;

    /// <summary>The state that the last <see cref="BadConnectionStatusUpdateSignal"/> has reported, for later subscribers.</summary>
    public bool IsConnectionBad => _LastBadConnectionState;

    /// <summary>To be called once this service is registered as the delivery layer's transport.</summary>
    public void Initialize()
    {
        _MessagePreprocessor = new ClientMessagePreprocessor();
        ContainerHolder.Inject(_MessagePreprocessor);
        _MessagePreprocessor.BadConnection.OnChange += isBad => _badConnectionDetected.Value = isBad;
        _reconnectInProgress.OnChange += _ => UpdateBadConnectionStatus();
        _badConnectionDetected.OnChange += _ => UpdateBadConnectionStatus();
    }

    /// <summary>Connects as the player who is logged in: the server learns who that is from the ticket.</summary>
    public void Connect(Action callback, Action<DisconnectCause> failedCallback, bool autoReconnect)
    {
        // Stored before the check for a pending attempt, so a second call during an attempt
        // replaces the callbacks that this attempt will run.
        _ConnectionCallback = callback;
        _DisconnectionCallback = failedCallback;
        if (_ConnectTask != null)
        {
            EngineLog.Error("connection already pending");
            return;
        }

        _RealtimeClient.EventReceived += OnEvent;
        _PhotonEventsProvider.OnFailedToConnect += OnFailedToConnect;
        _ConnectTask = new ConnectTask(() => OnConnected(autoReconnect));
        ContainerHolder.Inject(_ConnectTask);
        _ConnectTask.Start();
    }

    /// <param name="failCallback">Gets a code and a message; both are empty if the client is not connected.</param>
    public void CreateRoom(string roomName, MatchData matchData, Action callback, Action<string, string> failCallback)
    {
        string plugin = RoomProtocol.PluginPrefix + _PhotonConnectionSettings.NetworkVersion;
        // Creating a room also ends with joining it, so both kinds of failure lead to the same
        // callback.
        if (TrySubscribeToRoomEvents(callback, failCallback, failCallback))
            _RealtimeClient.CreateRoom(roomName, plugin, CreateRoomProperties(matchData));
    }

    /// <inheritdoc cref="CreateRoom"/>
    public void JoinRoom(string roomName, Action callback, Action<string, string> failCallback)
    {
        if (TrySubscribeToRoomEvents(callback, failCallback, creationFailed: null))
            _RealtimeClient.JoinRoom(roomName);
    }

    public void SendMessage<T>(T message, bool reliable) where T : GameMessage => _MessagePreprocessor?.SendToRoom(message, reliable);

    public void Send<T>(T message, ClientMessageParameters parameters, bool forceDisableReliable)
    {
        // Only game messages have an encoding here; others are ignored.
        if (message is not GameMessage gameMessage)
            return;

        byte[] content = MessageCodec.Write(gameMessage, _pool);
        _RealtimeClient.RaiseEvent(MessageSettings.ClientToServerCode, content, parameters.Reliable && !forceDisableReliable);
        // From here on the buffer may be handed out again, so nothing may use the content after
        // this.
        _pool.Return(content);
    }

    /// <summary>
    /// Can be called at any stage, since removing a handler that was never added does nothing. The
    /// handlers are detached before the client disconnects, so that the disconnect cannot run them.
    /// </summary>
    public void Disconnect()
    {
        _RealtimeClient.EventReceived -= OnEvent;
        _PhotonEventsProvider.OnFailedToConnect -= OnFailedToConnect;
        _PhotonEventsProvider.OnPhotonJoinRoomFailedEvent -= FireRoomRejoinFailedEvent;
        UnsubscribeFromRoomEvents();

        _ReconnectTask?.StopReconnectionCheck();
        _ReconnectTask?.StopReconnection();
        _ReconnectTask = null;
        _ConnectTask?.Stop();
        _ConnectTask = null;

        _RealtimeClient.Disconnect();
        _MessagePreprocessor?.Dispose();
        _MessagePreprocessor = null;

        // Nothing would end them any more, and there is no connection left to be bad.
        _reconnectInProgress.Value = false;
        // If both flags were set, the reset of the first changes nothing in the merged state, and
        // this one sends the single signal that the connection is no longer bad.
        _badConnectionDetected.Value = false;
    }

    /// <summary>
    /// The keys become text. Two keys with the same text would make ToDictionary throw.
    /// </summary>
    private Dictionary<string, byte[]> CreateRoomProperties(MatchData matchData) =>
        _ClientConfigsService.GetRoomProperties(matchData).ToDictionary(property => $"{property.Key}", property => property.Value);

    private void OnConnected(bool autoReconnect)
    {
        // Cleared first, so that a later Connect is not refused as pending.
        _ConnectTask = null;
        if (autoReconnect)
            StartAutoReconnect();

        try
        {
            _SignalBus.FireSignal(new ConnectCompleteSignal());
        }
        catch (Exception exception)
        {
            // A subscriber that throws turns the success into a failure: the caller gets
            // ConnectionLost, and the success callback is not run.
            EngineLog.Exception(exception, this);
            OnFailedToConnect(DisconnectCause.ConnectionLost);
            return;
        }

        // A failed attempt after this point, such as one during a reconnect, finds no callback and
        // is not reported to the first caller.
        _DisconnectionCallback = null;
        var callback = _ConnectionCallback;
        // Cleared before the call, so that a callback which connects again does not lose its new
        // callback.
        _ConnectionCallback = null;
        callback?.Invoke();
    }

    private void OnFailedToConnect(DisconnectCause cause)
    {
        var callback = _DisconnectionCallback;
        _DisconnectionCallback = null;
        callback?.Invoke(cause);
    }

    private void StartAutoReconnect()
    {
        // The task lives until Disconnect, so a further connection before that keeps the one that
        // exists.
        if (_ReconnectTask != null)
        {
            EngineLog.Error("auto reconnect already in progress");
            return;
        }

        _ReconnectTask = new ReconnectTask(OnReconnectComplete, OnReconnectStarted);
        ContainerHolder.Inject(_ReconnectTask);
        _ReconnectTask.StartReconnectionCheck();
    }

    private void OnReconnectStarted()
    {
        EngineLog.Info("auto reconnect started");
        // Set before the signal, so that subscribers already see the reconnect in progress. The
        // change also updates the merged status first.
        _reconnectInProgress.Value = true;
        _SignalBus.FireSignal(new ReconnectStartedSignal());
    }

    private void OnReconnectComplete()
    {
        EngineLog.Info("reconnect complete");
        _reconnectInProgress.Value = false;
        _SignalBus.FireSignal(new ReconnectCompleteSignal());
    }

    /// <summary>Reports a failure and returns false if no room can be entered now. Keeps the first request's callbacks.</summary>
    private bool TrySubscribeToRoomEvents(Action joined, Action<string, string> joinFailed, Action<string, string>? creationFailed)
    {
        if (_RealtimeClient.State != RealtimeState.ConnectedToMaster)
        {
            // Runs inside the caller's own call, before CreateRoom or JoinRoom has returned.
            joinFailed("", "");
            return false;
        }

        if (_SubscribedToRoomEvents)
            return true;

        _SubscribedToRoomEvents = true;
        _joinedCallback = joined;
        _JoinFailedCallback = joinFailed;
        _CreationFailedCallback = creationFailed;
        _PhotonEventsProvider.OnJoinedRoomEvent += OnJoinedRoom;
        _PhotonEventsProvider.OnPhotonJoinRoomFailedEvent += _JoinFailedCallback;
        // The callback is null when joining, and adding null to an event has no effect.
        _PhotonEventsProvider.OnCreateRoomFailed += _CreationFailedCallback;
        return true;
    }

    private void UnsubscribeFromRoomEvents()
    {
        _PhotonEventsProvider.OnJoinedRoomEvent -= OnJoinedRoom;
        _PhotonEventsProvider.OnPhotonJoinRoomFailedEvent -= _JoinFailedCallback;
        _PhotonEventsProvider.OnCreateRoomFailed -= _CreationFailedCallback;
    }

    private void OnJoinedRoom()
    {
        // Joining again after a reconnect raises the same event, so the handlers go first to keep
        // the callback from running twice.
        UnsubscribeFromRoomEvents();
        _joinedCallback?.Invoke();

        // The callback may have rejected the room and disconnected.
        if (_RealtimeClient.State != RealtimeState.Joined)
            return;

        // From now on a failed join can only be a rejoin, which is announced by a signal because
        // the caller's callback has done its part.
        _PhotonEventsProvider.OnPhotonJoinRoomFailedEvent += FireRoomRejoinFailedEvent;
        _SignalBus.FireSignal(new JoinedRoomSignal());
    }

    private void FireRoomRejoinFailedEvent(string code, string message) => _SignalBus.FireSignal(new RoomRejoinFailedSignal(code, message));

    private void OnEvent(byte eventCode, ReadOnlySpan<byte> content)
    {
        if (eventCode != MessageSettings.ServerToClientCode)
            return;

        // The span is valid only during this call and the preprocessor takes an array, hence the
        // pooled copy.
        byte[] bytes = _pool.Copy(content);
        try
        {
            _MessagePreprocessor?.ReceiveFromRoom(bytes);
        }
        catch (Exception exception)
        {
            // Caught here so that one message that fails does not stop the next, and the buffer
            // still returns to the pool.
            EngineLog.Exception(exception, this);
        }

        _pool.Return(bytes);
    }

    private void UpdateBadConnectionStatus()
    {
        bool isBad = _reconnectInProgress.Value || _badConnectionDetected.Value;
        // A reconnect that starts while the connection is already bad leaves the merged value
        // true, so no second signal is sent.
        if (isBad == _LastBadConnectionState)
            return;

        // Stored before the signal, so that a subscriber reading IsConnectionBad gets the new
        // state.
        _LastBadConnectionState = isBad;
        _SignalBus.FireSignal(new BadConnectionStatusUpdateSignal(isBad));
    }
}
