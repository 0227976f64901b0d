namespace Brakmoor.Client.Features;

/// <summary>A granted real-money purchase. For an offer, the product id is the offer's id.</summary>
public sealed record PurchaseInfo(
    string ProductId, string? AnalyticsId, CartType CartType, TransactionDataContainer? TransactionDataContainer,
    string? LocalizedPriceString, string? IsoCurrencyCode, decimal LocalizedPrice);
