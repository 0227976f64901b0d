using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>Opens the garage for the observed vehicle. Disabled while the observed slot has none.</summary>
public sealed class OpenSelectedVehicleManagementPanelButton() : MenuButton("Menu/UI/Garage", "garage"), ISupportCenterClick
{
    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void HandleCenterClick() => Click();

    protected override void OnStart() => this.Inject();

    // Polled, because a tutorial can set the observed slot without firing a change signal.
    protected override void OnUpdate()
    {
        base.OnUpdate();
        IsDisabled = _HangarVehicleService.ObservedVehicle == null;
    }

    protected override void OnClicked()
    {
        _SignalBus.FireSignal(new RequestChangePanelSignal(VehicleManagementPanel.PanelName));
        base.OnClicked();
    }
}
