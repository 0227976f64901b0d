namespace Common.Network;

/// <summary>The client's connection to its room, online or offline.</summary>
public interface IGameServer
{
    /// <summary>Leaves the room. A second call does nothing.</summary>
    void Disconnect();
}
