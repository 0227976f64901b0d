namespace MorvelLib.SharedLogic.Modules;

/// <summary>Product table helpers shared by the modules that sell items.</summary>
public static class PurchaseModuleExtensions
{
    /// <summary>Groups the rows into products, without prices.</summary>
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

    /// <summary>Multiplies the lines by a purchase count; returns false if a count overflows 32 bits.</summary>
    public static bool TryMultiply(this IEnumerable<InventoryItemData> lines, int count, out List<InventoryItemData> multiplied)
    {
        multiplied = [];
        foreach (var line in lines)
        {
            long total = (long)line.Count * count;
            if (total is < int.MinValue or > int.MaxValue)
                return false;

            multiplied.Add(line with { Count = (int)total });
        }

        return true;
    }

    internal static ProductData GetOrAdd(this Dictionary<string, ProductData> products, string productId)
    {
        if (!products.TryGetValue(productId, out var product))
        {
            product = new ProductData { Id = productId };
            products.Add(productId, product);
        }

        return product;
    }
}
