namespace MorvelLib.SharedLogic.Modules;

/// <summary>A quantity of one item: a reward, a line of a price, a part of a product.</summary>
[Record]
public sealed record InventoryItemData
{
    /// <summary>A result at most this far above an integer is rounded down to it.</summary>
    private const float RoundingTolerance = 0.01f;

    public InventoryItemData()
    {
    }

    public InventoryItemData(string itemId, int count)
    {
        ItemId = itemId;
        Count = count;
    }

    [Key(0)] public string ItemId { get; init; } = "";
    [Key(1)] public int Count { get; init; }

    public static InventoryItemData Multiply(InventoryItemData item, float amount) => new(item.ItemId, CeilToInt(item.Count * amount));

    public static int CeilToInt(float amount)
    {
        int whole = (int)amount;
        return amount - whole > RoundingTolerance ? whole + 1 : whole;
    }
}
