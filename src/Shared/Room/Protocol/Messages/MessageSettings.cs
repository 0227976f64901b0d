namespace GameServerProtocol;

/// <summary>The codes of the room events that carry messages; a code gives the direction.</summary>
public static class MessageSettings
{
    public const byte ServerToClientCode = 10;
    public const byte ClientToServerCode = 11;

    /// <summary>Reserved: nothing is sent with it.</summary>
    public const byte ClientToClientCode = 12;
}
