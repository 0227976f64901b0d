using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Menu.VehiclesManagement;
using UI.Menu.Stats.Widgets;
using UI.Menu.VehicleManagement.Widgets;

namespace QV.UI.Menu;

/// <summary>The garage: the vehicle in the observed hangar slot, with its stats, its loadout and its upgrade.</summary>
public sealed class VehicleManagementPanel : MenuRegisteredPanel
{
    public const string PanelName = "VehiclePanel";

    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;

    private readonly VehiclePreviewWidget _VehiclePreviewWidget;
    private readonly ItemSheet _sheet;
    private readonly VehicleSlotSelectionWidget _VehicleSlotSelectionWidget;
    private SetupDataContainer? _lastSetupData;

    public VehicleManagementPanel()
    {
        var slidingPanel = new GenericSlidingPanel { HasLid = false, Contents = [new SlotContentsSelectionWidget()] };
        Name = PanelName;
        Children =
        [
            new MenuPage("Menu/UI/Garage")
            {
                Backdrop = [_VehiclePreviewWidget = new VehiclePreviewWidget()],
                Content =
                [
                    _VehicleSlotSelectionWidget = new VehicleSlotSelectionWidget(slidingPanel) { Left = 0, Bottom = 0 },
                    _sheet = new ItemSheet(new StatCardGroupWidget(FactTileStyle.Narrow)),
                ],
            },
            slidingPanel,
        ];
        _VehiclePreviewWidget.Clicked = _VehicleSlotSelectionWidget.DropSelection;
    }

    public override bool HasSubject => _HangarVehicleService.ObservedVehicle != null;

    public override bool SupportsCloseButton => !_VehicleSlotSelectionWidget.AnySelected;

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } =
        [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Gears];

    public override void Setup(SetupDataContainer container)
    {
        // Coming back from a part's panel brings the same container, and keeps the selected slot.
        if (container != _lastSetupData)
            _VehicleSlotSelectionWidget.Snap();

        _lastSetupData = container;
        Refresh();
    }

    public void Refresh()
    {
        if (_HangarVehicleService.GetVehicleDescriptorFromSlotPoint(_HangarVehicleService.ObservedSlotIndex) is not { } vehicle)
            return;

        _sheet.Setup(new InventoryItemDescriptor(vehicle.State, equipped: null));
        _VehiclePreviewWidget.Setup(vehicle);
        _VehicleSlotSelectionWidget.Setup(vehicle);
    }

    protected override void OnInitializing() => this.ListenWhileEnabled<HangarSlotUpdatedSignal>(signal =>
    {
        if (signal.IsObservedSlot)
            Refresh();
    });
}
