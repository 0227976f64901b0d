using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using log4net;
using ServerShared;

namespace MorvelLib.MatchmakerShared;

/// <summary>
/// Reads and writes messages as frames: a little-endian 32-bit length, then that many bytes of JSON.
/// One thread reads at a time; any thread may write or dispose.
/// </summary>
public sealed class MatchmakerMessageStream(Stream stream) : IDisposable
{
    public const int MaxFrameBytes = 1_000_000;

    private const int HeaderBytes = sizeof(int);

    private static readonly ILog Log = LogManager.GetLogger(typeof(MatchmakerMessageStream));
    private static readonly BufferManager<byte> Buffers = new(MaxFrameBytes);

    private readonly SemaphoreSlim _writeLock = new(1);
    private readonly byte[] _header = new byte[HeaderBytes];
    private readonly TcpClient? _client;
    private readonly EndPoint? _remote;

    public MatchmakerMessageStream(TcpClient client) : this(client.GetStream())
    {
        _client = client;
        _remote = client.Client.RemoteEndPoint;
    }

    /// <summary>How long a read waits without receiving anything before it gives up.</summary>
    public TimeSpan InactivityTimeout { get; set; } = TimeSpan.FromSeconds(300);

    /// <summary>A longer frame is rejected before any buffer is taken for it.</summary>
    public int MaxPayloadBytes { get; init; } = MaxFrameBytes;

    /// <inheritdoc cref="ReadAsync"/>
    public MatchmakerMessage? Read() => ReadAsync().AsTask().GetAwaiter().GetResult();

    /// <summary>Returns the next message, or null when the connection has ended or gone idle.</summary>
    /// <exception cref="InvalidDataException">The frame has an invalid length or cannot be decoded.</exception>
    public async ValueTask<MatchmakerMessage?> ReadAsync()
    {
        if (!await ReadBytes(_header).ConfigureAwait(false))
            return null;

        int length = BinaryPrimitives.ReadInt32LittleEndian(_header);
        if (length < 1 || length > MaxPayloadBytes)
            throw new InvalidDataException($"A frame of {length} bytes is not allowed.");

        using var payload = Buffers.AllocBufferGuard(length);
        bool isComplete = await ReadBytes(payload.Obj.AsMemory(0, length)).ConfigureAwait(false);
        return isComplete ? MatchmakerMessage.Deserialize<MatchmakerMessage>(payload.Obj, length) : null;
    }

    /// <inheritdoc cref="WriteAsync"/>
    public void Write(MatchmakerMessage message) => WriteAsync(message).AsTask().GetAwaiter().GetResult();

    /// <summary>Sends one frame with a single write. If the connection has ended, the frame is lost and nothing is thrown.</summary>
    public async ValueTask WriteAsync(MatchmakerMessage message)
    {
        byte[] payload = message.Serialize();
        int length = HeaderBytes + payload.Length;
        using var frame = Buffers.AllocBufferGuard(length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.Obj, payload.Length);
        payload.CopyTo(frame.Obj, HeaderBytes);

        await _writeLock.WaitAsync().ConfigureAwait(false);
        try
        {
            using var timeout = new CancellationTokenSource(InactivityTimeout);
            await stream.WriteAsync(frame.Obj.AsMemory(0, length), timeout.Token).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException or OperationCanceledException)
        {
            LogDisconnection(exception);
        }
        finally
        {
            _writeLock.Release();
        }
    }

    public void Close()
    {
        Log.Info("Closing stream");
        Dispose();
    }

    /// <summary>Ends the connection and any waiting read. Can be called more than once.</summary>
    public void Dispose()
    {
        stream.Dispose();
        _client?.Dispose();
    }

    private async ValueTask<bool> ReadBytes(Memory<byte> missing)
    {
        using var timeout = new CancellationTokenSource();
        try
        {
            while (!missing.IsEmpty)
            {
                timeout.CancelAfter(InactivityTimeout);
                int count = await stream.ReadAsync(missing, timeout.Token).ConfigureAwait(false);
                if (count == 0)
                {
                    Log.Debug("0 bytes read. Closing stream");
                    return false;
                }

                missing = missing[count..];
            }

            return true;
        }
        catch (OperationCanceledException)
        {
            Log.Info($"{_remote} is inactive for {InactivityTimeout.TotalSeconds} secs. Connection closed.");
            return false;
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
            LogDisconnection(exception);
            return false;
        }
    }

    // A read that is interrupted by our own disposal fails with OperationAborted.
    private void LogDisconnection(Exception exception) => Log.Debug(exception.InnerException switch
    {
        SocketException { SocketErrorCode: SocketError.ConnectionReset } => $"Connection {_remote} reset by remote host",
        SocketException { SocketErrorCode: not SocketError.OperationAborted } error => $"Socket error: {error.SocketErrorCode}",
        _ => $"Connection {_remote} closed by us",
    });
}
