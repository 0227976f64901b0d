namespace GameServerProtocol;

/// <summary>How battle code speaks to its room, online and offline alike.</summary>
public interface IMessageSender
{
    /// <summary>The message is encoded inside the call. Unless it is persistent, the caller may fill it anew afterwards.</summary>
    void SendMessage<T>(T message, bool reliable)
        where T : GameMessage;
}
