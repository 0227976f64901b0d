using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Battle;

/// <summary>Registers, enables and disables the HUD's controls, and adds markers to vehicles.</summary>
public sealed class GameUIService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly Container _container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameHUD _GameHUD = null!;
    [Dependency] private readonly SettingsService _SettingsService = null!;

    public bool ControlEnabled => Input.ActiveMovementJoystick?.MovementJoystickWidget.SceneObject.IsActiveInHierarchy ?? false;

    private GameInput Input => _GameHUD.GameInput;

    public void Load()
    {
        _container.RegisterInstance(Input).BuildUp(Input);
        Input.SetMovementJoystick(_SettingsService.Settings.GameController.AppliedValue);
        EnableVehicleControl(false);
        EnableCameraControl(false);
        _SignalBus.Subscribe<VehicleConstructedSignal>(signal => VehicleMarkers.AddTo(signal.VehicleController), this);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _container.Unregister<GameInput>();
    }

    public void EnableVehicleControl(bool enable)
    {
        Input.ActiveMovementJoystick?.MovementJoystickWidget.SetActive(enable);
        Input.WeaponsWidget?.SetActive(enable);
        Input.AbilitiesWidget?.SetActive(enable);
        _GameHUD.Crosshair.SetActive(enable);
    }

    public void EnableCameraControl(bool enable) => Input.ScreenInputWidget.SetActive(enable);
}
