/*
 * Reports spending in three streams: shop purchases for game currency, real-money payments and
 * offers. LoadEconomy subscribes the handlers, and the streams are kept apart so that one purchase
 * is not counted twice: premium products skip the shop handler, and products of offers skip its
 * event. Most handlers also pass the items gained or spent to Claim, ClaimItems or Explain with a
 * reason. Offer events carry a per-offer counter from the preferences, which OnOfferIsVisible
 * raises before it sends.
 */
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// Purchases for game currency, payments of real money, and offers.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string OfferNumKeyPrefix = "analytics_offer_num_";
    private const string InappSource = "demo_store";
    private const int TimeLeftUnknown = -1;

    /// <summary>
    /// Checked from the top, and the first prefix that fits wins: "softpack_2" gives "soft".
    /// </summary>
    private static readonly (string Prefix, string Type)[] InappTypes =
        [("hardpack", "hard"), ("softpack", "soft"), ("chestkeyspack", "keys"), ("battle_pass", "battle_pass"), ("offer_", "offer")];

    private readonly HashSet<string> _OffersShownThisSession = [];

    /// <summary>
    /// When no prefix fits, FirstOrDefault returns an empty pair whose Type is null, and the cart
    /// type is used instead.
    /// </summary>
    private static string InappType(string productId, CartType cartType) =>
        InappTypes.FirstOrDefault(each => productId.StartsWith(each.Prefix, StringComparison.Ordinal)).Type ?? ToSnakeCase(cartType);

    private static string CartPlacement(CartType cartType) => cartType switch
    {
        CartType.InappShop => "shop",
        CartType.KeyShop => "keys_store",
        CartType.OfferShop => "offer_window",
        CartType.BattlePass => "battle_pass",
        _ => "",
    };

    /// <summary>
    /// No error code at all is read as a failure of the server, not of the store.
    /// </summary>
    private static string FailReason(InappErrorCode? errorCode) => errorCode switch
    {
        null => "server_error",
        InappErrorCode.CriticalFailure => "store_error",
        InappErrorCode.UserCancelled => "user_canceled",
        InappErrorCode.Deferred => "pending",
        _ => ToSnakeCase(errorCode),
    };

    private void LoadEconomy()
    {
        Listen<ProductPurchasedSignal>(signal => OnProductPurchased(signal.ProductId, signal.Count));
        Listen<ServicePurchasedSignal>(OnServicePurchased);
        Listen<InappProductPurchasedSignal>(signal => Explain(ProductItems(signal.ProductId), "iap", signal.ProductId, signal.Count));
        Listen<PaymentStartedSignal>(OnPaymentStarted);
        Listen<PaymentSucceededSignal>(OnPaymentSucceeded);
        Listen<PaymentFailedSignal>(OnPaymentFailed);
        Listen<PaymentRejectedSignal>(OnPaymentRejected);
        // A completed test purchase stops collecting, but only once Firebase is ready.
        Listen<TestPurchaseCompleteSignal>(_ => _FirebaseService.WhenReady(() => _AnalyticsOutlet.IsCollecting = false));
        Listen<OfferIsVisibleSignal>(OnOfferIsVisible);
        Listen<OfferWindowResultSignal>(OnOfferWindowResult);
        Listen<OfferPurchasedSignal>(OnOfferPurchased);
    }

    // Premium products are left to the payment events, and the products of offers to the offer events.
    private void OnProductPurchased(string productId, int count)
    {
        string? type = GetProductType(productId, out bool premium);
        // Has to come before any claim, or the goods of a real-money purchase would be booked here
        // as well.
        if (premium)
            return;

        bool isChest = type == ChestProductType;
        string reason = isChest ? "chest_open" : ShopPurchaseReason;
        var (currencyId, price) = GetProductPrice(productId);
        var items = ProductItems(productId);
        // The cost is booked as a negative amount: 3 pieces at 50 give -150, while the shop event
        // below reports 150.
        if (currencyId != null)
            Claim(currencyId, -count * price, reason, productId);

        ClaimItems(items, reason, productId, count);
        SetFrameReason(ShopPurchaseReason, productId);
        // Only the shop event is skipped for an offer's product; its cost and items have already
        // been booked above.
        if (_OffersDefsDict.Values.Any(offer => offer.ProductId == productId))
            return;

        // A bundle is named after its first item, and a product without items after its own id.
        string itemId = items.FirstOrDefault()?.ItemId ?? productId;
        LogShopPurchase(itemId, ToSnakeCase(type), isChest ? "chests" : "shop", currencyId, price * count, count);
    }

    private void OnServicePurchased(ServicePurchasedSignal signal)
    {
        Explain(signal.Price, "service", signal.ServiceId, factor: -1);
        // Only the first price entry fits into the event, and it is sent as it comes, not
        // multiplied by Count.
        var price = signal.Price is [var first, ..] ? first : null;
        LogShopPurchase(signal.ServiceId, "service", "service", price?.ItemId, price?.Count ?? 0, signal.Count);
    }

    private void LogShopPurchase(string itemId, string itemType, string shopType, string? payItemId, int price, int quantity) =>
        LogEvent("shop_action",
        [
            new("action", "purchase"),
            new("shop_type", shopType),
            new("item_id", itemId),
            new("item_type", itemType),
            new("pay_type", PayType(payItemId)),
            new("price", price),
            new("quantity", quantity),
        ]);

    /// <summary>
    /// Looked up in the store service by product; without the service the price is 0 and the
    /// currency is null.
    /// </summary>
    private Param[] StorePrice(string productId) =>
        [new("price", (double)(_InappService?.GetPrice(productId) ?? 0)), new("currency", _InappService?.GetIsoCurrencyCode(productId))];

    private Param[] PaymentParameters(string productId, string? offerId, CartType cartType) =>
    [
        new("inapp_id", productId),
        new("inapp_type", InappType(productId, cartType)),
        new("placement", CartPlacement(cartType)),
        .. StorePrice(productId),
        new("offer_id", offerId),
    ];

    private void OnPaymentStarted(PaymentStartedSignal signal)
    {
        // The payment event goes out for every start; the offer click follows only if the payment
        // came from an offer.
        LogEvent("payment_start", PaymentParameters(signal.ProductId, signal.OfferId, signal.CartType));
        if (signal.OfferId != null)
            LogOffer(signal.OfferId, "click", CartPlacement(signal.CartType));
    }

    private void OnPaymentSucceeded(PaymentSucceededSignal signal)
    {
        // Price and currency come from the signal, not from StorePrice, so they are those of this
        // payment. The is_first check needs a purchase count that already includes it: exactly 1
        // means first, and a missing module gives false.
        LogEvent("payment_succeed",
        [
            new("inapp_id", signal.ProductId),
            new("inapp_type", InappType(signal.ProductId, signal.CartType)),
            new("inapp_source", InappSource),
            new("placement", CartPlacement(signal.CartType)),
            new("price", (double)signal.LocalizedPrice),
            new("currency", signal.IsoCurrencyCode),
            new("transaction_id", Truncate(signal.TransactionId)),
            new("is_first", Find<InappsPurchaseModule>()?.IAPCount == 1),
            new("offer_id", signal.OfferId),
        ]);
        UpdateUserProperties();
    }

    private void OnPaymentFailed(PaymentFailedSignal signal)
    {
        List<Param> parameters =
            [.. PaymentParameters(signal.ProductId, signal.OfferId, signal.CartType), new("fail_reason", FailReason(signal.ErrorCode))];
        // The parameter is left out entirely when the store gave no text.
        if (!string.IsNullOrEmpty(signal.StoreReason))
            parameters.Add(new("store_reason", signal.StoreReason));

        LogEvent("payment_fail", parameters);
    }

    // The store had taken the money, but the backend refused to grant the goods.
    private void OnPaymentRejected(PaymentRejectedSignal signal) => LogEvent(
        "payment_fail", [.. PaymentParameters(signal.ProductId, offerId: null, CartType.None), new("fail_reason", "rejected")]);

    // The counter is the number of runs in which the offer was shown.
    private void OnOfferIsVisible(OfferIsVisibleSignal signal)
    {
        // Add comes last, so a hidden offer or an empty id does not use up the one show event per
        // run.
        if (!signal.Visible || string.IsNullOrEmpty(signal.OfferId) || !_OffersShownThisSession.Add(signal.OfferId))
            return;

        string key = OfferNumKeyPrefix + signal.OfferId;
        // Raised before LogOffer, which reads the counter back: the first run that shows the offer
        // sends offer_num 1.
        Preferences.Set(key, Preferences.GetInt(key) + 1);
        LogOffer(signal.OfferId, "show", "offer_widget");
    }

    private void OnOfferWindowResult(OfferWindowResultSignal signal)
    {
        // A window closed by buying is not a "close"; the purchase has its own signal.
        if (!signal.Bought)
            LogOffer(signal.OfferId, "close", "offer_window");
    }

    private void OnOfferPurchased(OfferPurchasedSignal signal)
    {
        if (!signal.Success)
            return;

        // The signal does not say where the offer was bought, so the placement is left empty.
        LogOffer(signal.OfferId, "purchase", "");
        Explain(OfferItems(signal.OfferId), "offer", signal.OfferId);
    }

    private void LogOffer(string offerId, string action, string placement)
    {
        // Offers without a definition are dropped silently, since type, trigger and price are
        // taken from it.
        if (!_OffersDefsDict.TryGetValue(offerId, out var offer))
            return;

        LogEvent("offer",
        [
            new("offer_id", offerId),
            new("offer_type", offer.GroupId),
            new("action", action),
            new("placement", placement),
            new("reason", offer.Triggered ? "trigger" : "regular"),
            new("offer_num", Preferences.GetInt(OfferNumKeyPrefix + offerId)),
            new("time_left_sec", TimeLeftUnknown),
            new("pay_type", "real"),
            .. StorePrice(offer.PurchaseId),
            new("inapp_id", offer.PurchaseId),
        ]);
    }
}
