using System.Net;
using System.Net.Sockets;
using Brakmoor.Shared.Backend;

namespace Brakmoor.Testing;

/// <summary>Sits in front of plain HTTP services on loopback, and can cut a connection after they have processed its request.</summary>
public sealed class LossyProxy : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly int _serverPort;
    private int _callCount, _lostCount;

    public LossyProxy(ServerAddress server)
    {
        _serverPort = new Uri(server.Root).Port;
        _listener.Start();
        _ = Accept();
    }

    public ServerAddress Address => new($"http://{_listener.LocalEndpoint}");

    /// <summary>Gets the running number of a call to the API, and decides whether its response is lost.</summary>
    public Func<int, bool> LosesResponse { get; set; } = _ => false;

    public int LostCount => _lostCount;

    public void Dispose() => _listener.Dispose();

    private static async System.Threading.Tasks.Task Forward(Socket from, Socket to, Func<byte[], bool> mayPass)
    {
        byte[] buffer = new byte[1 << 16];
        for (int length; (length = await from.ReceiveAsync(buffer)) > 0 && mayPass(buffer);)
            await to.SendAsync(buffer.AsMemory(0, length));
    }

    private async System.Threading.Tasks.Task Accept()
    {
        while (true)
            _ = Serve(await _listener.AcceptSocketAsync().ConfigureAwait(false));
    }

    private async System.Threading.Tasks.Task Serve(Socket accepted)
    {
        using var client = accepted;
        using var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.NoDelay = true;
        await server.ConnectAsync(IPAddress.Loopback, _serverPort).ConfigureAwait(false);

        bool isDoomed = false;
        var requests = Forward(client, server, bytes =>
        {
            if (bytes.AsSpan().StartsWith("POST /api/"u8))
                isDoomed = LosesResponse(Interlocked.Increment(ref _callCount));

            return true;
        });
        await System.Threading.Tasks.Task.WhenAny(requests, Forward(server, client, _ => !isDoomed));
        if (isDoomed)
            Interlocked.Increment(ref _lostCount);
    }
}
