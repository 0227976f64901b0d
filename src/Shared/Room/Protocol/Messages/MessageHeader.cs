namespace GameServerProtocol;

/// <summary>Who sent a message, as the host vouches for it. The room is actor 0 with an empty user id.</summary>
public readonly record struct MessageHeader(string UserId, int ActorNr)
{
    public override string ToString() => $"ActorNr:{ActorNr} UserId:{UserId}";
}
