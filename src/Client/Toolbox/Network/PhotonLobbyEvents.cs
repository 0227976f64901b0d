using Common.Network;

namespace Brakmoor.Client.Toolbox;

/// <summary>Tells when the player has entered the realtime service's lobby. Those are in it who are connected and in no room.</summary>
public sealed class PhotonLobbyEvents
{
    public PhotonLobbyEvents(PhotonEventsProvider events) => events.OnConnectedToMasterEvent += () =>
    {
        EngineLog.Info("OnJoinedLobby");
        OnJoinedLobbyEvent?.Invoke();
    };

    public event Action? OnJoinedLobbyEvent;
}
