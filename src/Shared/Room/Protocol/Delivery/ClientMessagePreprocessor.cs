namespace GameServerProtocol;

/// <summary>A client's delivery layer. Its one peer is the room.</summary>
public sealed class ClientMessagePreprocessor : MessagePreprocessor<GameMessage, ClientMessageParameters>
{
    public const int RoomActorNr = 0;

    private static readonly int[] TheRoom = [RoomActorNr];

    private readonly RecordPool _spares = MessageCodec.CreateSparesForClient();

    public void SendToRoom(GameMessage message, bool reliable) => SendMessage(message, new ClientMessageParameters(reliable), TheRoom);

    /// <summary>Handles the content of a room event. Anything that is not a message for a client is logged and dropped.</summary>
    public void ReceiveFromRoom(object? content)
    {
        using var loan = _spares.Lend();
        if (MessageCodec.ReadFromRoom(content, Logger, _spares) is { } message)
            ProcessMessage(message, "", RoomActorNr);
    }

    protected override void SendDeliverySuccessfulMessage(int messageId, int senderActorId) =>
        NetworkMessageSender.Send(
            new DeliverySuccessfulMessage { MessageId = messageId },
            new ClientMessageParameters(Reliable: false),
            forceDisableReliable: false);
}
