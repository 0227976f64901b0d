namespace MorvelLib.SharedLogic.Modules;

/// <summary>Reserved for selling items, which no module does.</summary>
[Record]
public sealed class SellModuleState;

/// <summary>What an item would be sold for.</summary>
public sealed record ItemSellPrice
{
    public string ItemId { get; init; } = "";
    public string CurrencyId { get; init; } = "";
    public int Count { get; init; }
}
