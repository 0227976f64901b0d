/*
 * Watches the workshop and flags slots that are empty, finished or able to repeat their last
 * recipe. Service events and signals all lead to UpdateSlots, which works out a state for each
 * slot and hands it to that slot's provider. The provider reacts only to a change of state, so
 * these frequent updates do not bring back a badge that the player has dismissed.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Purchasing;
using static Brakmoor.Client.Ui.Menu.WorkshopProductionNotificatioProvider;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Keeps a provider for each slot of the workshop, once that is unlocked.</summary>
public sealed class WorkshopSlotNotificationProviderConstructor : NotificationProvidersConstructor
{
    [Dependency] private readonly WorkshopService _WorkshopService = null!;
    [Dependency] private readonly PurchaseService _ItemService = null!;

    private readonly Dictionary<string, WorkshopProductionNotificatioProvider> _Providers = [];

    public override void Initialize()
    {
        _WorkshopService.OnWorkshopUnlocked += UpdateSlots;
        _WorkshopService.OnSlotOpenOrClose += OnSlotChanged;
        _WorkshopService.OnSlotStateChanged += OnSlotChanged;
        On<ProductionCompletedSignal>(_ => UpdateSlots());
        On<ItemAddedSignal>(_ => UpdateSlots());
        On<ItemRemovedSignal>(_ => UpdateSlots());
        On<WorkshopPanelOpenedSignal>(_ => DismissAll());
        On<WorkshopSlotClickedSignal>(signal => _Providers.GetValueOrDefault(signal.SlotId)?.Dismiss());
        UpdateSlots();
    }

    public override void DeInitialize()
    {
        // The base call releases the signals; the service's own events have to be detached one by
        // one.
        base.DeInitialize();
        _WorkshopService.OnWorkshopUnlocked -= UpdateSlots;
        _WorkshopService.OnSlotOpenOrClose -= OnSlotChanged;
        _WorkshopService.OnSlotStateChanged -= OnSlotChanged;
    }

    /// <summary>
    /// The id is not needed, since UpdateSlots goes through all slots and unchanged ones ignore the
    /// call.
    /// </summary>
    private void OnSlotChanged(string slotId) => UpdateSlots();

    private void DismissAll()
    {
        foreach (var provider in _Providers.Values)
            provider.Dismiss();
    }

    private void UpdateSlots()
    {
        if (!_WorkshopService.IsWorkshopUnlocked)
            return;

        foreach (var slot in _WorkshopService.AllSlots)
        {
            if (!_Providers.TryGetValue(slot.Id, out var provider))
            {
                provider = new WorkshopProductionNotificatioProvider(slot.Id);
                _Providers.Add(slot.Id, provider);
                _BadgeNotificationsService.RegisterDynamicProvider(provider);
            }

            // A locked slot has a provider too, held at Calm until the slot opens.
            provider.RaiseFlag(slot.IsUnlocked ? StateOf(slot.Id) : SlotState.Calm);
        }
    }

    /// <summary>
    /// The order of the cases matters, as the first match wins. An empty slot is caught before
    /// readiness is looked at, a running production is calm, and a finished one waits for
    /// collection. What remains has been collected, and is flagged if its recipe can be paid for
    /// again.
    /// </summary>
    private SlotState StateOf(string slotId) => _WorkshopService.GetConstructionData(slotId) switch
    {
        { RecipeId: "" } => SlotState.SlotEmpty,
        { IsReady: false } => SlotState.Calm,
        { IsCollected: false } => SlotState.Completed,
        var idle => IsAffordable(idle.RecipeId) ? SlotState.Repeatable : SlotState.Calm,
    };

    private bool IsAffordable(string recipeId) => _ItemService.CheckCurrencies(_WorkshopService.ProductionInfo(recipeId).Cost);
}

/// <summary>Shows that a bench wants attention. Once dismissed, it returns only when the bench is in another state.</summary>
public sealed class WorkshopProductionNotificatioProvider(string slotId) : DynamicNotificationProvider(BadgePaths.WorkshopSlot(slotId))
{
    private SlotState _FlagRaiseReason;

    /// <summary>
    /// Calm must stay 0, the default of _FlagRaiseReason, so that a new provider starts out calm.
    /// </summary>
    public enum SlotState { Calm = 0, SlotEmpty = 1, Completed = 2, Repeatable = 3 }

    public void RaiseFlag(SlotState reason)
    {
        // Dismiss leaves the reason in place. After Completed is shown and dismissed, another
        // Completed stops here, while a move to Repeatable shows the badge again.
        if (reason == _FlagRaiseReason)
            return;

        _FlagRaiseReason = reason;
        Show(reason != SlotState.Calm);
    }
}
