/*
 * Holds the arguments of the PurchaseProduct commands of InappsPurchaseModule and
 * AdsPurchaseModule; the latter also takes a purchase count.
 */
namespace S;

[Record]
public sealed class InappsPurchaseModule_PurchaseProduct
{
    [Key(1)] public string? productId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
}

[Record]
public sealed class AdsPurchaseModule_PurchaseProduct
{
    [Key(1)] public string? productId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
    [Key(3)] public int purchaseCount { get; set; }
}
