namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Shards": what a full set of one shard builds.</summary>
public sealed record ShardDef
{
    public string Id { get; init; } = "";
    public string AssembledItemId { get; init; } = "";
    public int AssembledItemAmount { get; init; }
    public int MinAmountRequired { get; init; }
    public int AmountRequired { get; init; }

    /// <summary>The product that sells this shard.</summary>
    public string BuyShardsProduct { get; init; } = "";

    public bool Available { get; init; }
}
