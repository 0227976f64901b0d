namespace GameServerProtocol;

/// <summary>A handler as the dispatch sees it, without its message type.</summary>
public abstract class MessageHandlerWrapper
{
    public abstract void MessageObjectReceived(object concreteMessage, MessageHeader header);
}

/// <summary>Handles one kind of message. Deriving from this class directly is all the registration that a handler needs.</summary>
public abstract class MessageHandler<T> : MessageHandlerWrapper
    where T : GameMessage
{
    public sealed override void MessageObjectReceived(object concreteMessage, MessageHeader header) =>
        MessageReceived((T)concreteMessage, header);

    public abstract void MessageReceived(T message, MessageHeader header);
}
