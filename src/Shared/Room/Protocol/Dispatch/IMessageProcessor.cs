namespace GameServerProtocol;

/// <summary>Takes the messages that the delivery layer has accepted.</summary>
public interface IMessageProcessor
{
    void ProcessMessage(Type messageType, object messageData, MessageHeader header);
}
