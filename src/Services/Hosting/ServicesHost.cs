using Brakmoor.Services.Backend;
using Brakmoor.Services.Http;
using Brakmoor.Shared.Core;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Services.Hosting;

/// <summary>Runs all services, inside a game or alone. Disposing it stops them in the reverse order of their start.</summary>
public sealed class ServicesHost : IDisposable
{
    private readonly Stack<IDisposable> _running = [];

    private ServicesHost(ServicesOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        if (Own(new DataFolderLock(options.DataFolder)).IsTaken)
            throw new IOException($"A running game or other services already use the folder {options.DataFolder}.");

        // The game's start waits for this constructor, so the web server is built while the tables are read.
        var routes = new HttpRoutes(new PublicFiles(options.PublicFolder));
        var buildingServer = BackgroundTask.Run(() => new HttpServer(options, routes));
        try
        {
            Backend = Own(new BackendService(options));
            Battles = Own(new BattleServices(options, Backend.Definitions));

            var log = new LogServer(options.DataFolder, Backend.IsKnownKey);
            routes.IsKnownKey = Backend.IsKnownKey;
            routes.MapPost("/api/", Backend.Call);
            routes.MapPost("/ticket", call => Backend.CallAsPlayer(call, id => RecordSerializer.Serialize(Battles.IssueTicket(id))));
            routes.MapPost("/log/", call => Task.FromResult(log.Write(call)));
            Addresses = Own(buildingServer.GetAwaiter().GetResult()).Open();
        }
        catch
        {
            // A server that was never opened holds no port, but it may still be writing its certificate.
            BackgroundTask.WaitAny(buildingServer);
            Dispose();
            throw;
        }
    }

    /// <summary>What a game needs to reach these services, for each network that they listen on.</summary>
    public IReadOnlyList<ServerAddress> Addresses { get; }

    public ServerAddress Address => Addresses[0];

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
