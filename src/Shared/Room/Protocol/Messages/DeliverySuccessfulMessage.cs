namespace GameServerProtocol;

/// <summary>Acknowledges a persistent message, in either direction.</summary>
[Record]
public sealed class DeliverySuccessfulMessage : GameMessage, IClientMessage, IRoomMessage
{
    [Key(0)] public int MessageId { get; set; }
}
