namespace Brakmoor.Shared.Realtime;

/// <summary>The first byte of a packet between a client and the room server. Three values mean one thing in each direction.</summary>
public enum PacketKind : byte
{
    Create = 1,
    Entered = 1,

    Join = 2,
    Refused = 2,

    /// <summary>Has no content. The player's seat is kept.</summary>
    Leave = 3,

    ActorChanged = 3,

    /// <summary>An event code and an encoded message. Clients cannot address each other, so every event is from or for the room.</summary>
    Event = 4,

    /// <summary>See <see cref="StatePacket"/>.</summary>
    States = 5,
}

/// <summary>Asks the server to create a room and enter it.</summary>
[Record]
public sealed class CreateRoomPacket
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Plugin { get; set; }
    [Key(2)] public Dictionary<string, byte[]>? Properties { get; set; }
}

/// <summary>Asks to enter a room, for the first time or again.</summary>
[Record]
public sealed class JoinRoomPacket
{
    [Key(0)] public string? Name { get; set; }
}

/// <summary>Confirms a creation or a join.</summary>
[Record]
public sealed class RoomEnteredPacket
{
    [Key(0)] public int ActorNumber { get; set; }
    [Key(1)] public int MasterActorNumber { get; set; }

    /// <summary>The user ids of the connected players, by actor number.</summary>
    [Key(2)] public Dictionary<int, string>? Actors { get; set; }

    [Key(3)] public Dictionary<string, byte[]>? Properties { get; set; }
}

/// <summary>Refuses a creation or a join.</summary>
[Record]
public sealed class RoomRefusedPacket
{
    [Key(0)] public RefusalCode Code { get; set; }
    [Key(1)] public string? Text { get; set; }
}

/// <summary>Reports that another player has entered or left, and who the master is now.</summary>
[Record]
public sealed class ActorChangedPacket
{
    [Key(0)] public int ActorNumber { get; set; }
    [Key(1)] public string? UserId { get; set; }
    [Key(2)] public bool IsConnected { get; set; }
    [Key(3)] public int MasterActorNumber { get; set; }
}

/// <summary>Why a client could not enter a room.</summary>
public enum RefusalCode
{
    NoSuchRoom = 1,
    NotAllowed = 2,
    InvalidRoom = 3,

    /// <summary>Raised by the client itself when it gives up reconnecting.</summary>
    ConnectionLost = 4,
}
