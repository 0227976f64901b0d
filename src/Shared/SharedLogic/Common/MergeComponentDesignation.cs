/// <summary>The owned item that the player puts into one position of a merge recipe.</summary>
[Record]
public sealed class MergeComponentDesignation
{
    [Key(0)] public int PositionId { get; set; }
    [Key(1)] public string? ItemId { get; set; }
    [Key(2)] public string? ItemOwnedId { get; set; }
}

/// <summary>The components of one merge.</summary>
[Record]
public sealed class MergeComponentDesignationList
{
    [Key(1)] public List<MergeComponentDesignation>? List { get; set; }
}
