namespace MorvelLib.SharedLogic.Modules;

/// <summary>What an item would be sold for.</summary>
public sealed record ItemSellPrice
{
    public string ItemId { get; init; } = "";
    public string CurrencyId { get; init; } = "";
    public int Count { get; init; }
}
