using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

namespace Brakmoor.Client.Features;

/// <summary>Keeps the battle tickets up to date, refills them, and refunds an admission if its battle does not start.</summary>
public sealed class TicketsService : ILoadableService, IUnloadableService
{
    /// <summary>An update that changes nothing, as while commands are blocked, must not be repeated in every frame.</summary>
    private static readonly TimeSpan MinUpdateInterval = TimeSpan.FromSeconds(1);

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly AdsService _AdsService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly TicketModule _TicketModule = null!;

    // The tick of the shared clock at which the next update is due.
    private long _LastUpdateTick;
    private DateTime _updatedAt;

    /// <summary>The time that one ticket takes to regenerate.</summary>
    public long TicksToGain => TicketModule.TicksToGain.Ticks;

    public void Load()
    {
        _TicketModule.TicketsUpdated.Subscribe(OnTicketsUpdated);
        _EngineEventProvider.OnUpdate += RunUpdates;
        UpdateTicketData();
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(_ => ConfirmRefunds(), this);
        _SignalBus.Subscribe<PerkAttachedSignal>(_ => OnTicketsUpdated(), this);   // a perk can raise the maximum
    }

    public void Unload()
    {
        _TicketModule.TicketsUpdated.Unsubscribe(OnTicketsUpdated);
        _EngineEventProvider.OnUpdate -= RunUpdates;
        _SignalBus.UnSubscribeFromAll(this);
    }

    public int GetMaxTicketsAmount() => _TicketModule.GetMaxTicketAmount();

    public int GetTicketCount(string ticketId) => GetTicketCountSummary(ticketId).Current;

    public (int Current, int Max) GetTicketCountSummary(string ticketId) => UpdatedModule().GetTicketAmountSummary();

    /// <summary>Negative if gifts have raised the count above the maximum.</summary>
    public int GetMissingTicketAmount(string ticketId) => UpdatedModule().GetMissingTicketAmount();

    public (bool IsFull, long NextUptick) GetUptickInfo(string ticketId) => UpdatedModule().GetUptick();

    public (bool CanWatch, long ResetTick) GetAdBuySummary(string ticketId) => UpdatedModule().GetAdBuySummary();

    public bool CanAfford(string productId)
    {
        RunUpdates();
        return _PurchaseService.CheckCurrencies(_PurchaseService.GetProductPrice(productId));
    }

    /// <summary>Returns the tick at which enough tickets will have regenerated for a product, or 0 if none are missing.</summary>
    public long GetLongestRefillTime(string productId)
    {
        long nextUptick = UpdatedModule().GetUptick().NextUptick;
        long missing = _PurchaseService.GetProductPrice(productId)
            .Select(line => line.Count - _PurchaseService.GetItemCount(line.ItemId)).DefaultIfEmpty().Max();
        return missing > 0 ? nextUptick + (missing - 1) * TicksToGain : 0;
    }

    public List<InventoryItemData> GetFillUpPrice(string ticketId) =>
        _PurchaseService.GetProductPrice(TicketModule.FillupProductId, Math.Max(0, GetMissingTicketAmount(ticketId)));

    /// <summary>Offers to buy the missing tickets, if there are any.</summary>
    public void FillUp(string ticketId)
    {
        if (GetMissingTicketAmount(ticketId) is not (> 0 and var missing))
            return;

        var transactionData = new TransactionDataContainer().Add(TicketModule.FillupProductId, new ShowReceivedItemData(true));
        _PurchaseService.StartPurchasing(TicketModule.FillupProductId, missing, transactionData);
    }

    /// <summary>Shows an advert for one ticket, unless the tickets are full or the adverts are used up.</summary>
    public void TryAdBuy(string ticketId)
    {
        if (GetAdBuySummary(ticketId).CanWatch && !GetUptickInfo(ticketId).IsFull)
            _AdsService.ShowRewardedAd(OnAdFinished, AdSource.GetTicket);
    }

    public void GetMoreTickets(string ticketId)
    {
        RunUpdates();
        var data = new SetupDataContainer().Set(new BuyTicketsWindowSetupData(ticketId));
        _UIWindowsService.ScheduleWindowOpening<BuyTicketsWindow, bool>(WindowParameters.DefaultCachedModalOnly, data);
        EstimateNextUpdate();
    }

    /// <summary>Pays a battle admission. It is refunded in the menu, unless <see cref="CancelRefunds"/> is called first.</summary>
    public bool RefundablePurchaseValidation(string productId)
    {
        // The caller offers tickets after a refusal; a refused command would open the currency store as well.
        if (!CanAfford(productId))
            return false;

        var withoutToast = new TransactionDataContainer().Add(productId, new ShowReceivedItemData(true));
        bool isPaid = _PurchaseService.PurchaseProduct(productId, 1, withoutToast);
        if (isPaid)
            SharedLogicCommand.TicketModule.ScheduleTicketRefund(productId);
        EstimateNextUpdate();
        return isPaid;
    }

    /// <summary>Keeps the admission: its battle has started.</summary>
    public void CancelRefunds() => SharedLogicCommand.TicketModule.CancelTicketRefund();

    /// <summary>Pays back the admission of a battle that never started, if there is one.</summary>
    public void ConfirmRefunds()
    {
        SharedLogicCommand.TicketModule.ExecuteTicketRefund();
        EstimateNextUpdate();
    }

    public void UpdateTicketData()
    {
        bool couldWatch = _TicketModule.GetAdBuySummary().CanWatch;
        _updatedAt = _SharedTimeService.UtcNow;
        SharedLogicCommand.TicketModule.UpdateState();
        EstimateNextUpdate();

        // The module has no event for the reset of the adverts.
        if (_TicketModule.GetAdBuySummary().CanWatch != couldWatch)
            _SignalBus.FireSignal(new TicketUpdatedSignal());
    }

    private TicketModule UpdatedModule()
    {
        RunUpdates();
        return _TicketModule;
    }

    private void RunUpdates()
    {
        var now = _SharedTimeService.UtcNow;
        if (now.Ticks >= _LastUpdateTick && (now - _updatedAt).Duration() >= MinUpdateInterval)
            UpdateTicketData();
    }

    private void EstimateNextUpdate()
    {
        var (isFull, nextUptick) = _TicketModule.GetUptick();
        var (canWatch, resetTick) = _TicketModule.GetAdBuySummary();
        _LastUpdateTick = Math.Min(isFull ? long.MaxValue : nextUptick, canWatch ? long.MaxValue : resetTick);
    }

    private void OnTicketsUpdated()
    {
        EstimateNextUpdate();
        _SignalBus.FireSignal(new TicketUpdatedSignal());
    }

    private void OnAdFinished(bool isWatched)
    {
        if (!isWatched)
            return;

        // The last missing ticket may have regenerated during the advert, and then none is granted.
        int before = _TicketModule.GetTicketAmountSummary().Count;
        SharedLogicCommand.TicketModule.AdWatched();
        if (_TicketModule.GetTicketAmountSummary().Count > before)
            _ItemsService.ShowRewardWindow([new InventoryItemData(TicketModule.FillupProductId, 1)]);
        EstimateNextUpdate();
    }
}
