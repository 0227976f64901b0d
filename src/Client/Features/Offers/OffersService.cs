/*
 * Stands between OfferModule, which holds the slots and offer states, and the rest of the client.
 * Queries read the module's state, changes go out as SharedLogicCommand calls, and the module's
 * events come back to the handlers below, which turn them into signals. A new offer is also passed
 * to the pop-up logic, which shares the queries, the clock and the signal bus with this code. Load
 * and Unload must stay in step, so each module event subscribed in one is unsubscribed in the
 * other.
 */
using Brakmoor.Client.Backend;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Reports the player's personal offers, sends their commands and announces their changes.</summary>
public sealed partial class OffersService : ILoadableService, IUnloadableService
{
    private const int _RefreshRateInSeconds = 60;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly Dictionary<string, OfferDef> _OfferDefsDict = null!;
    [Dependency] private readonly Dictionary<string, OfferSlotDef> _OfferSlotDefsDict = null!;
    [Dependency] private readonly Dictionary<string, ShardDef> _ShardDefsDict = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly OfferModule _OfferModule = null!;

    private DateTime _LastRefreshUTCTime;

    /// <summary>
    /// A new list is built on each read, so adding or removing entries does not change the module's
    /// slots.
    /// </summary>
    public List<OfferSlotState> OffersSlots => [.. _OfferModule.OffersSlotsCopy];

    /// <summary>The offers in the slots, including those that are cooling down.</summary>
    public List<OfferState> CurrentOffers =>
    [
        .. _OfferModule.OffersSlotsCopy
            .Where(slot => _OfferDefsDict.ContainsKey(slot.OfferId ?? "")).Select(slot => GetOfferState(slot.OfferId!)),
    ];

    /// <summary>
    /// Applies the lifetime check on top of CurrentOffers, so an offer whose time has run out is
    /// missing here even while its slot still holds it.
    /// </summary>
    public List<OfferState> CurrentActiveOffers => CurrentOffers.FindAll(offer => GetOfferActive(offer.Id));

    /// <summary>The active featured offer with the highest priority, or null.</summary>
    public OfferState? FeaturedOffer =>
        CurrentActiveOffers.Where(offer => GetOfferDef(offer.Id).Featured).MaxBy(offer => GetOfferDef(offer.Id).Priority);

    /// <summary>
    /// Used for the intervals between refreshes and pop-ups. Offer lifetimes are measured against
    /// the shared time instead.
    /// </summary>
    private DateTime DeviceTime => _TimeProvider.GetUtcNow().UtcDateTime;

    /// <summary>
    /// The handlers are passed as methods, not lambdas, because Unload has to hand over equal
    /// delegates to remove them.
    /// </summary>
    public void Load()
    {
        _OfferModule.ProductPurchaseResult.Subscribe(OnPurchaseResult);
        _OfferModule.OfferDeactivated.Subscribe(OnOfferDeactivated);
        _OfferModule.OfferRemoved.Subscribe(OnOfferRemoved);
        _OfferModule.OfferAdded.Subscribe(OnOfferAdded);
        LoadPopups();
    }

    public void Unload()
    {
        _OfferModule.ProductPurchaseResult.Unsubscribe(OnPurchaseResult);
        _OfferModule.OfferDeactivated.Unsubscribe(OnOfferDeactivated);
        _OfferModule.OfferRemoved.Unsubscribe(OnOfferRemoved);
        _OfferModule.OfferAdded.Unsubscribe(OnOfferAdded);
        // Otherwise a delayed pop-up could still try to open its window after unloading.
        _TimerProvider.StopTimer(ref _triggeredPopupTimer);
        _SignalBus.UnSubscribeFromAll(this);
    }

    /// <summary>
    /// Throws for an id without a definition. CurrentOffers leaves out slots with such an id, or
    /// with none, so its results can be looked up here.
    /// </summary>
    public OfferDef GetOfferDef(string offerId) => _OfferDefsDict[offerId];

    /// <summary>
    /// A missing state is reported as an exception here, so callers need no null check.
    /// </summary>
    public OfferState GetOfferState(string offerId) =>
        _OfferModule.GetOfferStateCopy(offerId) ?? throw new ArgumentException("The offer id is empty.", nameof(offerId));

    // The module only knows the time of the last command, which may be long ago.
    public bool GetOfferActive(string offerId) =>
        _OfferModule.GetOfferActive(offerId)
        && GetOfferState(offerId).LastOfferStartTime + GetOfferDef(offerId).LifetimeParsed >= _SharedTimeService.UtcNow;

    public void OfferLifetimeTimerExpired(string offerId) => SharedLogicCommand.OfferModule.OfferLifetimeTimerExpired(offerId);

    public void OfferCooldownTimerExpired(string offerId) => SharedLogicCommand.OfferModule.OfferCooldownTimerExpired(offerId);

    /// <summary>Ends old offers and fills the free slots, at most once a minute.</summary>
    public void RefreshOffers()
    {
        // The first call passes, as the field starts at the earliest possible date. Later calls
        // need more than 60 seconds since the last refresh; exactly 60 still returns.
        if (_LastRefreshUTCTime.AddSeconds(_RefreshRateInSeconds) >= DeviceTime)
            return;

        // Set before the command, so a listener that asks for a refresh while the command runs is
        // turned away by the check above.
        _LastRefreshUTCTime = DeviceTime;
        SharedLogicCommand.OfferModule.RefreshOffers();
    }

    public void AddOfferTrigger(OfferTrigger trigger) => SharedLogicCommand.OfferModule.AddTrigger(trigger);

    /// <summary>Withdraws every offer that contains an item of a type.</summary>
    public void PurgeOffersOfItemType(ItemType itemType) =>
        Purge(CurrentOffers.FindAll(offer => _PurchaseService.ProductHasType(GetOfferDef(offer.Id).ProductId, itemType)));

    /// <summary>Withdraws the offers of a vehicle and of its shards: the player owns it now.</summary>
    public void PurgeOffersOfVehicle(string vehicleId)
    {
        // Looks at active offers only, whereas PurgeOffersOfItemType also withdraws those that are
        // cooling down.
        Purge(CurrentActiveOffers.FindAll(offer => _PurchaseService.GetProductContents(GetOfferDef(offer.Id).ProductId).Any(Brings)));

        // Matches the vehicle itself or a shard that assembles into it. An item without a shard
        // definition gives null, which does not equal the vehicle's id.
        bool Brings(InventoryItemData item) =>
            item.ItemId == vehicleId || _ShardDefsDict.GetValueOrDefault(item.ItemId)?.AssembledItemId == vehicleId;
    }

    private void Purge(List<OfferState> offers)
    {
        foreach (var offer in offers)
        {
            // A listener of an earlier purge may have refreshed the slots, and the command throws for an offer in no slot.
            if (_OfferModule.OffersSlotsCopy.Any(slot => slot.OfferId == offer.Id))
                SharedLogicCommand.OfferModule.PurgeOffer(offer.Id);
        }
    }

    private void OnOfferAdded(string offerId, string slotId)
    {
        // The slot must have a definition: the lookup throws for an unknown slot id, and then
        // neither the signal nor the pop-up follows.
        _SignalBus.FireSignal(new OfferAddedSignal(GetOfferState(offerId), _OfferSlotDefsDict[slotId].Group));
        TryShowNewTriggeredOffer(offerId);
    }

    private void OnOfferRemoved(string offerId) => _SignalBus.FireSignal(new OfferRemovedSignal(offerId));

    private void OnOfferDeactivated(string offerId) =>
        _SignalBus.FireSignal(new OfferDeactivatedSignal(offerId, GetOfferState(offerId).LastCooldownStartTime));

    private void OnPurchaseResult(PurchaseResult result)
    {
        // Fired for failed purchases too, with Success telling them apart; the reward window
        // follows only a success. The result's ItemId is an offer id here, and the offer's
        // definition leads to the product whose contents are shown.
        _SignalBus.FireSignal(new OfferPurchasedSignal(result.ItemId, result.Success));
        if (!result.Success)
            return;

        var contents = _PurchaseService.GetProductContents(GetOfferDef(result.ItemId).ProductId);
        _ItemsService.ShowRewardWindow(contents, "Offers/RewardWindow/Title");
    }
}
