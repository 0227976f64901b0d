/*
 * Opens an IPv4 connection first and turns to IPv6 only after a socket or not-supported error. If
 * the second attempt fails too, its exception leaves the constructor. AddSource is reached only
 * with a connected client.
 */
using System.Net.Sockets;

namespace MorvelLib.MatchmakerShared;

/// <summary>Connects in its constructor, over IPv4 or else IPv6. It blocks, so the game does not use it.</summary>
public sealed class TcpMatchmakerClient : MatchmakerMessageProcessor
{
    public TcpMatchmakerClient(string host, int port) =>
        AddSource(TryConnect(AddressFamily.InterNetwork, host, port) ?? Connect(AddressFamily.InterNetworkV6, host, port));

    private static TcpClient? TryConnect(AddressFamily family, string host, int port)
    {
        try
        {
            return Connect(family, host, port);
        }
        catch (Exception exception) when (exception is SocketException or NotSupportedException)
        {
            return null;
        }
    }

    private static TcpClient Connect(AddressFamily family, string host, int port)
    {
        var client = new TcpClient(family);
        try
        {
            client.Connect(host, port);
            return client;
        }
        catch
        {
            // No caller ever receives a client that failed to connect, so it must be disposed
            // here.
            client.Dispose();
            throw;
        }
    }
}
