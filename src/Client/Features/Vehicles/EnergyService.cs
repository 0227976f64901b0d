using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>The energy budget of a chassis, which its weapons together may not exceed.</summary>
public sealed class EnergyService
{
    [Dependency] private readonly VehicleModule _VehicleModule = null!;

    public ChassisEnergyDef GetChassisEnergyDef(VehicleState vehicleState) => _VehicleModule.GetChassisEnergyDef(vehicleState);

    public ChassisEnergyDef GetChassisEnergyDef(string id, int tier, int lvl) => _VehicleModule.GetChassisEnergyDef(id, tier, lvl);

    public int GetVehicleWeaponsSumEnergy(VehicleState vehicleState) => _VehicleModule.GetVehicleWeaponsSumEnergy(vehicleState.Id);

    /// <summary>Ignores the weapon currently in the slot.</summary>
    public bool EnoughEnergyToEquip(string ownedVehicleId, byte slotId, string weaponItemId, out int energyLeft) =>
        _VehicleModule.EnoughEnergyToEquip(ownedVehicleId, slotId, weaponItemId, out energyLeft);
}
