using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Backend;

/// <summary>Provides the time that features are scheduled by.</summary>
public sealed class SharedTimeService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SharedTime _SharedTime = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public DateTime UtcNow => _SharedTime.Now;

    /// <inheritdoc cref="SharedTime.IsOutdated"/>
    public bool IsOutdated => _SharedTime.IsOutdated;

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

    private static void OnDesync() => EngineLog.Info("on desync");

    private void OnSync()
    {
        EngineLog.Info("on sync");
        _SignalBus.FireSignal(new TimeSynchronizedSignal());
    }
}
