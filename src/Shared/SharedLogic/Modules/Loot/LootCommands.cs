namespace S;

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class LootModule_GenerateLoot
{
    [Key(1)] public string? lootPoolId { get; set; }
    [Key(2)] public int itemCount { get; set; }
}
