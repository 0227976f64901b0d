namespace GameServerProtocol;

/// <summary>The wire under the delivery layer.</summary>
public interface INetworkMessageSender<in TMessageParameters>
{
    void Send<T>(T message, TMessageParameters parameters, bool forceDisableReliable);
}
