using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>A purchase for real money goes to the store. The offer id is empty for a plain product.</summary>
public readonly record struct PaymentStartedSignal(string ProductId, string OfferId, CartType CartType);

/// <summary>An order has been granted for the first time.</summary>
public readonly record struct PaymentSucceededSignal(
    string ProductId, string OfferId, CartType CartType, decimal LocalizedPrice, string IsoCurrencyCode);

/// <summary>A purchase has failed: in the store or, without a code, when it was to be granted.</summary>
public readonly record struct PaymentFailedSignal(
    string ProductId, string OfferId, CartType CartType, InappErrorCode? ErrorCode, string StoreReason);

/// <summary>Follows every failed payment, before the player is told.</summary>
public readonly record struct IapServiceFailedSignal;

/// <summary>An order that waited for its confirmation has been refused.</summary>
public readonly record struct PaymentRejectedSignal(string ProductId);

/// <summary>The purchase just completed was a test.</summary>
public readonly record struct TestPurchaseCompleteSignal;

/// <summary>The last word on a granted purchase for real money. Without an analytics id, the product's id serves.</summary>
public readonly record struct InappProductPurchasedSignal(string ProductId, string? AnalyticsId, int Count)
{
    public string AnalyticsId { get; } = AnalyticsId.WithDefault(ProductId);
}

/// <summary>A product has been bought, for any kind of money; its items have already been announced.</summary>
public readonly record struct ProductPurchasedSignal(string ProductId, int Count, TransactionDataContainer? TransactionData);

/// <summary>A product could not be bought for game currency.</summary>
public readonly record struct ProductPurchaseFailed(string ErrorId, string ItemId, TransactionDataContainer? TransactionData);

/// <summary>The player has paid for something that is no item, such as a boost.</summary>
public readonly record struct ServicePurchasedSignal(string ServiceId, int Count, IReadOnlyList<InventoryItemData> Price);

/// <summary>The store has been asked for the premium pass.</summary>
public readonly record struct BattlePassPurchaseInitiatedSignal;

/// <summary>A rewarded advert has come one step further.</summary>
public readonly record struct AdFunnelSignal(AdSource Source, AdFunnelStep Step);

/// <summary>A rewarded advert has been watched to its end.</summary>
public readonly record struct AdWatchedSignal(AdSource Source);
