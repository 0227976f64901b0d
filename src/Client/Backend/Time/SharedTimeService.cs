using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Backend;

/// <summary>Provides the time that features are scheduled by.</summary>
public sealed class SharedTimeService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SharedTime _SharedTime = null!;

    public DateTime UtcNow => _SharedTime.Now;

    public void Load()
    {
        _SharedTime.OnTimeSync += OnSync;
        _SharedTime.OnTimeDesync += OnDesync;
    }

    public void Unload()
    {
        _SharedTime.OnTimeSync -= OnSync;
        _SharedTime.OnTimeDesync -= OnDesync;
    }

    private static void OnSync() => EngineLog.Info("on sync");

    private static void OnDesync() => EngineLog.Info("on desync");
}
