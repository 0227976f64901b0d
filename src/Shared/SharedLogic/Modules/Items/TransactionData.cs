namespace MorvelLib.SharedLogic.Modules;

/// <summary>Marks a record that can be attached to an item of a transaction.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TransactionDataAttribute : Attribute;

/// <summary>One piece of data about one item of a transaction: exactly one member is set.</summary>
[Record]
public sealed record TransactionDataBase
{
    [Key(0)] public SlotTransactionData? SlotTransactionData { get; init; }
    [Key(1)] public ItemRefundedFlag? ItemRefundedFlag { get; init; }
    [Key(2)] public ShowReceivedItemData? ShowReceivedItemData { get; init; }
    [Key(3)] public ItemChangeSource? ItemChangeSource { get; init; }
    [Key(4)] public OwnedItemIdData? OwnedItemIdData { get; init; }
}

/// <summary>Marks the item as refunded rather than earned.</summary>
[Record, TransactionData]
public sealed record ItemRefundedFlag;

/// <summary>Whether the player is shown the item as received.</summary>
[Record, TransactionData]
public sealed record ShowReceivedItemData
{
    public ShowReceivedItemData()
    {
    }

    public ShowReceivedItemData(bool showReceivedItems) => ShowReceivedItems = showReceivedItems;

    [Key(0)] public bool ShowReceivedItems { get; init; }
}

/// <summary>Where the item comes from.</summary>
[Record, TransactionData]
public sealed record ItemChangeSource
{
    public ItemChangeSource()
    {
    }

    public ItemChangeSource(Source source) => Source = source;

    [Key(0)] public Source Source { get; init; }
}

/// <summary>The instances of the item that an operation created or is to consume.</summary>
[Record, TransactionData]
public sealed record OwnedItemIdData
{
    public OwnedItemIdData()
    {
    }

    public OwnedItemIdData(string? ownedId)
    {
        ItemOwnedId = ownedId;
        MultipleOwnedIds = [ownedId ?? ""];
    }

    public OwnedItemIdData(List<string> ownedIds)
    {
        ItemOwnedId = ownedIds.FirstOrDefault("");
        MultipleOwnedIds = ownedIds;
    }

    [Key(0)] public string? ItemOwnedId { get; init; }
    [Key(1)] public List<string>? MultipleOwnedIds { get; init; }
}
