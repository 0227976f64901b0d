using System.Net.Sockets;
using log4net;
using ServerShared;

namespace MorvelLib.MatchmakerShared;

/// <summary>Runs one reader thread per connection, and passes each message to the handlers of its exact kind. Thread-safe.</summary>
public class MatchmakerMessageProcessor : IDisposable
{
    protected static readonly ILog Log = LogManager.GetLogger(typeof(MatchmakerMessageProcessor));

    private readonly Lock _lock = new();
    private readonly List<Handler> _handlers = [];
    private readonly Dictionary<long, (MatchmakerMessageStream Stream, Thread Reader)> _sources = [];
    private bool _isDisposed;

    public MatchmakerMessageProcessor()
    {
    }

    public MatchmakerMessageProcessor(MatchmakerMessageStream stream) => AddSource(stream);

    /// <summary>Raised on the thread pool with the id of a stream that has ended.</summary>
    public event Action<long>? OnClose;

    public bool CanWrite => StreamIds.Length > 0;

    private long[] StreamIds
    {
        get
        {
            lock (_lock)
                return [.. _sources.Keys];
        }
    }

    /// <summary>Starts reading a stream. After disposal the stream is closed instead.</summary>
    public void AddSource(MatchmakerMessageStream stream)
    {
        var context = new MatchmakerMessageStreamContext(stream);
        var reader = new Thread(() => ReadAll(context)) { Name = nameof(MatchmakerMessageProcessor), IsBackground = true };
        lock (_lock)
        {
            if (_isDisposed)
            {
                stream.Dispose();
                return;
            }

            _sources.Add(context.Id, (stream, reader));
            reader.Start();
        }
    }

    /// <summary>Adds a handler until the returned guard is disposed.</summary>
    /// <param name="callback">Gets the message and its stream's id on the reader thread, and returns a reply or null.</param>
    public IObjectScopeGuard RegisterCallback<T>(Func<T, long, MatchmakerMessage?> callback) where T : MatchmakerMessage
    {
        var handler = new Handler(typeof(T), (message, senderId) => callback((T)message, senderId));
        lock (_lock)
            _handlers.Add(handler);
        return new ObjectScopeGuard<Handler>(handler, Unregister);
    }

    /// <summary>Sends to the only stream. Returns 1, or 0 if there is not exactly one.</summary>
    public int SendMessage(MatchmakerMessage message) => StreamIds is [var only] ? SendMessage(message, only) : 0;

    public int SendMessage(MatchmakerMessage message, IEnumerable<long> streamIds) => streamIds.Sum(id => SendMessage(message, id));

    /// <summary>Returns 1, or 0 if the stream is unknown. A failed write is not reported.</summary>
    public int SendMessage(MatchmakerMessage message, long streamId)
    {
        if (FindStream(streamId) is not { } stream)
            return 0;

        stream.Write(message);
        return 1;
    }

    public void Close(long streamId) => FindStream(streamId)?.Close();

    /// <summary>Closes all streams and waits for their readers.</summary>
    public virtual void Dispose()
    {
        (MatchmakerMessageStream Stream, Thread Reader)[] sources;
        lock (_lock)
        {
            _isDisposed = true;
            sources = [.. _sources.Values];
            _sources.Clear();
        }

        foreach (var (stream, reader) in sources)
        {
            stream.Close();
            if (reader != Thread.CurrentThread)
                reader.Join();
        }
    }

    protected void AddSource(TcpClient client)
    {
        client.NoDelay = true;
        client.Client.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        AddSource(new MatchmakerMessageStream(client));
    }

    private void Unregister(Handler handler)
    {
        lock (_lock)
            _handlers.Remove(handler);
    }

    private MatchmakerMessageStream? FindStream(long id)
    {
        lock (_lock)
            return _sources.GetValueOrDefault(id).Stream;
    }

    private void ReadAll(MatchmakerMessageStreamContext context)
    {
        Log.Debug($"Stream {context.Id} registered");
        try
        {
            while (context.Stream.Read() is { } message)
                FireCallbacks(message, context.Id).ForEach(context.Stream.Write);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }

        Log.Debug($"Stream {context.Id} closed");
        context.Stream.Dispose();
        lock (_lock)
            _sources.Remove(context.Id);
        ThreadPool.QueueUserWorkItem(_ => OnClose?.Invoke(context.Id));
    }

    /// <summary>Returns the handlers' replies. Throws if there is no handler, or if one has failed and none has replied.</summary>
    private List<MatchmakerMessage> FireCallbacks(MatchmakerMessage message, long senderId)
    {
        List<Handler> handlers;
        lock (_lock)
            handlers = _handlers.FindAll(handler => handler.Kind == message.GetType());
        if (handlers.Count == 0)
            throw new NotSupportedException($"Message type '{message.GetType().FullName}' not supported");

        List<MatchmakerMessage> replies = [];
        bool hasFailed = false;
        foreach (var handler in handlers)
        {
            try
            {
                if (handler.Callback(message, senderId) is { } reply)
                    replies.Add(reply);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
                hasFailed = true;
            }
        }

        if (hasFailed && replies.Count == 0)
            throw new InvalidOperationException("There was an error while processing message");
        return replies;
    }

    private sealed record Handler(Type Kind, Func<MatchmakerMessage, long, MatchmakerMessage?> Callback);
}
