namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "LootPoolItems": one possible draw from a pool.</summary>
public sealed record LootPoolItemDef
{
    public string PoolId { get; init; } = "";
    public string ItemId { get; init; } = "";

    /// <summary>The row's weight against the other rows of its pool.</summary>
    public int LootChance { get; init; }

    public int Count { get; init; }
    public int ViewPriority { get; init; }
}
