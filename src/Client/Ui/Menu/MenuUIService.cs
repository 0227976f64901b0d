namespace Brakmoor.Client.Ui.Menu;

/// <summary>Owns signal subscriptions that should last exactly as long as the menu scene.</summary>
public sealed class MenuUIService : IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);
}
