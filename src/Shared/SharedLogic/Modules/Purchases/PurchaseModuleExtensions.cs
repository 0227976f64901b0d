namespace MorvelLib.SharedLogic.Modules;

/// <summary>What all modules that sell something do with the product table.</summary>
public static class PurchaseModuleExtensions
{
    /// <summary>Gathers the rows into products, without prices.</summary>
    public static Dictionary<string, ProductData> GenerateProductsMap(this IEnumerable<ProductDef> productsShopsDefs)
    {
        var products = new Dictionary<string, ProductData>();
        foreach (var row in productsShopsDefs)
        {
            var product = products.GetOrAdd(row.ProductId);
            product.ProductItems.Add(new InventoryItemData(row.ItemId, row.Count));
            product.RealPoints += row.RealPoints;
        }

        return products;
    }

    /// <summary>The lines for so many purchases; false when one of the counts does not fit into 32 bits.</summary>
    public static bool TryMultiply(this IEnumerable<InventoryItemData> lines, int count, out List<InventoryItemData> multiplied)
    {
        multiplied = [];
        foreach (var line in lines)
        {
            var total = (long)line.Count * count;
            if (total is < int.MinValue or > int.MaxValue)
                return false;

            multiplied.Add(line with { Count = (int)total });
        }

        return true;
    }

    internal static ProductData GetOrAdd(this Dictionary<string, ProductData> products, string productId)
    {
        if (!products.TryGetValue(productId, out var product))
            products.Add(productId, product = new ProductData { Id = productId });

        return product;
    }
}
