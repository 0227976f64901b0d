using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Brakmoor.Client.Features;

// Equipping and unequipping. The rules accept some of what makes no sense and throw on the rest, so requests are checked here.
public sealed partial class VehicleManagementService
{
    /// <summary>Returns false for a vehicle or suspension that the player does not own.</summary>
    public bool EquipSuspension(string uniqueVehicleId, string suspensionId)
    {
        if (GetVehicleState(uniqueVehicleId) == null || _SuspensionManagementService.GetState(suspensionId) == null)
            return false;

        SharedLogicCommand.VehicleModule.EquipSuspensionToVehicle(uniqueVehicleId, suspensionId);
        return true;
    }

    /// <summary>Returns false for a locked slot or one of another class, and, with a notice, if the vehicle lacks the energy.</summary>
    public bool EquipWeapon(string uniqueVehicleId, byte slotId, string weaponId)
    {
        if (GetVehicleState(uniqueVehicleId)?.WeaponsSlots.Find(slot => slot.Id == slotId) is not { Unlocked: true }
            || _WeaponManagementService.GetWeapon(weaponId) is not { } weapon)
            return false;

        var slotType = _VehicleModule.GetWeaponSlotDef(uniqueVehicleId, slotId).SlotType;
        if (_WeaponManagementService.GetWeaponDef(weapon.ItemId)?.WeaponType != slotType)
            return false;

        if (!_VehicleModule.EnoughEnergyToEquip(uniqueVehicleId, slotId, weapon.ItemId, out _))
        {
            _SignalBus.NotifyFailure(_Localization.Get(Path.NotEnoughEnerhyWarning));
            return false;
        }

        SharedLogicCommand.VehicleModule.EquipWeaponToVehicle(uniqueVehicleId, slotId, weaponId);
        return true;
    }

    /// <summary>Returns false for a locked slot or one of another type.</summary>
    public bool EquipAbility(string uniqueVehicleId, byte slotId, string abilityId)
    {
        if (GetVehicleState(uniqueVehicleId)?.AbilitiesSlots.Find(slot => slot.Id == slotId) is not { Unlocked: true }
            || _AbilityManagementService.GetAbility(abilityId) is not { } ability)
            return false;

        var slotType = _VehicleModule.GetAbilitySlotDef(uniqueVehicleId, slotId).SlotType;
        if (_AbilityManagementService.GetAbilityDef(ability.ItemId).AbilityType != slotType)
            return false;

        SharedLogicCommand.VehicleModule.EquipAbilityToVehicle(uniqueVehicleId, slotId, abilityId);
        return true;
    }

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

    /// <summary>Returns false for a locked slot, an unknown vehicle and one that is in the deck already.</summary>
    /// <param name="deckId">The index of the slot in the deck.</param>
    public bool AddVehicleToDeck(string uniqueVehicleId, int deckId)
    {
        if (VehicleDeckState.VehiclesSlots.ElementAtOrDefault(deckId) is not { Unlocked: true }
            || GetVehicleState(uniqueVehicleId) == null
            || IsEquipped(uniqueVehicleId))
            return false;

        SharedLogicCommand.VehicleModule.AddVehicleToDeck(uniqueVehicleId, deckId);
        return true;
    }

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
