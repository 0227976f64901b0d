namespace S;

/// <summary>Asks for the mail from the game's operators.</summary>
[Record]
public sealed class GetServerMessagesInbox;

/// <summary>The mail from the game's operators.</summary>
[Record]
public sealed class ServerMessagesInbox
{
    [Key(1)] public List<ServerMessage>? Messages { get; set; } = [];
}

/// <summary>One piece of mail; its type selects the handler.</summary>
[Record]
public sealed class ServerMessage
{
    /// <summary>JSON, in UTF-8.</summary>
    [Key(1)] public byte[]? Data { get; set; }

    [Key(2)] public string? MessageType { get; set; }
}

/// <summary>Puts mail into the player's inbox.</summary>
[Record]
public sealed class SendServerMessage
{
    [Key(1)] public ServerMessage? Message { get; set; }
}

/// <summary>Whether the mail was accepted.</summary>
[Record]
public sealed class SendServerMessageResponse
{
    [Key(1)] public bool MessageSent { get; set; }
}

/// <summary>Empties the inbox.</summary>
[Record]
public sealed class ClearServerMessagesInbox;

/// <summary>Asks for the messages from other players.</summary>
[Record]
public sealed class GetInbox
{
    [Key(1)] public string? FacebookId { get; set; }
}

/// <summary>The messages from other players.</summary>
[Record]
public sealed class Inbox
{
    [Key(1)] public List<Message>? Messages { get; set; } = [];
}

/// <summary>A message from one player to another.</summary>
[Record]
public sealed class Message
{
    [Key(1)] public string? Sender { get; set; }
    [Key(2)] public string? ChestId { get; set; }
    [Key(3)] public int MessageType { get; set; }
    [Key(4)] public byte[]? Data { get; set; }
    [Key(5)] public long Time { get; set; }
}

/// <summary>Sends a message to another player.</summary>
[Record]
public sealed class SendMessage
{
    [Key(1)] public Message? Message { get; set; }
    [Key(2)] public string? ToFacebookId { get; set; }
}

/// <summary>Whether the message was accepted.</summary>
[Record]
public sealed class SendMessageResponse
{
    [Key(1)] public bool MessageSent { get; set; }
}

/// <summary>Sends feedback to the developers.</summary>
[Record]
public sealed class SendFeedback
{
    [Key(1)] public string? email { get; set; }
    [Key(2)] public string? caption { get; set; }
    [Key(3)] public string? description { get; set; }
}
