using GameServerProtocol;

namespace Brakmoor.Client.Tests;

/// <summary>A fake room connection that records the messages sent to it.</summary>
public sealed class RecordingSender : IMessageSender
{
    public List<GameMessage> Sent { get; } = [];

    public void SendMessage<T>(T message, bool reliable) where T : GameMessage => Sent.Add(message);
}
