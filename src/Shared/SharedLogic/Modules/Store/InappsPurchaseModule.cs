namespace MorvelLib.SharedLogic.Modules;

/// <summary>Grants what was paid for with real money, and counts the payments. Applying an order only once is the caller's task.</summary>
public sealed class InappsPurchaseModule : SharedLogicModule<InappsPurchaseModuleState>, IDependent
{
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private Dictionary<string, ProductData> _products = [];

    public InappsPurchaseModule() => ProductPurchaseResult = new(ScheduledActionCaller);

    /// <summary>Raised inside the command, so that what a listener adds is part of the purchase.</summary>
    public event Action<PurchaseResult>? ProductPurchased;

    public ScheduledAction<PurchaseResult> ProductPurchaseResult { get; }

    public override int MakeDefaultStatePriority => 60;
    public int IAPCount => State.IAPCount;
    public long LastPurchaseTicks => State.LastPurchaseTicks;
    public float RealPointsSpent => State.RealPointsSpent;

    public void OnInjected() => _products = PurchaseModuleExtensions.GenerateProductsMap(_ProductDefs);

    /// <summary>An unknown product grants nothing, but it was paid for, so the payment still counts.</summary>
    [SharedCommand]
    internal bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer)
    {
        var product = _products.GetValueOrDefault(productId);
        bool success = product == null || _ItemRoutingModule.TryGrant(product, transactionDataContainer);
        if (success)
        {
            State.RealPointsSpent += product?.RealPoints ?? 0;
            State.IAPCount++;
            State.LastPurchaseTicks = CommandTimestamp.Ticks;
        }

        PurchaseResult result = new(productId, 1, success, transactionDataContainer, ErrorId: "");
        ProductPurchaseResult.Schedule(result);
        ProductPurchased?.Invoke(result);
        return success;
    }
}
