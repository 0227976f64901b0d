using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>What the three kinds of loadout slot share. The fitted part is looked up on every read.</summary>
public abstract class SlotContentSelectionDataBase(VehicleManagementService vehicleService, string vehicleOwnedId, byte slotIndex)
    : ISlotContentSelectionData
{
    public abstract ItemType Type { get; }

    public virtual WeaponSlotType WeaponType => WeaponSlotType.None;

    public abstract string? EquippedItemOwnedId { get; }

    public string VehicleOwnedId => vehicleOwnedId;

    public byte SlotIndex => slotIndex;

    public string ManagePanelName => ItemManagementPanel.PanelNameOf(Type);

    protected VehicleManagementService VehicleService => vehicleService;

    protected VehicleState? Vehicle => vehicleService.GetVehicleState(vehicleOwnedId);

    public abstract bool Equip(string itemOwnedId);

    public abstract void Unequip();

    public InventoryItemWidgetData? GetEquippedItem(bool showInfo)
    {
        var items = ContainerHolder.Container.Require<ItemsService>();
        string? ownedId = EquippedItemOwnedId;
        return items.GetItemStates(Type).FirstOrDefault(state => state.Id == ownedId) is { } part
            ? new InventoryItemWidgetData(items.GetItemDescriptor(part), showInfo, fullRP: false)
            : null;
    }
}

/// <summary>A vehicle's suspension slot.</summary>
public sealed class SuspensionSlotContentsSelectionSetup(VehicleManagementService vehicleService, string vehicleOwnedId)
    : SlotContentSelectionDataBase(vehicleService, vehicleOwnedId, slotIndex: 0)
{
    public override ItemType Type => ItemType.Suspension;

    public override string? EquippedItemOwnedId => Vehicle?.EquippedSuspensionId;

    public override bool Equip(string itemOwnedId) => VehicleService.EquipSuspension(VehicleOwnedId, itemOwnedId);

    public override void Unequip() => VehicleService.UnEquipSuspension(VehicleOwnedId);
}

/// <summary>One of a vehicle's weapon slots.</summary>
public sealed class WeaponSlotContentSelectorWidgetSetup(VehicleManagementService vehicleService, string vehicleOwnedId, byte slotIndex)
    : SlotContentSelectionDataBase(vehicleService, vehicleOwnedId, slotIndex)
{
    public override ItemType Type => ItemType.Weapon;

    public override WeaponSlotType WeaponType =>
        VehicleService.GetSlotDef(VehicleService.GetChassisId(VehicleOwnedId), SlotIndex)?.SlotType ?? WeaponSlotType.None;

    public override string? EquippedItemOwnedId => Vehicle?.WeaponsSlots.Find(slot => slot.Id == SlotIndex)?.EquippedWeaponId;

    public override bool Equip(string itemOwnedId) => VehicleService.EquipWeapon(VehicleOwnedId, SlotIndex, itemOwnedId);

    public override void Unequip() => VehicleService.UnEquipWeapon(VehicleOwnedId, SlotIndex);
}

/// <summary>One of a vehicle's ability slots.</summary>
public sealed class AbilitySlotContentsSelectionSetup(VehicleManagementService vehicleService, string vehicleOwnedId, byte slotIndex)
    : SlotContentSelectionDataBase(vehicleService, vehicleOwnedId, slotIndex)
{
    public override ItemType Type => ItemType.Ability;

    public override string? EquippedItemOwnedId => Vehicle?.AbilitiesSlots.Find(slot => slot.Id == SlotIndex)?.EquippedAbilityOwnedId;

    public override bool Equip(string itemOwnedId) => VehicleService.EquipAbility(VehicleOwnedId, SlotIndex, itemOwnedId);

    public override void Unequip() => VehicleService.UnEquipAbility(VehicleOwnedId, SlotIndex);
}
