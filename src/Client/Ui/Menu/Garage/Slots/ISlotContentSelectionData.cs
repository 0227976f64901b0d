using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>One loadout slot of an owned vehicle: what it takes, what is in it, and how to change that.</summary>
public interface ISlotContentSelectionData
{
    ItemType Type { get; }

    /// <summary>Null for slots that take no weapon.</summary>
    WeaponSlotType WeaponType { get; }

    /// <summary>Null or empty for an empty slot.</summary>
    string? EquippedItemOwnedId { get; }

    string VehicleOwnedId { get; }

    byte SlotIndex { get; }

    /// <summary>The panel that shows a part of this type.</summary>
    string ManagePanelName { get; }

    /// <summary>Returns false if the part cannot be fitted.</summary>
    bool Equip(string itemOwnedId);

    void Unequip();

    /// <summary>Returns null for an empty slot.</summary>
    InventoryItemWidgetData? GetEquippedItem(bool showInfo);
}
