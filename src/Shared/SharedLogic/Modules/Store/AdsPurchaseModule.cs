namespace MorvelLib.SharedLogic.Modules;

/// <summary>Grants what was paid for by watching an advertisement. Nothing that costs real money can be bought this way.</summary>
public sealed class AdsPurchaseModule : SharedLogicModule<AdsPurchaseModuleState>, IDependent
{
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private Dictionary<string, ProductData> _products = [];

    public AdsPurchaseModule() => ProductPurchaseResult = new(ScheduledActionCaller);

    public ScheduledAction<PurchaseResult> ProductPurchaseResult { get; }

    public void OnInjected() => _products = PurchaseModuleExtensions.GenerateProductsMap(_ProductDefs);

    /// <summary>The count is only reported: the items are granted once.</summary>
    [SharedCommand]
    internal bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer, int purchaseCount)
    {
        var product = _products[productId];
        bool success = product.RealPoints <= 0 && _ItemRoutingModule.TryGrant(product, transactionDataContainer);
        ProductPurchaseResult.Schedule(new PurchaseResult(productId, purchaseCount, success, transactionDataContainer, ErrorId: ""));
        return success;
    }
}
