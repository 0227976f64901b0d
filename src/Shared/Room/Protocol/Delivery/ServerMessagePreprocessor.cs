namespace GameServerProtocol;

/// <summary>The room's delivery layer.</summary>
public sealed class ServerMessagePreprocessor : MessagePreprocessor<GameMessage, ServerMessageParameters>
{
    // A client requests the clock once per join. One that keeps requesting without acknowledging must not cause endless resends.
    protected override int MaxPendingPerTarget => 8;

    protected override void SendDeliverySuccessfulMessage(int messageId, int senderActorId) =>
        NetworkMessageSender.Send(
            new DeliverySuccessfulMessage { MessageId = messageId },
            new ServerMessageParameters([senderActorId], Reliable: false, MessageSettings.StateChannel),
            forceDisableReliable: false);
}
