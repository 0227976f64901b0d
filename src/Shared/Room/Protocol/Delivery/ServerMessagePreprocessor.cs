namespace GameServerProtocol;

/// <summary>The room's delivery layer.</summary>
public sealed class ServerMessagePreprocessor : MessagePreprocessor<GameMessage, ServerMessageParameters>
{
    // A client asks for the clock once a join. One that keeps asking and never answers must not keep the room resending.
    protected override int MaxPendingPerTarget => 8;

    protected override void SendDeliverySuccessfulMessage(int messageId, int senderActorId) =>
        NetworkMessageSender.Send(
            new DeliverySuccessfulMessage { MessageId = messageId },
            new ServerMessageParameters([senderActorId], Reliable: false, MessageSettings.StateChannel),
            forceDisableReliable: false);
}
