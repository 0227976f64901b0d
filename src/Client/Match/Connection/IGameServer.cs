namespace Common.Network;

/// <summary>The client's hold on its room, online and offline alike.</summary>
public interface IGameServer
{
    /// <summary>Leaves the room. A second call does nothing.</summary>
    void Disconnect();
}
