namespace MorvelLib.SharedLogic.Modules;

/// <summary>A bundle of items with its price.</summary>
[Record]
public sealed class ProductData
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public List<InventoryItemData> ProductItems { get; init; } = [];

    /// <summary>Null for a product that costs no currency.</summary>
    [Key(2)] public List<InventoryItemData>? ProductPrices { get; set; }

    /// <summary>What the product is worth in real money.</summary>
    [Key(3)] public float RealPoints { get; set; }
}
