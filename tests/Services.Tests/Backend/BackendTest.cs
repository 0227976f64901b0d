using Brakmoor.Testing;
using Brakmoor.Testing.Room;
using S;

namespace Brakmoor.Services.Tests.Backend;

/// <summary>A test of running services with one player who has logged in. It fails if the services log an error.</summary>
public abstract class BackendTest : IDisposable
{
    private readonly List<BackendClient> _clients = [];

    protected BackendTest()
    {
        Services = new RunningServices(Time).Start();
        Player = LogInNewPlayer();
    }

    protected ManualTime Time { get; } = new();

    protected RunningServices Services { get; }

    protected BackendClient Player { get; }

    protected virtual int ExpectedErrors => 0;

    public void Dispose()
    {
        _clients.ForEach(client => client.Dispose());
        Services.Dispose();
        Assert.True(Services.Errors.Count() <= ExpectedErrors, string.Join('\n', Services.Errors));
    }

    protected static ResponseCode Validate(BackendClient client) =>
        client.Call(BackendMethods.ValidateSession, new Request { ValidateSessionRequest = new() }).Header.ResponseCode;

    protected BackendClient NewClient()
    {
        _clients.Add(new BackendClient(Services.Address));
        return _clients[^1];
    }

    protected BackendClient LogInNewPlayer()
    {
        var client = NewClient();
        Assert.Equal(ResponseCode.OK, client.LogIn());
        return client;
    }
}
