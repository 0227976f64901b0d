namespace GameServerProtocol;

/// <summary>Names one delivery of a persistent message: its id and the actor who sent it.</summary>
public readonly record struct MessageUniqueId(int MessageId, int SenderId)
{
    public override string ToString() => $"MessageId {MessageId} SenderId {SenderId}";
}
