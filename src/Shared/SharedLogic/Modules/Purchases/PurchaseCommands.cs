/*
 * Carries the arguments of PurchaseModule's PurchaseProduct command, and those of a sell command.
 */
namespace S;

[Record]
public sealed class PurchaseModule_PurchaseProduct
{
    [Key(1)] public string? productId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
    /// <summary>
    /// With 0, TrySell still runs its checks but returns before paying or adding items.
    /// </summary>
    [Key(3)] public int purchaseCount { get; set; }
}

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class SellModule_SellItem
{
    [Key(1)] public string? itemId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
}
