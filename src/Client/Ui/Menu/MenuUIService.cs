using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Owns signal subscriptions that should last exactly as long as the menu scene.</summary>
public sealed class MenuUIService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    public void Load() => _SignalBus.Subscribe<ProductPurchasedSignal>(_ => _AudioService.PlaySound2D("Purchase", forceSingle: true), this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);
}
