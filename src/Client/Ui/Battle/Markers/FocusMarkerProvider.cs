using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Framework;
using QV.Gameplay.Vehicle;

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
    private FocusTargetUpdated _LastFocusUpdate;

    public void SetActive(bool active) => SceneObject.IsActive = active;

    protected override void OnCreated()
    {
        InjectOnce();
        this.Listen<FocusTargetUpdated>(update => _LastFocusUpdate = update);
        this.Listen<DamageableDiedSignal<VehicleController>>(OnVehicleDied);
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

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        if (death.Damageable.IsLocalPlayerVehicle)
            _LastFocusUpdate = default;
    }
}
