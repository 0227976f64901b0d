using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Brakmoor.Services.Hosting;
using MorvelLib.MatchmakerShared;

namespace Brakmoor.Services.Matchmaker;

/// <summary>The matchmaker's TCP port: carries messages between the clients and the <see cref="MatchQueue"/>.</summary>
internal sealed class MatchmakerServer : IDisposable
{
    private const int UpdateIntervalMs = 100;

    /// <summary>Those that were kicked to make room may still be closing.</summary>
    private const int MaxClosingConnections = 16;

    private static readonly TimeSpan ShutdownTimeout = TimeSpan.FromSeconds(1);

    /// <summary>Longer than any search, and also the time for a client to read what it is sent.</summary>
    private static readonly TimeSpan InactivityTimeout = TimeSpan.FromSeconds(60);

    private readonly MatchQueue _queue;
    private readonly ClientLog _log;
    private readonly TcpListener _listener;
    private readonly Timer _updates;
    private readonly CancellationTokenSource _stopping = new();
    private readonly SemaphoreSlim _freeConnections = new(ConnectionLimit.PerPort + MaxClosingConnections);
    private readonly ConcurrentDictionary<Searcher, MatchmakerMessageStream> _streams = [];

    // Counts the open connections, plus one for the listener.
    private readonly CountdownEvent _running = new(1);

    public MatchmakerServer(IPAddress address, int port, MatchQueue queue, ClientLog log)
    {
        _queue = queue;
        _log = log;
        _listener = new TcpListener(address, port);
        if (address.Equals(IPAddress.IPv6Any))
            _listener.Server.DualMode = true;
        try
        {
            _listener.Start();
        }
        catch (SocketException exception)
        {
            throw new IOException($"TCP port {port} cannot be opened on {address} ({exception.Message}).", exception);
        }

        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _updates = new Timer(_ => Update(), null, UpdateIntervalMs, UpdateIntervalMs);
        _ = AcceptAll();
    }

    public int Port { get; }

    public void Dispose()
    {
        _updates.Dispose();
        _stopping.Cancel();
        _listener.Dispose();
        _queue.KickAll();
        _running.Wait(ShutdownTimeout);
    }

    private static async Task WriteAll(Searcher searcher, MatchmakerMessageStream stream)
    {
        using (stream)
        {
            await foreach (var message in searcher.Outbox)
                await stream.WriteAsync(message);
        }
    }

    private void Update()
    {
        try
        {
            _queue.Update();
        }
        catch (Exception exception)
        {
            _log.For(null, exception.Message)?.LogError($"The matchmaker has failed: {exception}");
        }
    }

    private async Task AcceptAll()
    {
        while (!_stopping.IsCancellationRequested)
        {
            try
            {
                var client = await _listener.AcceptTcpClientAsync(_stopping.Token);
                _running.AddCount();
                _ = Serve(client);
                if (_freeConnections.CurrentCount == 0)
                    DisconnectClosing();
                await _freeConnections.WaitAsync(_stopping.Token);
            }
            catch (Exception exception) when (exception is SocketException or OperationCanceledException or InvalidOperationException)
            {
                // The process may be out of sockets for a while.
                await Task.Delay(UpdateIntervalMs, _stopping.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }

        _running.Signal();
    }

    /// <summary>Frees the connections of clients who do not read what they were told at the end of their search.</summary>
    private void DisconnectClosing()
    {
        foreach (var (searcher, stream) in _streams)
        {
            if (searcher.IsClosing)
                stream.Dispose();
        }
    }

    private async Task Serve(TcpClient client)
    {
        Searcher? searcher = null;
        try
        {
            client.NoDelay = true;
            var stream = new MatchmakerMessageStream(client)
            {
                MaxPayloadBytes = MatchQueue.MaxRequestBytes,
                InactivityTimeout = InactivityTimeout,
            };
            searcher = _queue.Connect(((IPEndPoint)client.Client.RemoteEndPoint!).Address);
            _streams[searcher] = stream;
            await Task.WhenAll(WriteAll(searcher, stream), ReadAll(searcher, stream));
        }
        catch (Exception exception) when (exception is SocketException or InvalidOperationException)
        {
            // The client has reset the connection before it could be set up.
        }
        finally
        {
            if (searcher != null)
                _streams.TryRemove(searcher, out _);
            client.Dispose();
            _freeConnections.Release();
            _running.Signal();
        }
    }

    private async Task ReadAll(Searcher searcher, MatchmakerMessageStream stream)
    {
        try
        {
            while (await stream.ReadAsync() is { } message)
                _queue.Receive(searcher, message);
            _queue.Remove(searcher);
        }
        catch (InvalidDataException)
        {
            _queue.Kick(searcher, KickReason.Rebellion);
        }
        catch (Exception exception)
        {
            _log.For(searcher.Network, exception.Message)?.LogError($"A search has failed: {exception}");
            _queue.Kick(searcher, KickReason.Unknown);
        }
    }
}
