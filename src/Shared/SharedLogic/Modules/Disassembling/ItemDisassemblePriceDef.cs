namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "ItemDisassemblePrices": what an item returns before its upgrades are counted. An empty id is no reward.</summary>
public sealed record ItemDisassemblePriceDef
{
    public string ItemId { get; init; } = "";
    public string FirstRewardItemId { get; init; } = "";
    public int FirstRewardItemCount { get; init; }
    public string SecondRewardItemId { get; init; } = "";
    public int SecondRewardItemCount { get; init; }
}
