namespace GameServerProtocol;

/// <summary>How the room sends a message; without receivers it goes to everybody.</summary>
public readonly record struct ServerMessageParameters(List<int>? Receivers, bool Reliable, byte ChannelId);

/// <summary>How a client sends a message to its room.</summary>
public readonly record struct ClientMessageParameters(bool Reliable);
