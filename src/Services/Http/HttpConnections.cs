using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Brakmoor.Services.Http;

/// <summary>The connections of the HTTP server. Beyond the limit, a new one replaces the one that has sent no request for longest.</summary>
internal sealed class HttpConnections(int maxCount) : IConnectionListenerFactory
{
    /// <summary>What a connection may send ahead of its reader.</summary>
    private const int MaxUnreadBytes = 64 * 1024;

    private readonly SocketTransportFactory _sockets =
        new(Options.Create(new SocketTransportOptions { MaxReadBufferSize = MaxUnreadBytes }), NullLoggerFactory.Instance);

    private readonly Lock _lock = new();
    private readonly LinkedList<ConnectionContext> _byLastRequest = [];
    private readonly Dictionary<string, LinkedListNode<ConnectionContext>> _byId = [];

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Listener(this, await _sockets.BindAsync(endpoint, cancellationToken));

    public void NoteRequest(string connectionId)
    {
        lock (_lock)
        {
            if (!_byId.TryGetValue(connectionId, out var connection))
                return;

            _byLastRequest.Remove(connection);
            _byLastRequest.AddLast(connection);
        }
    }

    private void Add(ConnectionContext connection)
    {
        ConnectionContext? replaced = null;
        lock (_lock)
        {
            _byId.Add(connection.ConnectionId, _byLastRequest.AddLast(connection));
            if (_byId.Count > maxCount)
                replaced = _byLastRequest.First!.Value;
        }

        connection.ConnectionClosed.Register(() => Remove(connection));
        if (replaced == null)
            return;

        Remove(replaced);
        replaced.Abort();
    }

    private void Remove(ConnectionContext connection)
    {
        lock (_lock)
        {
            if (_byId.Remove(connection.ConnectionId, out var node))
                _byLastRequest.Remove(node);
        }
    }

    private sealed class Listener(HttpConnections owner, IConnectionListener sockets) : IConnectionListener
    {
        public EndPoint EndPoint => sockets.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken = default)
        {
            var connection = await sockets.AcceptAsync(cancellationToken);
            if (connection != null)
                owner.Add(connection);

            return connection;
        }

        public ValueTask UnbindAsync(CancellationToken cancellationToken = default) => sockets.UnbindAsync(cancellationToken);

        public ValueTask DisposeAsync() => sockets.DisposeAsync();
    }
}
