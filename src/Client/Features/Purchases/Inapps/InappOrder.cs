namespace MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

/// <summary>A paid store order.</summary>
/// <param name="ProductId">Without the experiment's prefix.</param>
/// <param name="IsCurrentPurchase">False for an order that was delayed, or delivered again after a restart.</param>
public sealed record InappOrder(string ProductId, StoreOrder PendingOrder, bool IsCurrentPurchase)
{
    public string TransactionId => PendingOrder.TransactionId;
    public string? IsoCurrencyCode => PendingOrder.Product?.Price?.IsoCurrencyCode;
    public string? LocalizedPriceString => PendingOrder.Product?.Price?.Text;
    public decimal LocalizedPrice => PendingOrder.Product?.Price?.Amount ?? 0;
}
