using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>A real-money purchase has been sent to the store. The offer id is empty for a plain product.</summary>
public readonly record struct PaymentStartedSignal(string ProductId, string? OfferId, CartType CartType);

/// <summary>An order has been granted for the first time.</summary>
public readonly record struct PaymentSucceededSignal(
    string ProductId, string? OfferId, CartType CartType, decimal LocalizedPrice, string? IsoCurrencyCode, string TransactionId);

/// <summary>Why a real-money purchase failed. The names are used in localization keys and analytics.</summary>
public enum InappErrorCode
{
    PurchasingNotInitialized,
    OtherPurchaseInProgress,
    ProductNotFound,
    CriticalFailure,
    UserCancelled,
    Deferred,
}

/// <summary>A purchase has failed, either in the store or (with a null code) while it was being granted.</summary>
public readonly record struct PaymentFailedSignal(
    string ProductId, string? OfferId, CartType CartType, InappErrorCode? ErrorCode, string? StoreReason);

/// <summary>Fired after every failed payment, before the player is notified.</summary>
public readonly record struct IapServiceFailedSignal;

/// <summary>An order that waited for its confirmation has been refused.</summary>
public readonly record struct PaymentRejectedSignal(string ProductId);

/// <summary>The purchase just completed was a test.</summary>
public readonly record struct TestPurchaseCompleteSignal;

/// <summary>Fired last for a granted real-money purchase. The analytics id defaults to the product id.</summary>
public readonly record struct InappProductPurchasedSignal(string ProductId, string? AnalyticsId, int Count)
{
    public string AnalyticsId { get; } = AnalyticsId.WithDefault(ProductId);
}

/// <summary>A product has been bought, with any kind of money. Signals for its items have already been fired.</summary>
public readonly record struct ProductPurchasedSignal(string ProductId, int Count, TransactionDataContainer? TransactionData);

/// <summary>A product could not be bought for game currency.</summary>
public readonly record struct ProductPurchaseFailed(string ErrorId, string ItemId, TransactionDataContainer? TransactionData);

/// <summary>The player has paid for something other than an item, such as a boost.</summary>
public readonly record struct ServicePurchasedSignal(string ServiceId, int Count, IReadOnlyList<InventoryItemData> Price);

/// <summary>The store has been asked for the premium pass.</summary>
public readonly record struct BattlePassPurchaseInitiatedSignal;

/// <summary>A rewarded ad has advanced one stage.</summary>
public readonly record struct AdFunnelSignal(AdSource Source, AdFunnelStep Step);

/// <summary>A rewarded ad has been watched to the end.</summary>
public readonly record struct AdWatchedSignal(AdSource Source);
