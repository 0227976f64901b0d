namespace MorvelLib.SharedLogic.Modules;

/// <summary>Grants a product that was paid for outside the rules.</summary>
internal static class ProductGrant
{
    /// <summary>Adds all of its items, or none if one of them cannot be added.</summary>
    public static bool TryGrant(this ItemRoutingModule items, ProductData product, TransactionDataContainer? transactionData)
    {
        if (!product.ProductItems.TrueForAll(item => items.ItemCanBeAdded(item, transactionData)))
            return false;

        foreach (var item in product.ProductItems)
            items.AddItem(item, transactionData);
        return true;
    }
}
