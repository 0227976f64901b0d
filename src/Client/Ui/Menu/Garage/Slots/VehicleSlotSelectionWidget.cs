using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;

namespace QV.UI.Menu;

/// <summary>A vehicle's loadout slots. A click on one opens the sliding panel with what can be fitted there.</summary>
public sealed class VehicleSlotSelectionWidget : Row
{
    [Dependency] private readonly EnergyService _EnergyService = null!;

    private readonly GenericSlidingPanel _SlidePanel;
    private readonly VehicleWeaponsSlotsWidget _VehicleWeaponsSlotsWidget;
    private readonly VehicleSuspensionSlotWidget _VehicleSuspensionSlotWidget;
    private readonly VehicleAbilitiesSlotsWidgets _VehicleAbilitiesSlotsWidgets;
    private readonly EnergyViewWidget _energy = new() { Grow = 1 };
    private ItemSlotWidget? _SelectedSlot;

    public VehicleSlotSelectionWidget(GenericSlidingPanel slidePanel)
    {
        _SlidePanel = slidePanel;
        _SlidePanel.OnPanelClosing += () => Select(null);
        Gap = 28;
        Children =
        [
            _VehicleWeaponsSlotsWidget = new VehicleWeaponsSlotsWidget(OnSlotClick, _energy),
            _VehicleSuspensionSlotWidget = new VehicleSuspensionSlotWidget(OnSlotClick),
            _VehicleAbilitiesSlotsWidgets = new VehicleAbilitiesSlotsWidgets(OnSlotClick),
        ];
    }

    public event Action<bool>? SelectionStateChanged;

    public bool AnySelected => _SelectedSlot != null;

    public void Setup(VehicleDescriptor vehicle)
    {
        if (_EnergyService == null)
            this.Inject();

        _VehicleWeaponsSlotsWidget.Setup(vehicle);
        _VehicleSuspensionSlotWidget.Setup(vehicle);
        _VehicleAbilitiesSlotsWidgets.Setup(vehicle);
        _energy.RefreshMaxEnergy(_EnergyService!.GetChassisEnergyDef(vehicle.State).Energy);
        _energy.RefreshSumEnergy(_EnergyService.GetVehicleWeaponsSumEnergy(vehicle.State));
    }

    /// <summary>The frame moves only if the panel accepts the request, so that both always name the same slot.</summary>
    public void OnSlotClick(ItemSlotWidget slot)
    {
        if (slot != _SelectedSlot && _SlidePanel.SetContent(SlotContentsSelectionWidget.ContentName, new SetupDataContainer().Set(slot)))
            Select(slot);
    }

    public void DropSelection()
    {
        if (AnySelected)
            _SlidePanel.ClosePanel();
    }

    /// <summary>Drops the selection without an animation.</summary>
    public void Snap() => _SlidePanel.ClosePanel(immediate: true);

    private void Select(ItemSlotWidget? slot)
    {
        _SelectedSlot?.SetSelected(false);
        _SelectedSlot = slot;
        slot?.SetSelected(true);
        SelectionStateChanged?.Invoke(AnySelected);
    }
}
