/*
 * Opens a TCP connection without blocking the constructor, then hands the client to the base
 * class, whose reader thread serves it. Failed attempts are logged and repeated until one
 * succeeds, the count runs out or disposal cancels them.
 */
using System.Net.Sockets;
using System.Threading.Tasks;

namespace MorvelLib.MatchmakerShared;

/// <summary>Connects in the background, alternating between IPv4 and IPv6. If all attempts fail, it never becomes writable.</summary>
public sealed class AsyncTcpMatchmakerClient : MatchmakerMessageProcessor
{
    private const int Retries = 5;

    private static readonly TimeSpan RetryDelay = TimeSpan.FromMilliseconds(100);

    private readonly CancellationTokenSource _connecting = new();

    public AsyncTcpMatchmakerClient(string host, int port) => _ = Connect(host, port, _connecting.Token);

    /// <summary>Also cancels a pending attempt.</summary>
    public override void Dispose()
    {
        _connecting.Cancel();
        base.Dispose();
    }

    private async ValueTask Connect(string host, int port, CancellationToken cancellation)
    {
        // The timer also ticks during an attempt, so one that fails after more than 100 ms is
        // followed by the next at once.
        using var pause = new PeriodicTimer(RetryDelay);
        // Counts from 5 down to 0, so six attempts at most: IPv4 at 5, IPv6 at 4, and so on.
        for (int retriesLeft = Retries; retriesLeft >= 0 && !cancellation.IsCancellationRequested; retriesLeft--)
        {
            TcpClient? client = null;
            try
            {
                client = new TcpClient(int.IsOddInteger(retriesLeft) ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6);
                await client.ConnectAsync(host, port, cancellation).ConfigureAwait(false);
                AddSource(client);
                return;
            }
            catch (Exception exception)
            {
                client?.Dispose();
                if (retriesLeft > 0 && exception is not OperationCanceledException)
                    Log.Warn($"{retriesLeft}: Connect error {exception.Message}");
            }

            // Waits without the token, so cancellation does not throw here; the loop condition
            // ends the method after this tick.
            await pause.WaitForNextTickAsync(CancellationToken.None).ConfigureAwait(false);
        }
    }
}
