using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>An item in the shop, with its price and the means to buy it.</summary>
public sealed class PurchasableInventoryItemDescriptor(
    ItemDef itemDef,
    int count,
    List<ProductPriceDef> productPrice,
    Action<bool, Action<bool>?> purchaseCallback,
    IInventoryState? itemState)
    : InventoryItemDescriptor(itemDef, count, itemState)
{
    /// <summary>The first line of the price, or null if it has none.</summary>
    public ProductPriceDef? ProductPriceDef { get; set; } = productPrice.FirstOrDefault();

    public IReadOnlyList<InventoryItemData> Price { get; } =
        [.. productPrice.Select(row => new InventoryItemData(row.CurrencyId, row.Count))];

    /// <summary>Asks the player to confirm, and then buys.</summary>
    /// <param name="showWindow">Whether the bought item is shown in the rewards window.</param>
    public void Purchase(bool showWindow, Action<bool>? callback = null) => purchaseCallback(showWindow, callback);
}
