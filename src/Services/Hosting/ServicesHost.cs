using Brakmoor.Services.Backend;
using Brakmoor.Services.Http;

namespace Brakmoor.Services.Hosting;

/// <summary>Runs all services, inside a game or alone. Disposing it stops them in the reverse order of their start.</summary>
public sealed class ServicesHost : IDisposable
{
    private readonly Stack<IDisposable> _running = [];

    private ServicesHost(ServicesOptions options)
    {
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            Backend = Own(new BackendService(options));
            Battles = Own(new BattleServices(options, Backend.Definitions));

            var routes = new HttpRoutes(new PublicFiles(options.PublicFolder));
            routes.MapPost("/api/", Backend.Call);
            routes.MapPost("/ticket", call => Backend.CallAsPlayer(call, id => RecordSerializer.Serialize(Battles.IssueTicket(id))));
            routes.MapPost("/log/", new LogServer(options.DataFolder, Backend.IsKnownKey).Write);
            Address = Own(new HttpDoor(options, routes)).Address;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>What a game needs to reach these services.</summary>
    public ServerAddress Address { get; }

    public BackendService Backend { get; }

    public BattleServices Battles { get; }

    /// <summary>Returns once the services accept requests. If one cannot start, stops the others and throws.</summary>
    public static ServicesHost Start(ServicesOptions options) => new(options);

    public void Dispose()
    {
        while (_running.TryPop(out var service))
            service.Dispose();
    }

    private T Own<T>(T service) where T : IDisposable
    {
        _running.Push(service);
        return service;
    }
}
