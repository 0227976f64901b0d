namespace MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

public enum StoreProductType { Consumable, NonConsumable, Subscription }

/// <summary>The names reach analytics, in snake case.</summary>
public enum StoreFailureReason { Unknown, UserCancelled, PaymentDeclined, StoreNotConnected, DuplicateTransaction }

public sealed record StoreProductDefinition(string Id, StoreProductType Type);

/// <summary>A product's price in the player's currency.</summary>
public sealed record StorePrice(decimal Amount, string Text, string? IsoCurrencyCode);

public sealed record StoreProduct(string Id, StorePrice? Price, bool IsAvailable = true);

/// <param name="IsTest">A developer's order, which must not count as revenue.</param>
public sealed record StoreOrder(string TransactionId, StoreProduct? Product, bool IsTest = false);

public sealed record StoreFailure(StoreFailureReason Reason, string Details = "");
