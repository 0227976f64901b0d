namespace GameServerProtocol;

/// <summary>The codes of the room events that carry messages, which give their direction, and the room's channels.</summary>
public static class MessageSettings
{
    public const byte ServerToClientCode = 10;
    public const byte ClientToServerCode = 11;

    /// <summary>Reserved: nothing is sent with it.</summary>
    public const byte ClientToClientCode = 12;

    /// <summary>Snapshots, the clock and acknowledgements.</summary>
    public const byte StateChannel = 0;

    public const byte ProjectilesChannel = 1;
}
