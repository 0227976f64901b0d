using GameServerProtocol;

namespace Brakmoor.Client.Tests;

/// <summary>Stands where the room would, and keeps what it is told.</summary>
public sealed class RecordingSender : IMessageSender
{
    public List<GameMessage> Sent { get; } = [];

    public void SendMessage<T>(T message, bool reliable) where T : GameMessage => Sent.Add(message);
}
