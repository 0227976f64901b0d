namespace GameServerProtocol;

/// <summary>How battle code speaks to its room, online and offline alike.</summary>
public interface IMessageSender
{
    void SendMessage<T>(T message, bool reliable)
        where T : GameMessage;
}
