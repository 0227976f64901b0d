namespace MorvelLib.SharedLogic.Modules;

/// <summary>Sells products for the game's own currencies, and charges for the services of other modules.</summary>
public sealed class PurchaseModule : SharedLogicModule<PurchaseModuleState>, IDependent
{
    /// <summary>Vehicles and parts are created one by one: this keeps the backend's work for one command small.</summary>
    public const int MaxInstancesAtOnce = 50;

    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly List<ProductPriceDef> _ProductPriceDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private Dictionary<string, ProductData> _products = [];

    public PurchaseModule()
    {
        ProductPurchaseResult = new(OrderedScheduledActionCaller);
        ServicePurchaseResult = new(OrderedScheduledActionCaller);
    }

    public OrderedScheduledAction<PurchaseResult> ProductPurchaseResult { get; }

    public OrderedScheduledAction<ServicePurchaseResult> ServicePurchaseResult { get; }

    public void OnInjected()
    {
        _products = _ProductDefs.GenerateProductsMap();
        foreach (var line in _ProductPriceDefs)
        {
            var product = _products.GetOrAdd(line.ProductId);
            product.ProductPrices ??= [];
            product.ProductPrices.Add(new InventoryItemData(line.CurrencyId, line.Count));
        }
    }

    public bool HasProduct(string productId) => _products.ContainsKey(productId);

    public IReadOnlyList<InventoryItemData> GetItems(string productId) => _products[productId].ProductItems;

    /// <summary>Null for a product that costs no currency.</summary>
    public IReadOnlyList<InventoryItemData>? GetPrice(string productId) => _products[productId].ProductPrices;

    public List<InventoryItemData>? GetPrice(string productId, int count) =>
        GetPrice(productId)?.Select(line => line with { Count = checked(line.Count * count) }).ToList();

    /// <summary>Whether the player can pay the price the given number of times. Lines of one currency count together.</summary>
    public bool CheckCurrencies(IEnumerable<InventoryItemData>? prices, int count = 1) =>
        prices is null
        || prices.GroupBy(line => line.ItemId)
            .All(lines => _ItemRoutingModule.GetItemCount(lines.Key) >= lines.Sum(line => (long)line.Count * count));

    /// <summary>Runs the service if the player can pay, and takes the price only if the service returns true.</summary>
    public bool PurchaseService(string serviceId, IReadOnlyList<InventoryItemData>? price, Func<bool> serviceFunction, int count = 1)
    {
        bool affordable = CheckCurrencies(price, count);
        bool success = affordable && serviceFunction();
        if (success)
            Pay(price);

        string errorId = affordable ? PurchaseErrors.ServiceError : PurchaseErrors.NotEnoughCurrency;
        ServicePurchaseResult.Schedule(new ServicePurchaseResult(serviceId, count, success, price, errorId));
        return success;
    }

    /// <summary>Takes a price that <see cref="CheckCurrencies"/> has already checked.</summary>
    internal void Pay(IEnumerable<InventoryItemData>? price, TransactionDataContainer? transactionData = null)
    {
        foreach (var line in price ?? [])
            _ItemRoutingModule.RemoveItem(line, transactionData);
    }

    [SharedCommand]
    private bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer, int purchaseCount)
    {
        string errorId = TrySell(_products[productId], purchaseCount, transactionDataContainer);
        bool success = errorId == PurchaseErrors.None;
        ProductPurchaseResult.Schedule(new PurchaseResult(productId, purchaseCount, success, transactionDataContainer, errorId));
        return success;
    }

    private string TrySell(ProductData product, int count, TransactionDataContainer? transactionData)
    {
        // Its price is money, which only the store takes: here it would be free.
        if (product is { RealPoints: > 0, ProductPrices: null })
            return PurchaseErrors.NotEnoughCurrency;

        if (!(product.ProductPrices ?? []).TryMultiply(count, out var price) || !CheckCurrencies(price))
            return PurchaseErrors.NotEnoughCurrency;

        if (!product.ProductItems.TryMultiply(count, out var items)
            || items.Exists(item => item.Count > MaxInstancesAtOnce && _ItemRoutingModule.HasInstances(item.ItemId))
            || !items.All(item => _ItemRoutingModule.ItemCanBeAdded(item, transactionData)))
            return PurchaseErrors.CantAddItems;

        // Slots and perks ignore the count: buying 0 of them would grant one for free.
        if (count == 0)
            return PurchaseErrors.None;

        Pay(price, transactionData);
        foreach (var item in items)
            _ItemRoutingModule.AddItem(item, transactionData);

        return PurchaseErrors.None;
    }
}
