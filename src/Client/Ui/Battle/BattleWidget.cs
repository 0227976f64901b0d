using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A battle widget that listens to signals from when it is first shown until it is destroyed, even while hidden.</summary>
public abstract class BattleWidget : Element
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    /// <summary>Called once, when it is first shown, after injection.</summary>
    protected abstract void Connect();

    /// <summary>Calls back with the local player's current vehicle (built before the HUD first opens) and each later one.</summary>
    protected void FollowLocalVehicle(Action<VehicleController> bind)
    {
        if (VehicleController.LocalPlayerVehicle is { } vehicle)
            bind(vehicle);

        this.Listen<VehicleConstructedSignal>(signal =>
        {
            if (signal.IsLocalPlayer)
                bind(signal.VehicleController);
        });
    }

    protected sealed override void OnCreated()
    {
        this.Inject();
        Connect();
    }
}
