using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Brakmoor.Client.Features;

// Equipping and unequipping. The rules validate each command; unequipping an empty slot is skipped here.
public sealed partial class VehicleManagementService
{
    public void EquipSuspension(string uniqueVehicleId, string suspensionId) =>
        SharedLogicCommand.VehicleModule.EquipSuspensionToVehicle(uniqueVehicleId, suspensionId);

    public void EquipWeapon(string uniqueVehicleId, byte slotId, string weaponId) =>
        SharedLogicCommand.VehicleModule.EquipWeaponToVehicle(uniqueVehicleId, slotId, weaponId);

    public void EquipAbility(string uniqueVehicleId, byte slotId, string abilityId) =>
        SharedLogicCommand.VehicleModule.EquipAbilityToVehicle(uniqueVehicleId, slotId, abilityId);

    public void UnEquipSuspension(string uniqueVehicleId)
    {
        if (SuspensionEquippedInVehicle(uniqueVehicleId))
            SharedLogicCommand.VehicleModule.RemoveSuspensionFromVehicle(uniqueVehicleId);
    }

    public void UnEquipWeapon(string uniqueVehicleId, byte slotId)
    {
        if (WeaponEquippedInSlot(uniqueVehicleId, slotId))
            SharedLogicCommand.VehicleModule.RemoveWeaponFromSlot(uniqueVehicleId, slotId);
    }

    public void UnEquipAbility(string uniqueVehicleId, byte slotId)
    {
        if (AbilityEquippedInSlot(uniqueVehicleId, slotId))
            SharedLogicCommand.VehicleModule.RemoveAbilityFromSlot(uniqueVehicleId, slotId);
    }

    /// <param name="deckId">The index of the slot in the deck.</param>
    public void AddVehicleToDeck(string uniqueVehicleId, int deckId) =>
        SharedLogicCommand.VehicleModule.AddVehicleToDeck(uniqueVehicleId, deckId);

    public void RemoveVehicleFromDeck(string? uniqueVehicleId) => SharedLogicCommand.VehicleModule.RemoveVehicleFromDeck(uniqueVehicleId);

    /// <param name="deckId">The index of the slot in the deck.</param>
    public void RemoveVehicleFromDeck(int deckId) => RemoveVehicleFromDeck(VehicleDeckState.VehiclesSlots[deckId].OwnedVehicleId);

    /// <summary>Takes an owned part off its vehicle, or a vehicle out of the deck.</summary>
    public void UnEquipItem(InventoryItemDescriptor itemDescriptor)
    {
        if (itemDescriptor.ItemState == null)
            return;

        string ownedId = itemDescriptor.Id;
        switch (itemDescriptor.ItemDef.ItemType)
        {
            case ItemType.Chassis:
                RemoveVehicleFromDeck(ownedId);
                break;
            case ItemType.Weapon when _WeaponManagementService.GetAttachmentInfo(ownedId) is ({ Length: > 0 } vehicleId, var slotId):
                UnEquipWeapon(vehicleId, slotId);
                break;
            case ItemType.Suspension when _SuspensionManagementService.GetOwnerId(ownedId) is { Length: > 0 } vehicleId:
                UnEquipSuspension(vehicleId);
                break;
            case ItemType.Ability when _AbilityManagementService.GetAbilityEquippedInfo(ownedId) is ({ Length: > 0 } vehicleId, var slotId):
                UnEquipAbility(vehicleId, slotId);
                break;
        }
    }
}
