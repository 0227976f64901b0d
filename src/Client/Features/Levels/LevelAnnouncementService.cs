using Brakmoor.Client.Backend;

namespace Brakmoor.Client.Features;

/// <summary>Fires a signal for each new level while the menu is loaded, including levels reached in battle.</summary>
public sealed class LevelAnnouncementService : ILoadableService, IUnloadableService, IScheduledEventHandler<PlayerLevelChangedSignal>
{
    [Dependency] private readonly SheduledEventService _SheduledEventService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void Load() => _SheduledEventService.RegisterHandler(this);

    public void Unload() => _SheduledEventService.UnregisterHandler(this);

    public void HandleEvents(IEnumerable<PlayerLevelChangedSignal> data)
    {
        foreach (var levelChange in data)
            _SignalBus.FireSignal(levelChange);
    }
}
