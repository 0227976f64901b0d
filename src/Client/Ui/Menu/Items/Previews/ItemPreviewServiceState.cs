namespace QV.UI;

/// <summary>The index of the cached pictures of items, by item id.</summary>
[Record]
public sealed class ItemPreviewServiceState
{
    [Key(0)] public Dictionary<string, ItemPreviewState>? ItemStates { get; set; } = [];
}

/// <summary>The cached picture of one item.</summary>
[Record]
public sealed class ItemPreviewState
{
    [Key(0)] public int Version { get; set; }
    [Key(1)] public string? ItemId { get; set; }
    [Key(2)] public bool ExistsOnDisk { get; set; }
}
