namespace GameServerCommon.Context;

/// <summary>A room's host, as the room sees it.</summary>
public interface IGlobalContext
{
    /// <summary>Delivers the bytes as a room event to the listed actors, or to all of them without a list.</summary>
    /// <remarks>The host must not call back into the room from here.</remarks>
    void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId);
}
