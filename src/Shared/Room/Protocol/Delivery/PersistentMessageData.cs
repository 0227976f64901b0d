namespace GameServerProtocol;

/// <summary>A persistent message that one receiver has yet to acknowledge.</summary>
public sealed class PersistentMessageData<TMessage, TMessageParameters>(
    TMessage message, TMessageParameters parameters, int id, int targetId)
    where TMessage : class
{
    public TMessage Message => message;

    public TMessageParameters Parameters => parameters;

    public int Id => id;

    public int TargetId => targetId;

    public int SendAmountTimes { get; private set; }

    /// <summary>Setting it counts one more send.</summary>
    public int LastTryTimestamp
    {
        get;
        set
        {
            field = value;
            SendAmountTimes++;
        }
    }

    public override string ToString() => $"{Message.GetType().Name} id {Id}, target id {TargetId}, send amount times {SendAmountTimes}";
}
