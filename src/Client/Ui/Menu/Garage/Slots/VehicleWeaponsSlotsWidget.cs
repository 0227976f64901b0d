using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The slots of a vehicle's weapons, and how much of its energy they use.</summary>
internal sealed class VehicleWeaponsSlotsWidget(Action<ItemSlotWidget> onSlotClick, EnergyViewWidget energy)
    : VehicleSlotGroup("ItemType/WeaponMany", onSlotClick, energy)
{
    protected override List<ISlotContentSelectionData> GetSlots(VehicleState vehicle) =>
        [.. vehicle.WeaponsSlots.Select(slot => new WeaponSlotContentSelectorWidgetSetup(_VehicleManagementService, vehicle.Id, slot.Id))];
}
