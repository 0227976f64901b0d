/*
 * Adds acknowledgement and repetition on top of a transport that may lose messages. SendMessage
 * numbers a persistent message and records one entry per receiver; a timer repeats the entries
 * until ProcessMessage gets the matching acknowledgement. On the receiving side, ProcessMessage
 * acknowledges persistent messages, filters out copies and hands the rest to the message
 * processor. Subclasses decide how an acknowledgement is sent. Dispose must be called to stop the
 * timer.
 */
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Extensions;
using GameServerProtocol.Sources.Logger;

namespace GameServerProtocol;

/// <summary>One side's delivery layer: resends persistent messages until they are acknowledged, and passes each one on once.</summary>
public abstract class MessagePreprocessor<TMessage, TMessageParameters> : IDisposable
    where TMessage : class
{
    private const int SendsOfABadConnection = 4;

    [Dependency] protected readonly INetworkMessageSender<TMessageParameters> NetworkMessageSender = null!;
    [Dependency] protected readonly ITimerProvider TimerProvider = null!;
    [Dependency] protected readonly TimeProvider Clock = null!;
    [Dependency] protected readonly ILogger Logger = null!;
    [Dependency] protected readonly IMessageProcessor MessageProcessor = null!;

    /// <summary>
    /// Each sender counts its own ids, so the key includes the actor: message 0 from actor 2 and
    /// message 0 from actor 3 are different messages.
    /// </summary>
    private readonly HashSet<MessageUniqueId> _ReceivedMessages = [];
    private readonly List<PersistentMessageData<TMessage, TMessageParameters>> _SentMessages = [];
    private readonly ReactiveProperty<bool> _BadConnection = new(false);
    private object? _CurrentTimer;
    private int _LastAllocatedId;

    /// <summary>True while a message has been sent four times without an answer.</summary>
    public IReadonlyReactiveProperty<bool> BadConnection => _BadConnection;

    public int ResendIntervalMs { get; set; } = 1500;

    /// <summary>Beyond this many unanswered messages to one receiver, further ones are sent only once.</summary>
    protected virtual int MaxPendingPerTarget => int.MaxValue;

    /// <param name="targetIds">The actors who must acknowledge a persistent message; other messages need no list.</param>
    public void SendMessage(TMessage message, TMessageParameters parameters, IReadOnlyList<int>? targetIds)
    {
        if (message is not IPersistentMessage persistent)
        {
            // Ordinary messages get no id and no entry here; whether they are reliable is left to
            // the caller's parameters.
            NetworkMessageSender.Send(message, parameters, forceDisableReliable: false);
            return;
        }

        ArgumentNullException.ThrowIfNull(targetIds);
        // All receivers share one id. Sent to actors 2 and 3, message 7 makes two entries, and an
        // answer from actor 2 removes only its own.
        int id = persistent.Id = _LastAllocatedId++;

        // Stored before it is sent: in-process, the acknowledgement may arrive during the send.
        foreach (int targetId in targetIds)
        {
            // A receiver at the limit gets no entry, but the message still goes out to it below.
            if (_SentMessages.Count(pending => pending.TargetId == targetId) < MaxPendingPerTarget)
                _SentMessages.Add(new(message, parameters, id, targetId) { LastTryTimestamp = Clock.GetTickCount() });
        }

        // One timer serves all entries. It takes the interval when it is created, so a changed
        // ResendIntervalMs applies from the next timer on.
        if (_SentMessages.Count > 0)
            _CurrentTimer ??= TimerProvider.CreateTimer(ResendMessages, ResendIntervalMs, 0);

        // Transport reliability is switched off because this layer does the repeating itself.
        NetworkMessageSender.Send(message, parameters, forceDisableReliable: true);
    }

    public void ProcessMessage(TMessage message, string senderId, int senderActorId)
    {
        // Acknowledgements end here. They are not acknowledged in turn, which would go on without
        // end, and they do not reach the message processor.
        if (message is DeliverySuccessfulMessage acknowledgement)
        {
            Logger.Log($"delivery successful message received for message {acknowledgement.MessageId} sender {senderActorId}");
            StopResending(acknowledgement.MessageId, senderActorId);
            return;
        }

        if (message is IPersistentMessage persistent)
        {
            // Every copy is acknowledged: a second one means that the first acknowledgement may have been lost.
            SendDeliverySuccessfulMessage(persistent.Id, senderActorId);
            Logger.Log($"send delivery successful message for message {persistent.Id} sender {senderId}");
            if (!_ReceivedMessages.Add(new MessageUniqueId(persistent.Id, senderActorId)))
                return;
        }

        // The runtime type is passed because the static type here is only the common base of the
        // messages.
        MessageProcessor.ProcessMessage(message.GetType(), message, new MessageHeader(senderId, senderActorId));
    }

    public void Dispose() => TimerProvider.StopTimer(ref _CurrentTimer);

    protected abstract void SendDeliverySuccessfulMessage(int messageId, int senderActorId);

    private void ResendMessages()
    {
        Logger.Log($"resend messages {_SentMessages.ToStringInternal(false)}");
        int now = Clock.GetTickCount();
        // Loops over a copy, since an in-process acknowledgement can remove entries from the list
        // during the send.
        foreach (var pending in _SentMessages.ToArray())
        {
            if (now.HasReached(pending.LastTryTimestamp))
            {
                NetworkMessageSender.Send(pending.Message, pending.Parameters, forceDisableReliable: true);
                pending.LastTryTimestamp = now;
            }

            if (IsOverdue(pending))
                Logger.LogWarning($"{pending.Message.GetType().Name} with id {pending.Id} message resent {pending.SendAmountTimes} times");
        }

        _BadConnection.Value = _SentMessages.Exists(IsOverdue);
    }

    private void StopResending(int messageId, int targetId)
    {
        _SentMessages.RemoveAll(pending => pending.Id == messageId && pending.TargetId == targetId);
        // Checked again at once, so the flag clears with the answer to the last overdue message
        // and does not wait for the next timer run.
        _BadConnection.Value = _SentMessages.Exists(IsOverdue);
        if (_SentMessages.Count == 0)
            TimerProvider.StopTimer(ref _CurrentTimer);
    }

    private static bool IsOverdue(PersistentMessageData<TMessage, TMessageParameters> pending) =>
        pending.SendAmountTimes >= SendsOfABadConnection;
}
