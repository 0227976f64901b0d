namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Products": one item of a product.</summary>
public sealed record ProductDef
{
    public string ProductId { get; init; } = "";
    public string ItemId { get; init; } = "";
    public int Count { get; init; }

    /// <summary>What the item is worth in real money.</summary>
    public float RealPoints { get; init; }

    public bool PremiumProduct => RealPoints > 0;
}

/// <summary>A row of "ProductPrices": one line of a product's price.</summary>
public sealed record ProductPriceDef
{
    public string ProductId { get; init; } = "";
    public string CurrencyId { get; init; } = "";
    public int Count { get; init; }
}
