namespace MorvelLib.SharedLogic.Modules;

/// <summary>The shards that the player holds or has held.</summary>
[Record]
public sealed class ShardsModuleState
{
    [Key(0)] public List<ShardState> OwnedShards { get; init; } = [];
}

/// <summary>How many of one shard the player holds.</summary>
[Record]
public sealed class ShardState
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public int CollectedCount { get; set; }
}
