using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The slots of a vehicle's abilities.</summary>
internal sealed class VehicleAbilitiesSlotsWidgets(Action<ItemSlotWidget> onSlotClick)
    : VehicleSlotGroup("ItemType/AbilityMany", onSlotClick)
{
    protected override List<ISlotContentSelectionData> GetSlots(VehicleState vehicle) =>
        [.. vehicle.AbilitiesSlots.Select(slot => new AbilitySlotContentsSelectionSetup(_VehicleManagementService, vehicle.Id, slot.Id))];
}
