namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module whose owned items have levels and tiers. The caller has checked the limits.</summary>
public interface IUpgradableItemStorage
{
    ItemType UpgradableItemType { get; }

    void UpgradeItemLevel(string ownedId);

    /// <summary>Raises the tier; the level starts again at 1.</summary>
    void UpgradeItemTier(string ownedId);
}
