/*
 * Turns menu signals into short toasts. Load subscribes the listeners with this service as their
 * owner, and Unload drops them together. Signals with a fixed message go through ToastOn, while
 * those that need a decision have a handler; both end in Toast, which localizes a key, and then in
 * Enqueue, which also takes finished descriptors from EnqueueNotificationSignal. Enqueue is where
 * SilentMode is checked and where the toast is handed to the manager last announced by signal;
 * without a live manager the toast is logged as an error and lost.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Client.Features;

/// <summary>Shows toasts for menu events. Fire <see cref="EnqueueNotificationSignal"/> to request any other toast.</summary>
public sealed class NotificationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly ChestsService _ChestsService = null!;

    /// <summary>
    /// Replaced when a new manager is announced but not cleared when one goes away, so Enqueue must
    /// test it with IfAlive before use.
    /// </summary>
    private MenuNotificationsManager? _CurrentManager;

    /// <summary>While true, toasts are dropped.</summary>
    public bool SilentMode { get; set; }

    public void Load()
    {
        _SignalBus.Subscribe<NotificationsManagerCreatedSignal>(signal => _CurrentManager = signal.MenuNotificationsManager, this);
        _SignalBus.Subscribe<EnqueueNotificationSignal>(signal => Enqueue(signal.Descriptor), this);
        _SignalBus.Subscribe<ProductPurchasedSignal>(OnProductPurchased, this);
        _SignalBus.Subscribe<ItemUpgradedSignal>(OnItemUpgraded, this);
        _SignalBus.Subscribe<PromocodeFailedSignal>(OnPromocodeFailed, this);
        ToastOn<WeaponEquippedSignal>("Notification/EquipSuccessful");
        ToastOn<OnSuspensionEquippedSignal>("Notification/EquipSuccessful");
        ToastOn<OnAbilityEquippedSignal>("Notification/EquipSuccessful");
        ToastOn<VehicleAddedToDeckSignal>("Notification/VehicleAdded");
        ToastOn<VehicleRemovedFromDeckSignal>("Notification/VehicleRemoved");
        ToastOn<SuspensionUnequippedSignal>("Notification/SuspensionUnequipped");
        ToastOn<WeaponUnequippedSignal>("Notification/WeaponUnequipped");
        ToastOn<AbilityUnequippedSignal>("Notification/AbilityUnequipped");
        ToastOn<PromocodeActivatedSignal>("Notification/PromocodeActivated");
        ToastOn<UserNameChangedSignal>("Notification/UsernameChanged");
        ToastOn<NoAvailableOffersSignal>("Notification/NoAvailableOffers", MenuNotificationIconType.Fail);
        ToastOn<CopyToClipboardCompletedSignal>("Notification/CopyToClipboardCompleted");
        ToastOn<ItemSoldSignal>("Notification/ItemSold");
        ToastOn<ItemDisassemledSignal>("Notification/ItemDisassembled");
        ToastOn<BattlePassRewardClaimedSignal>("Notification/BattlePassRewardClaimed");
        ToastOn<PerkAttachedSignal>("Notification/PerkAttached");
    }

    /// <summary>
    /// Reaches the lambdas as well, because every subscription above, including those made in
    /// ToastOn, passes this as its owner.
    /// </summary>
    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>Runs a command whose side effects, such as parts leaving a scrapped vehicle, should raise no toasts.</summary>
    public bool RunSilently(Func<bool> command)
    {
        // Keeping the earlier value lets calls nest: an inner call that finds true puts back true,
        // so the outer command stays silent to its end.
        bool wasSilent = SilentMode;
        SilentMode = true;
        try
        {
            return command();
        }
        finally
        {
            // Runs also when the command throws; otherwise toasts would stay off afterwards.
            SilentMode = wasSilent;
        }
    }

    /// <summary>
    /// The key is localized each time the signal arrives, not when the subscription is made.
    /// </summary>
    private void ToastOn<TSignal>(string key, MenuNotificationIconType icon = MenuNotificationIconType.Success) =>
        _SignalBus.Subscribe<TSignal>(_ => Toast(key, icon), this);

    private void OnPromocodeFailed(PromocodeFailedSignal signal)
    {
        // A failure without a reason gets the text for an unreachable server. Codes other than
        // ALREADY share the general text, so a new code needs no case here.
        string key = signal.Reason switch
        {
            null => "ServerUnreachable",
            PromoCodeResponseCode.ALREADY => "Notification/PromocodeUsed",
            _ => "Notification/PromocodeFailed",
        };
        Toast(key, MenuNotificationIconType.Fail);
    }

    private void OnProductPurchased(ProductPurchasedSignal signal)
    {
        // Missing data counts as "not shown in a window", so the toast appears unless the product
        // is a chest.
        bool isShownInWindow = signal.TransactionData.GetSafe<ShowReceivedItemData>(signal.ProductId)?.ShowReceivedItems ?? false;
        if (!isShownInWindow && !_ChestsService.Chests.ContainsKey(signal.ProductId))
            Toast("Notification/ProductPurchased");
    }

    private void OnItemUpgraded(ItemUpgradedSignal signal)
    {
        // A failure for any other reason than the reached maximum raises no toast here.
        if (signal.Result.Success)
            Toast("Notification/UpgradeSuccessful");
        else if (signal.Result.ErrorId == UpgradeResult.ErrorType.MaxLvlAndTierReached)
            Toast("Notification/MaxUpgradeReached");
    }

    private void Toast(string key, MenuNotificationIconType icon = MenuNotificationIconType.Success) =>
        Enqueue(new MenuNotificationDescriptor(_Localization.Get(key), icon));

    private void Enqueue(MenuNotificationDescriptor descriptor)
    {
        // Dropped, not queued: the end of silent mode brings nothing back.
        if (SilentMode)
            return;

        if (_CurrentManager.IfAlive() is { } manager)
            manager.EnqueueNotification(descriptor);
        else
            EngineLog.Error("can't enqueue notification, manager not exists");
    }
}
