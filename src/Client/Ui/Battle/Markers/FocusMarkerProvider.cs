using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>What the frame around the target shows.</summary>
public sealed class FocusMarkerData : MarkerData
{
    /// <summary>The target's width per metre of distance.</summary>
    public float Size { get; set; }

    public bool AimIsValid { get; set; }
}

/// <summary>Frames its owner while the player's weapons are focused on it.</summary>
public sealed class FocusMarkerProvider(IFocusable owner) : QVMarkerProvider<FocusMarkerWidget, FocusMarkerData>, ISwitchElement
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private FocusTargetUpdated _LastFocusUpdate;

    public void SetActive(bool active) => SceneObject.IsActive = active;

    protected override void OnCreated()
    {
        Inject();
        _SignalBus.Subscribe<FocusTargetUpdated>(update => _LastFocusUpdate = update, this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    protected override bool GetVisibility() => _LastFocusUpdate.Target == owner;

    protected override void RefreshData(FocusMarkerData data)
    {
        base.RefreshData(data);
        if (GetVisibility())
        {
            data.Size = _LastFocusUpdate.TargetSize;
            data.AimIsValid = _LastFocusUpdate.WillBeHit;
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _SignalBus?.UnSubscribeFromAll(this);
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        if (death.Damageable.IsLocalPlayerVehicle)
            _LastFocusUpdate = default;
    }
}
