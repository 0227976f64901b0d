/*
 * Writes each value as one line of name, number and time, or queues it when no connection is
 * usable. Connecting happens on a pool thread without the lock, so senders keep queueing
 * meanwhile. No timer retries: the next SendStat starts an attempt once the delay has passed, and
 * the first send on a live connection empties the queue before its own line. The lock guards the
 * queue and the connection fields.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Text;
using log4net;

namespace ServerShared;

/// <summary>Sends statistics as plain lines over TCP, from any thread, and buffers the newest while the collector is down.</summary>
public sealed class GraphiteClient : StatsClient, IDisposable
{
    private const int MaxWaitingLines = 50_000;

    private static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(10);
    private static readonly ILog Log = LogManager.GetLogger(typeof(GraphiteClient));

    private readonly string _host;
    private readonly int _port;
    private readonly LimitedQueue<string> _messageQueue = new(MaxWaitingLines);
    private readonly Lock _sync = new();
    private TcpClient? _client;
    private bool _connecting;
    private bool _disposed;
    private DateTimeOffset _retryTime = DateTimeOffset.MinValue;

    public GraphiteClient(string host, int port, TimeProvider time) : base(time)
    {
        _host = host;
        _port = port;
        lock (_sync)
            ValidateConnection();
    }

    public override void SendStat(string counter, object value, long timestamp)
    {
        // Widening keeps large floats out of exponent form: 10000000000f is written as
        // 10000000000, not 1E+10.
        object number = value is float single ? (double)single : value;
        string line = string.Create(CultureInfo.InvariantCulture, $"{counter} {number} {timestamp}");
        lock (_sync)
        {
            if (_disposed)
                Log.Warn($"Can't send stat {line}. Client disposed");
            else if (ValidateConnection() is not { } client || !TrySend(client, line))
                _messageQueue.Enqueue(line);
        }
    }

    public void Dispose()
    {
        lock (_sync)
        {
            _disposed = true;
            _client?.Dispose();
        }
    }

    /// <summary>The connection, if it can be used now; otherwise a new attempt starts when one is due.</summary>
    private TcpClient? ValidateConnection()
    {
        // Tested first, so that a client still connecting on the pool thread is neither used nor
        // replaced here.
        if (_connecting)
            return null;

        if (_client is { Connected: true })
            return _client;

        if (Time.GetUtcNow() < _retryTime)
            return null;

        _connecting = true;
        // Counted from the start of the attempt: one that fails after 4 seconds leaves 6 to wait.
        _retryTime = Time.GetUtcNow() + RetryDelay;
        _client?.Dispose();
        _client = new TcpClient();
        ThreadPool.QueueUserWorkItem(Connect, _client, preferLocal: false);
        return null;
    }

    private void Connect(TcpClient client)
    {
        try
        {
            client.Connect(_host, _port);
        }
        catch (Exception exception)
        {
            Log.Warn($"{_host}:{_port} connection error: {exception}");
        }

        // Cleared after a failure too; otherwise ValidateConnection would return null for good.
        lock (_sync)
            _connecting = false;
    }

    private bool TrySend(TcpClient client, string line)
    {
        try
        {
            var stream = client.GetStream();
            // A line is removed only after its write succeeds, so a failure leaves it at the head
            // for the next connection and keeps the order.
            for (; _messageQueue.TryPeek(out string? waiting); _messageQueue.Dequeue())
                Write(stream, waiting);

            Write(stream, line);
            return true;
        }
        catch (Exception exception) when (exception is IOException or InvalidOperationException)
        {
            Log.Warn($"Can't send stat. Error: {exception}");
            return false;
        }
    }

    private static void Write(Stream stream, string line) => stream.Write(Encoding.UTF8.GetBytes(line + '\n'));
}
