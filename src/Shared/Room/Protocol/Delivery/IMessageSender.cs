namespace GameServerProtocol;

/// <summary>Sends battle messages to the room, online or offline.</summary>
public interface IMessageSender
{
    /// <summary>The message is encoded inside the call. Unless it is persistent, the caller may reuse it afterwards.</summary>
    void SendMessage<T>(T message, bool reliable)
        where T : GameMessage;
}
