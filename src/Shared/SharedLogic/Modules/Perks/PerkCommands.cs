namespace S;

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class PerkModule_GivePerkTest
{
    [Key(1)] public string? itemId { get; set; }
}

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class PerkModule_RemovePerkTest
{
    [Key(1)] public string? itemId { get; set; }
}
