/*
 * Indexes the product, price and item tables by product id and answers questions about contents,
 * prices and single-item offers. Load must run first, since the lookups are null until then. A
 * purchase goes from StartPurchasing through ShowProductPurchaseWindow to the player's answer, and
 * Accept leads on to PurchaseProduct, which checks its arguments, tags the items with their source
 * and runs the shared-logic command. The result events of PurchaseModule are handled separately:
 * they become signals or, for a failed service purchase, open the in-app purchases window.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Common.Core.Features.Purchasing;

/// <summary>The product catalogue, and the one way to buy from it. This file covers purchases for game currency.</summary>
public sealed partial class PurchaseService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly List<ProductDef> _ProductsDefs = null!;
    [Dependency] private readonly List<ProductPriceDef> _ProductsPricesDefs = null!;
    [Dependency] private readonly List<ItemDef> _ItemsDefs = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefDictionary = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ItemsAvailabilityService _ItemsAvailabilityService = null!;
    [Dependency] private readonly PurchaseModule _PurchaseModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private readonly Dictionary<string, List<InventoryItemDescriptor>> ProductItemsCache = [];
    private readonly Dictionary<string, ItemDef> _SingleItemProducts = [];
    private ILookup<string, ProductDef> _productRows = null!;
    private ILookup<string, ProductPriceDef> _priceRows = null!;
    private List<PurchasableInventoryItemDescriptor> _ListableItems = [];

    public void Load()
    {
        // Both lookups come first, because GetPurchasableData reads them while the list below is
        // built. A lookup gives an empty sequence for an unknown id, so reading one needs no
        // missing-key check.
        _productRows = _ProductsDefs.ToLookup(row => row.ProductId);
        _priceRows = _ProductsPricesDefs.ToLookup(row => row.ProductId);
        // Item ids are passed as product ids here, and OfType drops the nulls that come back for
        // items without such a product. Availability is read at this moment, not when
        // GetPurchasableItems filters the list.
        _ListableItems =
        [
            .. _ItemsDefs.Where(item => _ItemsAvailabilityService.GetItemAvailability(item.Id))
                .Select(item => GetPurchasableData(item.Id))
                .OfType<PurchasableInventoryItemDescriptor>(),
        ];
        FindSingleItemProducts();
        _PurchaseModule.ProductPurchaseResult.Subscribe(OnProductPurchaseResult);
        _PurchaseModule.ServicePurchaseResult.Subscribe(OnServicePurchaseResult);
        StartProcessingOrders();
    }

    public void Unload()
    {
        // Method groups of the same instance compare equal, so these match what Load subscribed; a
        // lambda written again here would not.
        _PurchaseModule.ProductPurchaseResult.Unsubscribe(OnProductPurchaseResult);
        _PurchaseModule.ServicePurchaseResult.Unsubscribe(OnServicePurchaseResult);
        StopProcessingOrders();
    }

    public long GetItemCount(string itemId) => _ItemRoutingModule.GetItemCount(itemId);

    /// <summary>
    /// An item id without a definition yields null, which equals no type, so such a row counts as
    /// no match instead of throwing.
    /// </summary>
    public bool ProductHasType(string productId, ItemType type) =>
        _productRows[productId].Any(row => _ItemDefDictionary.GetValueOrDefault(row.ItemId)?.ItemType == type);

    /// <summary>
    /// Reads the rows alone, so it also works for items without a definition, where
    /// GetProductItemsDescriptor throws.
    /// </summary>
    public IEnumerable<InventoryItemData> GetProductContents(string productId) =>
        _productRows[productId].Select(row => new InventoryItemData(row.ItemId, row.Count));

    /// <summary>The list is cached and shared between callers.</summary>
    public List<InventoryItemDescriptor> GetProductItemsDescriptor(string productId)
    {
        // An unknown product gets an empty list, which is cached as well.
        if (!ProductItemsCache.TryGetValue(productId, out var items))
        {
            items = [.. _productRows[productId].Select(row => Describe(row, count: 1))];
            ProductItemsCache.Add(productId, items);
        }

        return items;
    }

    /// <summary>Empty for an unknown product, and for one that costs no currency.</summary>
    public List<InventoryItemData> GetProductPrice(string productId, int count = 1) =>
        _PurchaseModule.HasProduct(productId) ? _PurchaseModule.GetPrice(productId, count) ?? [] : [];

    public bool CheckCurrencies(IEnumerable<InventoryItemData>? prices, int count = 1) => _PurchaseModule.CheckCurrencies(prices, count);

    /// <summary>The currency products that hold nothing but one item of this type.</summary>
    public IEnumerable<(string ItemId, string ProductId)> GetPurchaseOptions(ItemType itemType) =>
        _SingleItemProducts.Where(product => product.Value.ItemType == itemType).Select(product => (product.Value.Id, product.Key));

    /// <summary>The ids of the currency products that hold nothing but this item.</summary>
    public IEnumerable<string> GetPurchaseOptions(string itemId) =>
        _SingleItemProducts.Where(product => product.Value.Id == itemId).Select(product => product.Key);

    /// <summary>The available items that have a product with their own id, by ascending rarity.</summary>
    public IEnumerable<PurchasableInventoryItemDescriptor> GetPurchasableItems(ItemType type) =>
        _ListableItems.Where(item => item.ItemDef.ItemType == type).OrderBy(item => item.ItemDef.Rarity);

    /// <summary>Returns null for an unknown product.</summary>
    public PurchasableInventoryItemDescriptor? GetPurchasableData(string productId)
    {
        // The first row stands for the whole product, even if it holds several items. Null is also
        // returned when that row's item has no definition.
        if (_productRows[productId].FirstOrDefault() is not { } row || !_ItemDefDictionary.TryGetValue(row.ItemId, out var item))
            return null;

        return new PurchasableInventoryItemDescriptor(item, row.Count, [.. _priceRows[productId]], Purchase, itemState: null);

        // Buys one unit of the product, not one item: with a row.Count of 50 the confirmation
        // window shows 50.
        void Purchase(bool showWindow, Action<bool>? callback) =>
            StartPurchasing(productId, 1, new TransactionDataContainer().Add(row.ItemId, new ShowReceivedItemData(showWindow)), callback);
    }

    /// <summary>Buys without asking. A count below 1 and an unknown product are refused before they reach the rules.</summary>
    public bool PurchaseProduct(string productId, int count = 1, TransactionDataContainer? transactionData = null) =>
        count >= 1 && _PurchaseModule.HasProduct(productId)
        && SharedLogicCommand.PurchaseModule.PurchaseProduct(productId, TagItems(productId, Source.Shop, transactionData), count);

    /// <summary>Asks the player to confirm, and then buys. Always calls back, with whether the product was bought.</summary>
    public void StartPurchasing(string productId, int count, TransactionDataContainer? transactionData, Action<bool>? callback = null)
    {
        ShowProductPurchaseWindow(productId, OnAnswered, count);

        void OnAnswered(DialogWindowResult answer)
        {
            // PurchaseProduct runs only after Accept, so a refusal and a window that never opened
            // both report false, as does a purchase that was turned down.
            bool isBought = answer == DialogWindowResult.Accept && PurchaseProduct(productId, count, transactionData);
            callback?.Invoke(isBought);
        }
    }

    /// <summary>Only asks; buying is left to the caller. If the window cannot open, the result is None.</summary>
    public void ShowProductPurchaseWindow(string productId, Action<DialogWindowResult> onResult, int count = 1)
    {
        // OpenPurchaseWindow takes the first row and would throw for a product without rows, so
        // Contains has to be checked before it. When it returns null, onResult is called here at
        // once; otherwise it is left to the window.
        if (count < 1 || !_productRows.Contains(productId) || OpenPurchaseWindow(productId, count, onResult) == null)
            onResult(DialogWindowResult.None);
    }

    /// <summary>Only asks; buying is left to the caller.</summary>
    public void ShowProductPurchaseWindow(string productId, Action onAccept, int count = 1)
    {
        // The parameter type of OnAnswered selects the other overload, so this is not recursion.
        // Any answer but Accept is dropped, and the caller hears nothing.
        ShowProductPurchaseWindow(productId, OnAnswered, count);

        void OnAnswered(DialogWindowResult answer)
        {
            if (answer == DialogWindowResult.Accept)
                onAccept();
        }
    }

    /// <summary>
    /// A row of 50 with a count of 3 is described as 150. Throws if the item has no definition.
    /// </summary>
    private InventoryItemDescriptor Describe(ProductDef row, int count) => new(_ItemDefDictionary[row.ItemId], row.Count * count, null);

    /// <summary>Records where the product's items come from, in the given container or a new one.</summary>
    private TransactionDataContainer TagItems(string productId, Source source, TransactionDataContainer? transactionData)
    {
        // A container that is passed in is added to, not replaced, so what the caller put there,
        // such as ShowReceivedItemData, goes to the command together with the source.
        transactionData ??= new TransactionDataContainer();
        foreach (var row in _productRows[productId])
            transactionData.Add(row.ItemId, new ItemChangeSource(source));

        return transactionData;
    }

    private string? OpenPurchaseWindow(string productId, int count, Action<DialogWindowResult> onResult)
    {
        var item = Describe(_productRows[productId].First(), count);
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Menu/UI/PurchaseItem/Title",
            MessageLocalizationKey = "Menu/UI/PurchaseItem/Message",
            HintLocalizationKey = "Menu/UI/PurchaseItem/Hint",
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        // The price is passed as a function, so it is worked out whenever the window calls it, not
        // fixed when the window is scheduled.
        var purchase = new PurchaseWindowSetupData(new(item, showInfo: true, fullRP: false), () => GetProductPrice(productId, count));
        return _UIWindowsService.ScheduleWindowOpening<PurchaseWindow, DialogWindowResult>(
            WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(dialog).Set(purchase), onResult);
    }

    private void FindSingleItemProducts()
    {
        foreach (var product in _productRows)
        {
            // Matches exactly one row that is not premium; a product of two rows or a single
            // premium row is passed over.
            if (product.ToList() is not [{ PremiumProduct: false } row])
                continue;

            if (_ItemDefDictionary.TryGetValue(row.ItemId, out var item))
                _SingleItemProducts[row.ProductId] = item;
            else
                EngineLog.Error("Missing item ID: " + row.ItemId);
        }
    }

    private void OnProductPurchaseResult(PurchaseResult result)
    {
        if (result.Success)
            _SignalBus.FireSignal(new ProductPurchasedSignal(result.ItemId, result.Count, result.TransactionData));
        else
            _SignalBus.FireSignal(new ProductPurchaseFailed(result.ErrorId, result.ItemId, result.TransactionData));
    }

    private void OnServicePurchaseResult(ServicePurchaseResult result)
    {
        // Listeners get an empty list in place of a null price. A failure sends no signal from
        // here.
        if (result.Success)
            _SignalBus.FireSignal(new ServicePurchasedSignal(result.ServiceId, result.Count, result.Price ?? []));
        else
            _UIWindowsService.OpenInAppPurchasesWindow();
    }
}
