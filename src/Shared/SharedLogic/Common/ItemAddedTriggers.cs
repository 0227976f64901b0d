namespace MorvelLib.SharedLogic.Modules;

/// <summary>A given count of an item came from a given source.</summary>
[Record]
public sealed record ItemAddedTrigger : OfferTrigger
{
    [Key(0)] public string? ItemId { get; init; }
    [Key(1)] public string? Source { get; init; }
    [Key(2)] public int Count { get; init; }

    public override int GetHashCode() => ItemAddedNoCountTrigger.Hash(ItemId, Source) * 397 ^ Count;

    public override string ToString() => $"ItemId {ItemId} Source {Source} Count {Count}";
}

/// <summary>Any count of an item came from a given source.</summary>
[Record]
public sealed record ItemAddedNoCountTrigger : OfferTrigger
{
    [Key(0)] public string? ItemId { get; init; }
    [Key(1)] public string? Source { get; init; }

    public override int GetHashCode() => Hash(ItemId, Source);

    public override string ToString() => $"ItemId {ItemId} Source {Source}";

    internal static int Hash(string? itemId, string? source) => (itemId?.GetHashCode() ?? 0) * 397 ^ (source?.GetHashCode() ?? 0);
}
