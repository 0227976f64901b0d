using System.Threading.Channels;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>One connection to the matchmaker. Sending only queues, so a client that does not read holds nobody up.</summary>
internal sealed class Searcher(DateTime connectedAt)
{
    private readonly Channel<MatchmakerMessage> _outbox = Channel.CreateUnbounded<MatchmakerMessage>();

    public DateTime ConnectedAt => connectedAt;

    /// <summary>Null until a valid request has been registered.</summary>
    public QVMatchmakerRequest? Request { get; set; }

    public PendingMatch? Match { get; set; }

    /// <summary>Ends when the connection is to be closed.</summary>
    public IAsyncEnumerable<MatchmakerMessage> Outbox => _outbox.Reader.ReadAllAsync();

    public void Send(MatchmakerMessage message) => _outbox.Writer.TryWrite(message);

    /// <summary>Closes the connection after the queued messages.</summary>
    public void Close() => _outbox.Writer.TryComplete();
}
