/*
 * Shows energy used against energy available on a single tile. Both numbers are worked out afresh
 * from the descriptor on each call, and nothing is kept between calls.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.InfoDisplayWidgets;

/// <summary>The energy that a vehicle's weapons draw, out of what it has.</summary>
public sealed class EnergyVehicleDisplayWidget : ItemInfoDisplayWidget
{
    [Dependency] private readonly EnergyService _EnergyService = null!;

    private readonly FactTile _tile = new(nameKey: "Menu/InformationWindow/Energy/Title") { Icon = { Image = "energy" } };

    public EnergyVehicleDisplayWidget() => Children = [_tile];

    public override void DisplayInfo(InventoryItemDescriptor descriptor)
    {
        // Without a vehicle state, as when ItemState is null, there are no mounted weapons to sum
        // and the use is 0.
        int used = descriptor.ItemState is VehicleState vehicle ? _EnergyService.GetVehicleWeaponsSumEnergy(vehicle) : 0;
        // The maximum depends on tier and level, so an upgrade changes it even when the weapons
        // stay the same.
        int max = _EnergyService.GetChassisEnergyDef(descriptor.ItemDef.Id, descriptor.CurrentTier, descriptor.Level).Energy;
        _tile.Value.Value = $"{used.ToSpacedString()}<color=fog> / {max.ToSpacedString()}</color>";
    }
}
