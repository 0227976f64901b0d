/*
 * Answers price queries, starts purchases and routes the store's answers. BuyProduct records the
 * one current purchase and asks the store; the answer comes later through the IStoreListener
 * methods, which pass a paid order to the order handler or report a failure through onFail. After
 * the goods are delivered, ConfirmOrder closes the order with the store, and OrderConfirmed
 * follows. Callers use plain product ids: StoreIdOf adds the experiment's prefix on the way to the
 * store, and ProductIdOf removes it from orders on the way back.
 */
using System.Text.RegularExpressions;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using GameServerCommon.Timer;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

/// <summary>
/// The game's link to the real-money store: it knows the prices, runs one purchase at a time and passes paid orders to a handler.
/// Players in the experiment group buy the "test_" clone of a product where the store has one.
/// </summary>
public sealed partial class InappService : ILoadableService, IUnloadableService, IStoreListener
{
    private const string TestPrefix = "test_";
    private const string DefaultCurrency = "USD";
    private const string BillingResponseCodeMarker = "BillingResponseCode = ";

    [Dependency] private readonly ABTestService _ABTestService = null!;
    [Dependency] private readonly Dictionary<string, CurrencyCodeDef> _CurrencyCodeDefs = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly IStoreController _StoreController = null!;

    /// <summary>
    /// Paid orders that arrived while no handler was set, oldest first. SetOrderHandler empties the
    /// queue.
    /// </summary>
    private readonly Queue<InappOrder> _UnhandledOrders = [];
    private Action<InappOrder>? _OrderHandler;
    /// <summary>
    /// Set from BuyProduct until the store's first answer for the same product; null means that a
    /// new purchase may start.
    /// </summary>
    private Purchase? _CurrentPurchase;
    private bool _NotReadyLogged;

    /// <summary>
    /// Matches each upper-case letter except one at the very start, so that ToSnakeCase puts no
    /// underscore in front of the name.
    /// </summary>
    [GeneratedRegex(@"(?<!^)\p{Lu}")]
    private static partial Regex InnerCapital { get; }

    /// <summary>Raised with the transaction ids of all orders that the store has not finished.</summary>
    public event Action<IReadOnlySet<string>> UnconfirmedOrdersFetched = delegate { };

    /// <summary>Raised with the transaction id.</summary>
    public event Action<string> OrderConfirmed = delegate { };

    public bool PurchaseInProgress => _CurrentPurchase != null;

    public static string RemoveTestPrefixIfExists(string productId) => productId.Replace(TestPrefix, "");

    public void Load()
    {
        // The timer and the listener have to be in place before Connect, whose answers use both.
        _retry = new RetryTimer(_TimerProvider, FirstRetryDelaySec, MaxRetryDelaySec, Connect);
        _StoreController.Listener = this;
        _StoreController.DeliversFetchedOrders = true;
        _EngineEventProvider.OnAppPause += OnAppPause;
        Connect();
    }

    public void Unload()
    {
        _StoreController.Listener = null;
        _EngineEventProvider.OnAppPause -= OnAppPause;
        // Otherwise a waiting retry would connect to the store again after unloading.
        _retry.Cancel();
    }

    /// <summary>Returns 0 if the store does not know the product.</summary>
    public decimal GetPrice(string productId) => FindProduct(StoreIdOf(productId))?.Price?.Amount ?? 0;

    /// <summary>Returns the price as the store formats it, or null.</summary>
    public string? GetTextPrice(string productId) => FindProduct(StoreIdOf(productId))?.Price?.Text;

    public string GetIsoCurrencyCode(string productId) => FindProduct(StoreIdOf(productId))?.Price?.IsoCurrencyCode ?? "";

    /// <summary>Returns the symbol of the product's currency, such as "$", or an empty string.</summary>
    public string GetProductCurrencyCode(string productId)
    {
        if (FindProduct(productId) is not { } product)
            return "";

        // A known product with a null or empty currency code counts as USD, while an unknown
        // product has already returned an empty text.
        string code = product.Price?.IsoCurrencyCode is { Length: > 0 } given ? given : DefaultCurrency;
        return _CurrencyCodeDefs.GetValueOrDefault(code)?.UnicodeArialSymbol ?? "";
    }

    /// <summary>Returns an amount in the product's currency, with the symbol on the side where the store puts it.</summary>
    public string FormatPrice(string productId, string amount)
    {
        string symbol = GetProductCurrencyCode(productId);
        // The store's own text shows the side: for the amount "4.99", a text such as "9,99 €"
        // begins with a digit and gives "4.99 €", while "$9.99" gives "$4.99". A missing text does
        // not match the pattern, so the symbol goes in front.
        return GetTextPrice(productId) is [>= '0' and <= '9', ..] ? $"{amount} {symbol}" : $"{symbol}{amount}";
    }

    /// <summary>Starts a purchase. There is no success callback: a paid order goes to the order handler.</summary>
    /// <param name="onStarting">Called just before the store is asked.</param>
    /// <param name="onFail">Receives the error and, if the store gave one, its reason.</param>
    public void BuyProduct(string productId, Action? onStarting, Action<InappErrorCode, string?> onFail)
    {
        // This refusal and the two below call onFail before the method returns and leave a running
        // purchase untouched. Failures found by the store reach the same callback later.
        if (!IsReady)
        {
            EngineLog.Info("Purchasing is not initialized: connecting to the store again");
            Reconnect();
            onFail(InappErrorCode.PurchasingNotInitialized, null);
            return;
        }

        if (PurchaseInProgress)
        {
            EngineLog.Info("Current purchase in progress");
            onFail(InappErrorCode.OtherPurchaseInProgress, null);
            return;
        }

        string storeId = StoreIdOf(productId);
        if (FindProduct(storeId) is not { } product)
        {
            EngineLog.Error($"No product found with id: {storeId}");
            onFail(InappErrorCode.ProductNotFound, null);
            return;
        }

        // Recorded before the store is asked, so that the answer finds it. The prefix is removed
        // because answers are compared by plain id: "test_gold" and its fallback "gold" both count
        // as "gold".
        _CurrentPurchase = new Purchase(RemoveTestPrefixIfExists(storeId), onFail);
        onStarting?.Invoke();
        _StoreController.Purchase(product);
    }

    /// <summary>Sets the receiver of paid orders, and passes it those that arrived while there was none.</summary>
    public void SetOrderHandler(Action<InappOrder>? handler)
    {
        _OrderHandler = handler;
        // The field is read again on each turn, so if the handler is removed while it works
        // through the queue, the remaining orders stay there.
        while (_OrderHandler != null && _UnhandledOrders.TryDequeue(out var order))
            _OrderHandler(order);
    }

    public void ConfirmOrder(InappOrder order)
    {
        EngineLog.Info($"Confirming order {order.ProductId} {order.TransactionId}");
        _StoreController.Confirm(order.PendingOrder);
    }

    /// <summary>
    /// Passes on ids only. The pending orders themselves come again through OnPurchasePending,
    /// because Load switches on DeliversFetchedOrders.
    /// </summary>
    void IStoreListener.OnPurchasesFetched(IReadOnlyList<StoreOrder> pending, IReadOnlyList<StoreOrder> deferred) =>
        UnconfirmedOrdersFetched(pending.Concat(deferred).Select(order => order.TransactionId).ToHashSet());

    void IStoreListener.OnPurchasesFetchFailed(string reason, string message) =>
        EngineLog.Error($"Billing failed to fetch purchases: {reason} {message}");

    void IStoreListener.OnPurchasePending(StoreOrder order)
    {
        // Compared with the current purchase before that is cleared below; afterwards no order
        // would count as current.
        var paid = new InappOrder(ProductIdOf(order), order, AnswersCurrentPurchase(order));
        EngineLog.Info($"Purchase paid: {paid.ProductId} {paid.TransactionId}");
        // Cleared before the handler runs, so the handler can start another purchase without being
        // refused.
        if (paid.IsCurrentPurchase)
            _CurrentPurchase = null;

        if (_OrderHandler != null)
            _OrderHandler(paid);
        else
            _UnhandledOrders.Enqueue(paid);
    }

    void IStoreListener.OnPurchaseFailed(StoreOrder order, StoreFailure failure)
    {
        EngineLog.Info($"Purchase failed. item: {ProductIdOf(order)} reason: {failure.Reason} {failure.Details}");
        // A cancellation is passed on without a store reason; other failures carry one built from
        // the store's details.
        if (failure.Reason == StoreFailureReason.UserCancelled)
            FailCurrentPurchase(order, InappErrorCode.UserCancelled, null);
        else
            FailCurrentPurchase(order, InappErrorCode.CriticalFailure, StoreReasonOf(failure));
    }

    void IStoreListener.OnPurchaseDeferred(StoreOrder order)
    {
        EngineLog.Info($"Purchase deferred: {ProductIdOf(order)}");
        // Ends the current purchase so that others can start. If the payment is approved later,
        // the order comes through OnPurchasePending and, with no purchase running, counts as a
        // delayed one.
        FailCurrentPurchase(order, InappErrorCode.Deferred, null);
    }

    void IStoreListener.OnPurchaseConfirmed(StoreOrder order, StoreFailure? failure)
    {
        // A duplicate transaction is treated like a success and still raises OrderConfirmed. After
        // any other failure the event is not raised.
        if (failure is { Reason: not StoreFailureReason.DuplicateTransaction })
        {
            EngineLog.Error($"Order confirmation failed: {failure.Reason} {failure.Details}");
            return;
        }

        EngineLog.Info($"Order confirmed: {order.TransactionId}");
        OrderConfirmed(order.TransactionId);
    }

    private static string ProductIdOf(StoreOrder order) => RemoveTestPrefixIfExists(order.Product?.Id ?? "");

    private static bool IsClone(string storeId) => storeId.StartsWith(TestPrefix, StringComparison.Ordinal);

    private static string StoreReasonOf(StoreFailure failure)
    {
        // Builds a reason for the caller: StoreNotConnected with details ending in
        // "BillingResponseCode = ServiceTimeout)" gives "store_not_connected_service_timeout", as
        // reading stops at the bracket. Without the marker, or with nothing readable after it,
        // only the first half is returned.
        int marker = failure.Details.LastIndexOf(BillingResponseCodeMarker, StringComparison.Ordinal);
        string afterMarker = marker < 0 ? "" : failure.Details[(marker + BillingResponseCodeMarker.Length)..];
        string responseCode = string.Concat(afterMarker.TakeWhile(char.IsLetterOrDigit));
        string reason = ToSnakeCase($"{failure.Reason}");
        return responseCode == "" ? reason : $"{reason}_{ToSnakeCase(responseCode)}";
    }

    /// <summary>Every capital begins a word: "StoreNotConnected" gives "store_not_connected".</summary>
    private static string ToSnakeCase(string name) => InnerCapital.Replace(name, "_$0").ToLowerInvariant();

    /// <summary>
    /// Adds the prefix without checking that the store has such a clone; FindProduct deals with a
    /// missing one.
    /// </summary>
    private string StoreIdOf(string productId) => _ABTestService.IsInExperimentGroup ? TestPrefix + productId : productId;

    /// <summary>
    /// Without a current purchase the left side is null, which equals no product id, so the result
    /// is false.
    /// </summary>
    private bool AnswersCurrentPurchase(StoreOrder order) => _CurrentPurchase?.ProductId == ProductIdOf(order);

    private void FailCurrentPurchase(StoreOrder order, InappErrorCode error, string? storeReason)
    {
        // An answer about another product leaves the current purchase running.
        if (_CurrentPurchase is not { } purchase || !AnswersCurrentPurchase(order))
            return;

        // Cleared before the callback, so onFail may start a new purchase at once and is called
        // only once for each purchase.
        _CurrentPurchase = null;
        purchase.OnFail(error, storeReason);
    }

    private StoreProduct? FindProduct(string storeId)
    {
        // Until the catalogue is there, the null makes GetPrice return 0 and GetTextPrice return
        // null; the reason is logged only the first time.
        if (!Initialized)
        {
            if (!_NotReadyLogged)
                EngineLog.Info("Billing is not ready yet: prices are unknown until the store connects");
            _NotReadyLogged = true;
            return null;
        }

        var product = _StoreController.GetProduct(storeId);
        // The pattern also fails for null, so a clone that is missing or unavailable is replaced
        // by the plain product: "test_gold" falls back to "gold". A plain id is returned as found,
        // even if unavailable.
        bool fallsBack = IsClone(storeId) && product is not { IsAvailable: true };
        return fallsBack ? _StoreController.GetProduct(RemoveTestPrefixIfExists(storeId)) : product;
    }

    /// <summary>
    /// ProductId is stored without the experiment's prefix, the form that AnswersCurrentPurchase
    /// compares.
    /// </summary>
    private sealed record Purchase(string ProductId, Action<InappErrorCode, string?> OnFail);
}
