namespace MorvelLib.SharedLogic.Modules;

// Mounting and unmounting, and the energy that limits it.
public sealed partial class VehicleModule
{
    /// <summary>The vehicle and the suspension.</summary>
    public OrderedScheduledAction<string, string> SuspensionEquippedToVehicle { get; }

    public OrderedScheduledAction<string> SuspensionRemovedFromVehicle { get; }

    /// <summary>The vehicle, the slot and the weapon.</summary>
    public OrderedScheduledAction<string, byte, string> WeaponEquippedToVehicle { get; }

    public OrderedScheduledAction<string, byte> WeaponRemovedFromVehicle { get; }

    /// <summary>The vehicle, the slot and the ability.</summary>
    public OrderedScheduledAction<string, byte, string> AbilityEquippedToVehicle { get; }

    public OrderedScheduledAction<string, byte> AbilityRemovedFromVehicle { get; }

    private VehicleSlots WeaponSlots =>
        field ??= new VehicleSlots(vehicle => vehicle.WeaponsSlots, _WeaponModule, WeaponEquippedToVehicle, WeaponRemovedFromVehicle);

    private VehicleSlots AbilitySlots =>
        field ??= new VehicleSlots(vehicle => vehicle.AbilitiesSlots, _AbilityModule, AbilityEquippedToVehicle, AbilityRemovedFromVehicle);

    public bool GetSuspensionEquippedInVehicle(string vehicleId) => !string.IsNullOrEmpty(_VehicleMap[vehicleId].EquippedSuspensionId);

    public bool GetWeaponEquippedInSlot(string vehicleId, byte slotId) => WeaponSlots.IsTaken(vehicleId, slotId);

    public bool GetAbilityEquippedInSlot(string vehicleId, byte slotId) => AbilitySlots.IsTaken(vehicleId, slotId);

    public WeaponSlotDef GetWeaponSlotDef(string ownedVehicleId, byte slotId)
    {
        string chassisId = _VehicleMap[ownedVehicleId].ItemId;
        return _WeaponSlotDefs.Find(def => def.ChassisId == chassisId && def.SlotIndex == slotId)
            ?? throw new InvalidOperationException($"{chassisId} has no weapon slot {slotId}.");
    }

    public AbilitySlotDef GetAbilitySlotDef(string ownedVehicleId, byte slotId)
    {
        string chassisId = _VehicleMap[ownedVehicleId].ItemId;
        return _AbilitySlotDefs.Find(def => def.ChassisId == chassisId && def.SlotIndex == slotId)
            ?? throw new InvalidOperationException($"{chassisId} has no ability slot {slotId}.");
    }

    public ChassisEnergyDef GetChassisEnergyDef(VehicleState vehicleState) =>
        GetChassisEnergyDef(vehicleState.ItemId, vehicleState.Tier, vehicleState.UpgradeLevel);

    public ChassisEnergyDef GetChassisEnergyDef(string chassisId, int tier, int lvl) =>
        _ChassisEnergyDefs.Find(def => def.Tier == tier && def.Level == lvl && def.ChassisId == chassisId)
        ?? throw new InvalidOperationException($"{chassisId} has no energy row for tier {tier}, level {lvl}.");

    public int GetVehicleWeaponsSumEnergy(string ownedVehicleId) =>
        _VehicleMap[ownedVehicleId].WeaponsSlots.Sum(slot => EnergyCostOf(slot.EquippedWeaponId));

    /// <summary>The weapon that would be displaced is not counted; one that moves within the vehicle is counted in both slots.</summary>
    public bool EnoughEnergyToEquip(string ownedVehicleId, byte slotId, string weaponItemId, out int energyLeft)
    {
        int energy = GetChassisEnergyDef(_VehicleMap[ownedVehicleId]).Energy;
        int staying = GetVehicleWeaponsSumEnergy(ownedVehicleId) - EnergyCostOf(WeaponSlots.MountedIn(ownedVehicleId, slotId));
        energyLeft = energy - staying - _WeaponModule.GetWeaponEnergyCost(weaponItemId);
        return energyLeft >= 0;
    }

    [SharedCommand]
    private void EquipSuspensionToVehicle(string ownedVehicleId, string suspensionOwnedId)
    {
        var vehicle = _VehicleMap[ownedVehicleId];
        if (!_SuspensionModule.HaveOwnedId(suspensionOwnedId))
            throw new KeyNotFoundException($"The player owns no suspension {suspensionOwnedId}.");

        if (_SuspensionModule.GetSuspensionEquippedVehicle(suspensionOwnedId) is { Length: > 0 } oldVehicleId)
            RemoveSuspensionFromVehicle(oldVehicleId);

        RemoveSuspensionFromVehicle(ownedVehicleId);
        _SuspensionModule.RegisterEquipped(suspensionOwnedId, ownedVehicleId);
        vehicle.EquippedSuspensionId = suspensionOwnedId;
        SuspensionEquippedToVehicle.Schedule(ownedVehicleId, suspensionOwnedId);
    }

    [SharedCommand]
    private void RemoveSuspensionFromVehicle(string ownedVehicleId)
    {
        if (!GetSuspensionEquippedInVehicle(ownedVehicleId))
            return;

        var vehicle = _VehicleMap[ownedVehicleId];
        _SuspensionModule.UnregisterEquipped(vehicle.EquippedSuspensionId);
        vehicle.EquippedSuspensionId = "";
        SuspensionRemovedFromVehicle.Schedule(ownedVehicleId);
    }

    [SharedCommand]
    private void EquipWeaponToVehicle(string ownedVehicleId, byte slotId, string weaponId)
    {
        var slotType = GetWeaponSlotDef(ownedVehicleId, slotId).SlotType;
        var weaponType = _WeaponModule.GetWeaponType(weaponId);
        if (weaponType != slotType)
        {
            throw new ArgumentException(
                $"you are trying to equip weapon to wrong slot type. weapon type: {weaponType} slot type: {slotType}");
        }

        if (EnoughEnergyToEquip(ownedVehicleId, slotId, _WeaponModule.WeaponsMap[weaponId].ItemId, out _))
            WeaponSlots.Mount(ownedVehicleId, slotId, weaponId);
    }

    [SharedCommand]
    private void RemoveWeaponFromSlot(string ownedVehicleId, byte slotId) => WeaponSlots.Unmount(ownedVehicleId, slotId);

    [SharedCommand]
    private void EquipAbilityToVehicle(string ownedVehicleId, byte slotId, string abilityId)
    {
        var slotType = GetAbilitySlotDef(ownedVehicleId, slotId).SlotType;
        var abilityType = _AbilityModule.GetAbilityType(abilityId);
        if (abilityType != slotType)
        {
            throw new ArgumentException(
                $"you are trying to equip ability to wrong slot type. ability type: {abilityType} slot type: {slotType}");
        }

        AbilitySlots.Mount(ownedVehicleId, slotId, abilityId);
    }

    [SharedCommand]
    private void RemoveAbilityFromSlot(string ownedVehicleId, byte slotId) => AbilitySlots.Unmount(ownedVehicleId, slotId);

    private int EnergyCostOf(string weaponOwnedId) =>
        string.IsNullOrEmpty(weaponOwnedId) ? 0 : _WeaponModule.GetOwnedWeaponEnergyCost(weaponOwnedId);
}
