using Brakmoor.Shared.Realtime;

namespace Brakmoor.Client.Match;

/// <summary>What the <see cref="RealtimeClient"/> reports, always on the main thread.</summary>
public interface IRealtimeCallbacks
{
    void OnConnectedToMaster();

    void OnFailedToConnectToPhoton(DisconnectCause cause);

    /// <summary>An established connection was lost.</summary>
    void OnConnectionFail(DisconnectCause cause);

    void OnDisconnectedFromPhoton();

    /// <summary>Also called for the room's creator, and after each rejoin.</summary>
    void OnJoinedRoom();

    void OnPhotonCreateRoomFailed(string code, string message);

    void OnPhotonJoinRoomFailed(string code, string message);

    void OnPhotonPlayerConnected(string userId);

    void OnPhotonPlayerDisconnected(string userId);

    void OnMasterClientSwitched(string userId);
}
