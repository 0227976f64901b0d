using System.Net;
using System.Threading.Channels;
using Brakmoor.Services.Hosting;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Services.Matchmaker;

/// <summary>One connection to the matchmaker. Sending only queues, so a client that does not read holds nobody up.</summary>
/// <param name="connectedAt">A timestamp of the services' clock.</param>
internal sealed class Searcher(IPAddress address, long connectedAt)
{
    private readonly Channel<MatchmakerMessage> _outbox = Channel.CreateUnbounded<MatchmakerMessage>();
    private volatile bool _isClosing;

    public IPAddress Network { get; } = ClientLog.NetworkOf(address);

    public long ConnectedAt => connectedAt;

    /// <summary>Null until a valid request has been registered.</summary>
    public QVMatchmakerRequest? Request { get; set; }

    public PendingMatch? Match { get; set; }

    /// <summary>The search has ended. What is still queued is sent before the connection closes.</summary>
    public bool IsClosing => _isClosing;

    /// <summary>Ends when the connection is to be closed.</summary>
    public IAsyncEnumerable<MatchmakerMessage> Outbox => _outbox.Reader.ReadAllAsync();

    public void Send(MatchmakerMessage message) => _outbox.Writer.TryWrite(message);

    /// <summary>Closes the connection after the queued messages.</summary>
    public void Close()
    {
        _isClosing = true;
        _outbox.Writer.TryComplete();
    }
}
