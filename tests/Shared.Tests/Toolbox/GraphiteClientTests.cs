/*
 * Runs a GraphiteClient against a TCP listener on the loopback address and reads back what
 * arrives, to show that a line sent before the connection was accepted is kept and comes first.
 */
using System.Net;
using System.Net.Sockets;
using ServerShared;

namespace Brakmoor.Shared.Tests.Toolbox;

public sealed class GraphiteClientTests
{
    [Fact]
    public void Lines_reach_the_collector_oldest_first_once_it_is_connected()
    {
        // Port 0 lets the system pick a free port, which the client is then given.
        using var collector = new TcpListener(IPAddress.Loopback, 0);
        collector.Start();
        using var client = new GraphiteClient("127.0.0.1", ((IPEndPoint)collector.LocalEndpoint).Port, TimeProvider.System);
        client.SendStat("room.load", 0.5f, 42);
        using var connection = collector.AcceptTcpClient();

        // Queued lines are sent with the first one that follows after the client has seen the connection.
        Assert.True(SpinWait.SpinUntil(SendUntilSomethingArrives, TimeSpan.FromSeconds(30)));

        using var reader = new StreamReader(connection.GetStream());
        Assert.Equal("room.load 0.5 42", reader.ReadLine());
        Assert.Equal("room.players 12 43", reader.ReadLine());

        bool SendUntilSomethingArrives()
        {
            // Each try repeats the same line, so the second line read is the same after any number
            // of tries.
            client.SendStat("room.players", 12, 43);
            return connection.Available > 0;
        }
    }
}
