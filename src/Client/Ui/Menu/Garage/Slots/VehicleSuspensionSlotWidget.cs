using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The slot of a vehicle's suspension.</summary>
internal sealed class VehicleSuspensionSlotWidget(Action<ItemSlotWidget> onSlotClick)
    : VehicleSlotGroup("ItemType/Suspension", onSlotClick)
{
    protected override List<ISlotContentSelectionData> GetSlots(VehicleState vehicle) =>
        [new SuspensionSlotContentsSelectionSetup(_VehicleManagementService, vehicle.Id)];
}
