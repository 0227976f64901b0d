using System.Net;
using System.Net.Sockets;
using System.Text;
using Brakmoor.Client.Backend;
using Brakmoor.Shared.Backend;
using MorvelLib.ClientConfig;

namespace Brakmoor.Client.Tests.Backend;

public sealed class ConfigTests : GameTest
{
    [Theory]
    [InlineData(200, """{ "CommandsBatchSize": 5, "Unknown": 1 }""", 5)]
    [InlineData(404, """{ "CommandsBatchSize": 5 }""", 1)]
    [InlineData(200, """{ "CommandsBatchSize": 5, "DynamicURL": null }""", 1)]
    [InlineData(200, "<html>", 1)]
    public void Only_a_sound_override_file_changes_the_configuration_and_only_what_it_names(int status, string body, int batchSize)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var config = new Config { ConfigOverrideBaseURL = $"http://{server.LocalEndpoint}/config", LogServer = "shipped" };
        var launch = new LaunchOptions { Server = new ServerAddress($"http://{server.LocalEndpoint}") };
        using var services = ServicesConnection.Open(launch, World, Time);
        var task = new LoadBackendConfigTask(isSkipped: false);
        bool isComplete = false;
        task.OnComplete += _ => isComplete = true;
        Container.RegisterInstance(config).RegisterInstance(services).BuildUp(task);

        task.Run();
        using var connection = server.AcceptSocket();
        connection.Receive(new byte[4096]);
        connection.Send(Encoding.UTF8.GetBytes($"HTTP/1.1 {status} Said\r\nContent-Length: {body.Length}\r\n\r\n{body}"));
        Assert.True(SpinWait.SpinUntil(() => !services.IsBusy, TimeSpan.FromSeconds(30)));
        Step(2);

        Assert.Equal((true, batchSize, "shipped"), (isComplete, config.CommandsBatchSize, config.LogServer));
    }
}
