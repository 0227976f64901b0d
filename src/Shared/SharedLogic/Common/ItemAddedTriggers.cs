namespace MorvelLib.SharedLogic.Modules;

/// <summary>A given count of an item came from a given source.</summary>
[Record]
public sealed record ItemAddedTrigger : OfferTrigger
{
    [Key(0)] public string? ItemId { get; init; }
    [Key(1)] public string? Source { get; init; }
    [Key(2)] public int Count { get; init; }
}

/// <summary>Any count of an item came from a given source.</summary>
[Record]
public sealed record ItemAddedNoCountTrigger : OfferTrigger
{
    [Key(0)] public string? ItemId { get; init; }
    [Key(1)] public string? Source { get; init; }
}
