/*
 * Turns the realtime client's callbacks into log lines and C# events, so that subscribers need not
 * implement the callback interface. The client has one callback slot: OnCreated puts this
 * component into it, and OnDestroyed empties it only if this component is still there. Connection
 * failures after connecting and plain disconnects are logged without an event.
 */
using Brakmoor.Client.Match;
using Brakmoor.Shared.Realtime;

namespace Common.Network;

/// <summary>Logs the realtime client's callbacks and raises them as events. It lives as long as one online match.</summary>
public sealed class PhotonEventsProvider : Component, IRealtimeCallbacks
{
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;

    /// <summary>
    /// Handlers of this and the other events run synchronously inside the client's callback.
    /// Without subscribers, raising an event does nothing.
    /// </summary>
    public event Action? OnConnectedToMasterEvent;
    public event Action? OnJoinedRoomEvent;

    /// <summary>Raised with a code and a message.</summary>
    public event Action<string, string>? OnPhotonJoinRoomFailedEvent;

    /// <inheritdoc cref="OnPhotonJoinRoomFailedEvent"/>
    public event Action<string, string>? OnCreateRoomFailed;

    /// <summary>
    /// Carries no user id; the id passed to the callback goes only to the log.
    /// </summary>
    public event Action? OnMasterClientSwitchedEvent;

    /// <summary>Raised with the player's user id.</summary>
    public event Action<string>? OnPlayerConnected;

    /// <inheritdoc cref="OnPlayerConnected"/>
    public event Action<string>? OnPlayerDisconnected;

    /// <summary>
    /// Raised by OnFailedToConnectToPhoton alone. OnConnectionFail also has a cause but does not
    /// raise it.
    /// </summary>
    public event Action<DisconnectCause>? OnFailedToConnect;

    /// <summary>
    /// The callbacks are implemented explicitly, so they can be called only through
    /// IRealtimeCallbacks and not on the component itself.
    /// </summary>
    void IRealtimeCallbacks.OnConnectedToMaster()
    {
        EngineLog.Info("OnConnectedToMaster");
        OnConnectedToMasterEvent?.Invoke();
    }

    void IRealtimeCallbacks.OnFailedToConnectToPhoton(DisconnectCause cause)
    {
        EngineLog.Info($"OnFailedToConnectToPhoton {cause}");
        OnFailedToConnect?.Invoke(cause);
    }

    /// <summary>
    /// No event is needed for reconnecting, because ReconnectTask polls IsConnected instead.
    /// </summary>
    void IRealtimeCallbacks.OnConnectionFail(DisconnectCause cause) => EngineLog.Info($"OnConnectionFail {cause}");

    void IRealtimeCallbacks.OnDisconnectedFromPhoton() => EngineLog.Info("OnDisconnectedFromPhoton");

    void IRealtimeCallbacks.OnJoinedRoom()
    {
        EngineLog.Info("OnJoinedRoom");
        OnJoinedRoomEvent?.Invoke();
    }

    void IRealtimeCallbacks.OnPhotonCreateRoomFailed(string code, string message)
    {
        // Logged before the event, so the reason is recorded even if a handler throws.
        EngineLog.Error($"OnPhotonCreateRoomFailed: ({code}) {message}");
        OnCreateRoomFailed?.Invoke(code, message);
    }

    void IRealtimeCallbacks.OnPhotonJoinRoomFailed(string code, string message)
    {
        EngineLog.Error($"OnPhotonJoinRoomFailed: ({code}) {message}");
        OnPhotonJoinRoomFailedEvent?.Invoke(code, message);
    }

    void IRealtimeCallbacks.OnPhotonPlayerConnected(string userId)
    {
        EngineLog.Info($"OnPhotonPlayerConnected {userId}");
        OnPlayerConnected?.Invoke(userId);
    }

    void IRealtimeCallbacks.OnPhotonPlayerDisconnected(string userId)
    {
        EngineLog.Info($"OnPhotonPlayerDisconnected {userId}");
        OnPlayerDisconnected?.Invoke(userId);
    }

    void IRealtimeCallbacks.OnMasterClientSwitched(string userId)
    {
        EngineLog.Info($"OnMasterClientSwitched {userId}");
        OnMasterClientSwitchedEvent?.Invoke();
    }

    protected override void OnCreated()
    {
        // Must come first, because the client used in the next line is injected here.
        this.Inject();
        _RealtimeClient.Callbacks = this;
    }

    protected override void OnDestroyed()
    {
        // The next match's provider may already have taken over.
        if (_RealtimeClient.Callbacks == this)
            _RealtimeClient.Callbacks = null;
    }
}
