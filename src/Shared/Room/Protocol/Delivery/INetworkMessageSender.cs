namespace GameServerProtocol;

/// <summary>The transport below the delivery layer.</summary>
public interface INetworkMessageSender<in TMessageParameters>
{
    void Send<T>(T message, TMessageParameters parameters, bool forceDisableReliable);
}
