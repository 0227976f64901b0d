using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>Weapons began to cost energy: all are taken off, so that no vehicle carries more than it may.</summary>
internal sealed class StateUpgrader1Energy : IStateUpgrader
{
    [Dependency] private readonly VehicleModuleState _VehicleModuleState = null!;

    public int TargetStateId => 1;

    public void UpgradeState()
    {
        foreach (var slot in _VehicleModuleState.OwnedVehicles.SelectMany(vehicle => vehicle.WeaponsSlots))
            slot.EquippedWeaponId = "";
    }
}
