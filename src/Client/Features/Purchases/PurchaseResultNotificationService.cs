/*
 * Answers each ProductPurchaseFailed signal with a failure notice, whose text is looked up under
 * the signal's error id plus "/Title", and then opens the in-app purchases window. It listens from
 * Load until Unload, which drops the subscriptions held under this object.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace Common.Core.Features.Purchasing;

/// <summary>Tells the player why a purchase for game currency was refused, and opens the store.</summary>
public sealed class PurchaseResultNotificationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    public void Load() => _SignalBus.Subscribe<ProductPurchaseFailed>(OnPurchaseFailed, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnPurchaseFailed(ProductPurchaseFailed signal)
    {
        _SignalBus.NotifyFailure(_Localization.Get($"{signal.ErrorId}/Title"));
        _UIWindowsService.OpenInAppPurchasesWindow();
    }
}
