namespace MorvelLib.SharedLogic.Modules;

/// <summary>One owned, upgradable item: a vehicle, a weapon, a suspension or an ability.</summary>
public interface IInventoryState
{
    /// <summary>The owned id, which is unique across all item types.</summary>
    string Id { get; }

    string ItemId { get; }
    int UpgradeLevel { get; }
    int Tier { get; }
    ItemType ItemType { get; }
}
