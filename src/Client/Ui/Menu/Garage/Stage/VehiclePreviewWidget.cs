using Brakmoor.Client.Features;
using QV.UI;

namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>Shows an owned vehicle with its parts.</summary>
public sealed class VehiclePreviewWidget() : ItemStage(hovers: false)
{
    public void Setup(VehicleDescriptor vehicle) => Show(
        new InventoryItemDescriptor(vehicle.State, equipped: null),
        string.Join(' ', vehicle.WeaponDefs.Select(weapon => weapon?.Id).Append(vehicle.SuspensionDef?.Id)));
}
