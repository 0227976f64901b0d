using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Purchasing;

/// <summary>A chest as it is sold: its product, its price and what it can hold.</summary>
public sealed record ChestProductData(ProductDef Product, List<ProductPriceDef> Prices, ChestDef Def, List<LootItemData> LootItems);

/// <summary>One possible find of a chest.</summary>
public sealed record LootItemData(LootPoolItemDef LootPoolItemDef, ItemDef ItemDef);
