namespace Common.Core.Features.Purchasing;

/// <summary>The asset that holds the presentation of the store's packs.</summary>
public sealed record InappsProductsConfigProvider(InappsProductsConfig InappsProductsConfig);

/// <summary>Lists the packs that the store windows show.</summary>
public sealed record InappsProductsConfig(List<InappProductData> InappsProductsDatas)
{
    public InappProductData? Find(string productId) => InappsProductsDatas.Find(data => data.ProductId == productId);
}

/// <summary>How one pack is presented.</summary>
/// <param name="Bonus">In percent; 0 shows none.</param>
/// <param name="LastPriceMultiplier">The former price as a multiple of the current one; 0 and 1 show none.</param>
public sealed record InappProductData(string ProductId, int Bonus, float LastPriceMultiplier, Sprite? SmallIcon, Sprite? BigIcon);
