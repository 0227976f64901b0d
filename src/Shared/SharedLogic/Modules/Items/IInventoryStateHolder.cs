namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module that holds owned, upgradable items.</summary>
public interface IInventoryStateHolder
{
    ItemType[] SupportedItemTypes { get; }

    IInventoryState? GetInventoryState(string? ownedId);

    IUpgradableDef? GetUpgradableDef(string itemId);
}
