namespace Brakmoor.Client.Ui.Battle;

/// <summary>A part of the battle's interface that listens to signals: from when it is first shown to its end, also while hidden.</summary>
public abstract class BattleWidget : Element
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    /// <summary>Once, as it is first shown, with its dependencies there.</summary>
    protected abstract void Connect();

    protected void Listen<TSignal>(Action<TSignal> handler) where TSignal : struct => _SignalBus.Subscribe(handler, this);

    /// <summary>Tells of the local player's present vehicle, which is built before the HUD first opens, and of each later one.</summary>
    protected void FollowLocalVehicle(Action<VehicleController> bind)
    {
        if (VehicleController.LocalPlayerVehicle is { } vehicle)
            bind(vehicle);

        Listen<VehicleConstructedSignal>(signal =>
        {
            if (signal.IsLocalPlayer)
                bind(signal.VehicleController);
        });
    }

    protected sealed override void OnCreated()
    {
        ContainerHolder.Container.BuildUp(GetType(), this);
        Connect();
    }

    protected override void OnDestroyed() => _SignalBus?.UnSubscribeFromAll(this);
}
