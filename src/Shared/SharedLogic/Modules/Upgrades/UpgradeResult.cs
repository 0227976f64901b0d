namespace MorvelLib.SharedLogic.Modules;

/// <summary>The outcome of one attempt to upgrade an item. After a refusal the old and the new tier and level are the same.</summary>
public readonly record struct UpgradeResult(
    string OwnedId,
    ItemType ItemType,
    bool Success,
    bool TierUp,
    int OldTier,
    int OldLvl,
    int Tier,
    int Lvl,
    UpgradeResult.ErrorType ErrorId,
    IReadOnlyList<InventoryItemData>? Price,
    string ItemId)
{
    public enum ErrorType
    {
        None = 0,
        MaxLvlAndTierReached = 1,
        NotEnoughCurrency = 2,
    }
}
