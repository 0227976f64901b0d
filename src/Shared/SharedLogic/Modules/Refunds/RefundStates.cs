namespace MorvelLib.SharedLogic.Modules;

/// <summary>The purchases that can still be undone.</summary>
[Record]
public sealed class RefundModuleState
{
    [Key(0)] public List<RefundState> PeningRefunds { get; set; } = [];
}

/// <summary>One purchase that can be undone until it expires.</summary>
[Record]
public sealed class RefundState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public string RelatedProductId { get; set; } = "";
    [Key(2)] public int PurchaseCount { get; set; }
    [Key(3)] public long ExpirationTick { get; set; }
}
