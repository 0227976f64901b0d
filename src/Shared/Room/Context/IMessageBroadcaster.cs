namespace GameServerCommon.Context;

/// <summary>Sends messages from a room's services to the clients.</summary>
public interface IMessageBroadcaster
{
    /// <summary>Sends a message to the listed actors, or to all of them without a list.</summary>
    void BroadcastMessage<T>(T message, List<int>? receivers, bool reliable, byte channelId);
}
