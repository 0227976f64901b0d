namespace GameServerProtocol;

/// <summary>A message's sender, as verified by the host. The room is actor 0 with an empty user id.</summary>
public readonly record struct MessageHeader(string UserId, int ActorNr)
{
    public override string ToString() => $"ActorNr:{ActorNr} UserId:{UserId}";
}
