/*
 * Takes paid orders from the store service and decides by their journal record whether to grant,
 * confirm or leave them. A grant is written to the journal and tracked before its command runs.
 * The tracker's events then move the record to Sent and on to Acked or Failed, and Acked confirms
 * the order to the store. The store's own confirmation finally removes the record.
 * StartProcessingOrders must run first, since it creates the journal and the tracker.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Common.Core.Features.Inapps;
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Common.Core.Features.Purchasing;

// Grants each paid order exactly once, wherever the game is closed, and confirms it to the store only when the grant is safe.
// An order that cannot be granted stays unconfirmed, so that the store refunds it.
public sealed partial class PurchaseService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly CommandProcessor _CommandProcessor = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly Dictionary<string, OfferDef> _OfferDefs = null!;
    [Dependency] private readonly InappsPurchaseModule _InappsPurchaseModule = null!;
    [Dependency] private readonly HolidayInappPointsModule _HolidayInappPointsModule = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;

    /// <summary>
    /// Holds the order objects by transaction id, because the tracker's events carry only the id
    /// while ConfirmOrder needs the order.
    /// </summary>
    private readonly Dictionary<string, InappOrder> _UnconfirmedOrders = [];

    // The transactions that were granted in this run.
    private readonly HashSet<string> _SessionInappOrders = [];

    // The grants of this run do not count towards those of earlier runs, which the store may deliver in any order.
    private int _savedPurchaseCount;

    private InappPurchaseJournal _InappJournal = null!;
    private InappServerAckTracker _InappAckTracker = null!;

    /// <summary>Raised after each successful grant of an order.</summary>
    public event Action<PurchaseInfo>? OnIAPSuccess;

    private void StartProcessingOrders()
    {
        // Must be read before the order handler is set, as a grant raises IAPCount.
        _savedPurchaseCount = _InappsPurchaseModule.IAPCount;
        _InappJournal = new InappPurchaseJournal(_World.Preferences, _TimeProvider);
        _InappAckTracker = new InappServerAckTracker(_CommandProcessor, _RequestQueue, _Config);
        _InappAckTracker.Sent += OnInappOrderSent;
        _InappAckTracker.Acked += OnInappOrderAcked;
        _InappAckTracker.Failed += OnInappOrderFailed;
        _InappAckTracker.Start();
        _InappService.OrderConfirmed += OnInappOrderConfirmed;
        _InappService.UnconfirmedOrdersFetched += OnUnconfirmedInappOrdersFetched;
        // Set last, so that the first order finds the journal, the tracker and the saved count
        // ready.
        _InappService.SetOrderHandler(ProcessInappOrder);
    }

    private void StopProcessingOrders()
    {
        _InappService.SetOrderHandler(null);
        _InappService.OrderConfirmed -= OnInappOrderConfirmed;
        _InappService.UnconfirmedOrdersFetched -= OnUnconfirmedInappOrdersFetched;
        _InappAckTracker.Stop();
    }

    private void ProcessInappOrder(InappOrder order)
    {
        // Stored ahead of the early returns, so a repeated delivery replaces the object that is
        // later confirmed.
        _UnconfirmedOrders[order.TransactionId] = order;
        // The tracker is already following this order or its grant has failed; going on could
        // grant it twice.
        if (_SessionInappOrders.Contains(order.TransactionId))
            return;

        // Nothing is written to the journal here, so the next start judges the order by whatever
        // record it had before.
        if (!_CommandProcessor.AcceptsCommands)
        {
            EngineLog.Warning($"{Describe(order)} waits for the next start, because no command can run any more");
            if (order.IsCurrentPurchase)
                ProcessPurchaseFailed(InappErrorCode.Deferred);
            return;
        }

        // The cases are tried from the top. The final states must come before the count check,
        // because later purchases can lift the count past that of a rejected order, which would
        // then be confirmed without its goods.
        switch (_InappJournal.GetOrder(order.TransactionId))
        {
            case null:
                GrantInappOrder(order, firstGrant: true);
                break;
            case { State: InappOrderState.Acked }:
                // The grant was safe in an earlier run and only the store's confirmation is
                // outstanding, so nothing is granted.
                _InappService.ConfirmOrder(order);
                break;
            case { State: InappOrderState.Rejected or InappOrderState.Failed } record:
                EngineLog.Warning($"{Describe(order)} was not granted ({record.State}), leaving it to be refunded");
                break;
            // An order granted at a count of 7 is recorded with 8. If this run started with 8 or
            // more, the saved state contains the grant and the order only needs closing. If it
            // started with 7, the grant was lost and the default case repeats it.
            case var record when _savedPurchaseCount >= record.IapCountAfterGrant:
                OnInappOrderAcked(order.TransactionId);
                break;
            default:
                EngineLog.Warning($"{Describe(order)} didn't reach the server, granting it again");
                GrantInappOrder(order, firstGrant: false);
                break;
        }
    }

    private void GrantInappOrder(InappOrder order, bool firstGrant)
    {
        var intent = _InappJournal.GetIntent(order.ProductId) ?? CreateFallbackIntent(order.ProductId);
        // This return comes before the order is marked or recorded, so a later delivery is
        // examined afresh.
        if (intent == null || !_productRows.Contains(GoodsOf(intent)))
        {
            EngineLog.Error($"Nothing to grant for in-app order {order.ProductId} {order.TransactionId}, leaving it to be refunded");
            return;
        }

        bool isOfferWithdrawn = intent.OfferId != null && !_OfferDefs.ContainsKey(intent.OfferId);
        // The offer's command needs a definition that is gone, so its goods are granted as a plain
        // product. An intent for store product A with offer product B becomes one for B without an
        // offer. The intent in the journal stays as it was.
        if (isOfferWithdrawn)
            intent = intent with { ProductId = GoodsOf(intent), OfferId = null, OfferProductId = null };

        // Marked before the command runs, so that a failed grant is not tried again in this run
        // either.
        _SessionInappOrders.Add(order.TransactionId);
        EngineLog.Info($"Process successful purchase: {order.ProductId} {order.LocalizedPriceString} {order.IsoCurrencyCode}");
        // The record and the tracking both precede the command. If the game dies in between, the
        // expected count shows at the next start that the grant is missing, and a sync that
        // finishes during the command already finds the order tracked.
        _InappJournal.SetOrderState(order.TransactionId, order.ProductId, InappOrderState.Granted, _InappsPurchaseModule.IAPCount + 1);
        _InappAckTracker.Track(order.TransactionId);
        if (SendGrantCommand(order, intent, out var transactionData))
        {
            AnnounceGrant(order, intent, transactionData, firstGrant);
            return;
        }

        EngineLog.Error($"{Describe(order)} was not granted, leaving it to be refunded");
        // Without this, the next sync would overwrite Rejected with Sent and could go on to
        // confirm an order that brought nothing.
        _InappAckTracker.Untrack(order.TransactionId);
        CloseOrder(order.TransactionId, InappOrderState.Rejected);
        // A late order has no player waiting for its result, so its failure is only logged.
        if (!order.IsCurrentPurchase)
            return;

        _SignalBus.FireSignal(new PaymentFailedSignal(order.ProductId, intent.OfferId, intent.CartType, null, null));
        ProcessPurchaseFailed(InappErrorCode.CriticalFailure);
    }

    /// <summary>
    /// Serves an order whose intent is missing, by granting the paid product itself. Returns null
    /// if that product is not among those sold for real money.
    /// </summary>
    private InappPurchaseIntent? CreateFallbackIntent(string productId)
    {
        if (GetInapps(row => row.ProductId == productId).Count == 0)
            return null;

        byte[] transactionData = RecordSerializer.Serialize(TagItems(productId, Source.InAppShop, null));
        return new InappPurchaseIntent(productId, null, null, null, CartType.None, transactionData);
    }

    private bool SendGrantCommand(InappOrder order, InappPurchaseIntent intent, out TransactionDataContainer? transactionData)
    {
        transactionData = null;
        // Lets the catch block tell a failed command from a listener that threw after the grant: 7
        // before and 8 after means that the goods arrived, unless the processor is blocked until a
        // restart.
        int countBefore = _InappsPurchaseModule.IAPCount;
        try
        {
            transactionData = RecordSerializer.Deserialize<TransactionDataContainer>(intent.SerializedTransactionData);
            if (!order.IsCurrentPurchase || ShowsHolidayPoints(intent))
                ShowGoodsInWindow(intent, transactionData);

            // A lambda can't capture an out parameter, hence the local copy.
            var data = transactionData;
            return _ItemsService.ShowTogether(() => intent.OfferId is { } offerId
                ? SharedLogicCommand.OfferModule.PurchaseOffer(offerId, data)
                : SharedLogicCommand.InappsPurchaseModule.PurchaseProduct(intent.ProductId, data));
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);

            // The command's listeners run inside the call. If one of them threw, the goods are there all the same.
            return _InappsPurchaseModule.IAPCount > countBefore && !_CommandProcessor.BlockedUntilGameRestart;
        }
    }

    // The player does not expect a late order, and a toast would not say what it brought. Offers always show their goods.
    private void ShowGoodsInWindow(InappPurchaseIntent intent, TransactionDataContainer? transactionData)
    {
        // A plain product marks its contents and itself, an offer only its goods.
        var itemIds = intent.OfferId == null ? GetProductContents(intent.ProductId).Select(item => item.ItemId) : [];
        foreach (string id in itemIds.Append(GoodsOf(intent)))
            transactionData.Add(id, new ShowReceivedItemData(true));
    }

    // The points are shown in a window, which would seem to be all that was bought. The pass has a window of its own.
    private bool ShowsHolidayPoints(InappPurchaseIntent intent) =>
        !ProductHasType(intent.ProductId, ItemType.BattlePass)
        && _HolidayInappPointsModule.GetProductPointsCount(intent.ProductId, _SharedTimeService.UtcNow) > 0;

    private void AnnounceGrant(InappOrder order, InappPurchaseIntent intent, TransactionDataContainer? transactionData, bool firstGrant)
    {
        // A repeated grant skips this signal, which an earlier run may have fired for the same
        // payment. The signal names the product the store charged for, which differs from the
        // intent's product once a withdrawn offer was replaced.
        if (firstGrant)
        {
            _SignalBus.FireSignal(new PaymentSucceededSignal(
                order.ProductId, intent.OfferId, intent.CartType, order.LocalizedPrice, order.IsoCurrencyCode, order.TransactionId));
        }

        _SignalBus.FireSignal(new ProductPurchasedSignal(GoodsOf(intent), 1, transactionData));
        _SignalBus.FireSignal(new InappProductPurchasedSignal(intent.ProductId, intent.AnalyticsId, 1));
        OnIAPSuccess?.Invoke(new PurchaseInfo(
            intent.OfferId ?? intent.ProductId, intent.OfferId == null ? intent.ProductId : intent.AnalyticsId, intent.CartType,
            transactionData, order.LocalizedPriceString, order.IsoCurrencyCode, order.LocalizedPrice));
        if (order.PendingOrder.IsTest)
            _SignalBus.FireSignal(new TestPurchaseCompleteSignal());
    }

    /// <summary>
    /// The nulls keep the product id and the count that were recorded at the grant.
    /// </summary>
    private void OnInappOrderSent(string transactionId) => _InappJournal.SetOrderState(transactionId, null, InappOrderState.Sent);

    /// <summary>
    /// Also called directly for a grant found in the saved state. Acked is saved before the store
    /// is asked, so if the game closes in between, the next delivery only confirms.
    /// </summary>
    private void OnInappOrderAcked(string transactionId)
    {
        CloseOrder(transactionId, InappOrderState.Acked);
        if (_UnconfirmedOrders.TryGetValue(transactionId, out var order))
            _InappService.ConfirmOrder(order);
    }

    /// <summary>
    /// The order is not confirmed. A new delivery stops at the session check in this run and at the
    /// Failed record in a later one.
    /// </summary>
    private void OnInappOrderFailed(string transactionId)
    {
        CloseOrder(transactionId, InappOrderState.Failed);
        if (_UnconfirmedOrders.TryGetValue(transactionId, out var order))
            _SignalBus.FireSignal(new PaymentRejectedSignal(order.ProductId));
    }

    /// <summary>
    /// Until now the record kept a later run from granting the order again.
    /// </summary>
    private void OnInappOrderConfirmed(string transactionId)
    {
        _UnconfirmedOrders.Remove(transactionId);
        _InappJournal.RemoveOrders(record => record.TransactionId == transactionId);
    }

    /// <summary>
    /// Drops records of orders that the store no longer lists, except this run's. With A, B and C
    /// on record, only A listed and C granted in this run, B goes.
    /// </summary>
    private void OnUnconfirmedInappOrdersFetched(IReadOnlySet<string> ids) =>
        _InappJournal.RemoveOrders(record => !ids.Contains(record.TransactionId) && !_SessionInappOrders.Contains(record.TransactionId));

    // The intent is kept until this point, because a grant that is lost in a crash needs it again.
    private void CloseOrder(string transactionId, InappOrderState finalState)
    {
        _InappJournal.SetOrderState(transactionId, null, finalState);
        if (_InappJournal.GetOrder(transactionId)?.ProductId is not { } productId)
            return;

        // Intents are kept per product, so a newer purchase of the same product may rely on this
        // one. Any purchase in progress, or another order of the product in Granted or Sent, keeps
        // it. This order no longer counts, as its final state is set above.
        bool mayServeNewerPurchase = _InappService.PurchaseInProgress
            || _InappJournal.Orders.Any(other => other.ProductId == productId && other.State < InappOrderState.Acked);
        if (!mayServeNewerPurchase)
            _InappJournal.RemoveIntent(productId);
    }

    /// <summary>
    /// For an offer the goods are those of the offer's product, not of the store product that was
    /// paid for.
    /// </summary>
    private static string GoodsOf(InappPurchaseIntent intent) => intent.OfferProductId ?? intent.ProductId;

    private static string Describe(InappOrder order) => $"In-app order {order.ProductId} {order.TransactionId}";
}
