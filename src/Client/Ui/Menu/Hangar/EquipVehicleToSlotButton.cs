/*
 * Opens a selection window for the observed slot and applies the player's choice to the deck.
 * StartVehicleSelection gathers the candidates and passes the window a callback, which ends in
 * ConfirmVehicleSelection. That method ignores a cancelled or unchanged choice, and otherwise
 * removes or adds a vehicle through VehicleManagementService. HandleCenterClick leads to the same
 * path, so a click on the turntable acts like a click on the button.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Menu.VehiclesManagement;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement;

/// <summary>Lets the player choose the vehicle for the observed slot, or leave the slot empty.</summary>
public sealed class EquipVehicleToSlotButton(string key, string icon) : Button(key, icon), ISupportCenterClick
{
    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly UIWindowsService _UiWindowsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void HandleCenterClick() => Click();

    protected override void OnCreated() => Clicked += StartVehicleSelection;

    protected override void OnStart() => this.Inject();

    private void StartVehicleSelection()
    {
        // Captured here and handed to the callback, so the choice goes to this slot even if
        // another one is observed by then.
        int slot = _HangarVehicleService.ObservedSlotIndex;
        string? currentId = _HangarVehicleService.GetVehicleOwnedIdFromSlot(slot);
        // Offers the vehicles that are in no slot and the one already in this slot, with the
        // highest rarity first.
        var candidates =
            from vehicle in _VehicleManagementService.OwnedVehicles
            where _HangarVehicleService.EquippableInSlot(vehicle.Id, slot)
            let descriptor = new InventoryItemDescriptor(vehicle, equipped: null)
            orderby descriptor.ItemDef.Rarity descending
            select new InventoryItemWidgetData(descriptor, showInfo: false, fullRP: true);
        var choice = new ItemSelectionDataDescriptor([.. candidates], currentId, currentId);
        var data = new SetupDataContainer().Set(ItemType.Chassis).Set(choice);
        _UiWindowsService.ScheduleWindowOpening<ItemSelectionWindow, ItemSelectionResult>(
            WindowParameters.DefaultOnly, data, result => ConfirmVehicleSelection(result, slot));
    }

    private void ConfirmVehicleSelection(ItemSelectionResult result, int slot)
    {
        // No selection and an empty slot map to the same value, so leaving an empty slot empty
        // counts as unchanged and returns below.
        string selectedId = result.SelectedItem?.Descriptor.Id ?? "";
        if (result.SelectionCanceled || selectedId == (_HangarVehicleService.GetVehicleOwnedIdFromSlot(slot) ?? ""))
            return;

        if (selectedId == "")
        {
            // Nothing is refreshed here; HangarVehicleService rebuilds the slot on
            // VehicleRemovedFromDeckSignal.
            _VehicleManagementService.RemoveVehicleFromDeck(slot);
            return;
        }

        // If the vehicle can't be added, the slot and the open panel stay as they are.
        if (!_VehicleManagementService.AddVehicleToDeck(selectedId, slot))
            return;

        // Adding has no such signal in the service, so the hangar's copy of the slot is rebuilt
        // directly, before the panel changes.
        _HangarVehicleService.RefreshSlotVehicle(slot);

        // A tutorial goes on with a button of the hangar.
        if (!_TutorialService.TutorialPendingOrRunning)
            _SignalBus.FireSignal(new RequestChangePanelSignal(VehicleManagementPanel.PanelName));
    }
}
