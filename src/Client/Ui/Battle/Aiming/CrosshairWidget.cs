/*
 * Combines the latest focus update with the local vehicle's weapons to drive the sight, the
 * distance and the range warning. Signals store the focus or trigger hit feedback as they arrive,
 * while OnLateUpdate reads the stored state every frame. Death of the local vehicle clears the
 * focus.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The crosshair: shows spread, whether shots will hit, the target's distance and hit feedback.</summary>
public sealed class CrosshairWidget : BattleWidget, ISwitchElement
{
    private const float SpreadDamping = 5;

    /// <summary>Distance from the centre to the ticks in reference units: at zero spread, and the extra for one degree.</summary>
    private const float Closed = 18, OneDegree = 12;

    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Sight _sight = new();
    private readonly DistanceNote _distance = new() { Top = 152 };
    private readonly Callout _tooFar = new("Game/UI/OutOfRange") { Top = 190, Colour = Hue.Warning, IsActive = false };
    /// <summary>
    /// Kept between signals, because OnLateUpdate needs it every frame.
    /// </summary>
    private FocusTargetUpdated _LastFocusUpdate;
    private float _CurrentSpreadModifier;

    public CrosshairWidget()
    {
        (Width, Height) = (400, 168);
        Children = [_sight, new ReloadingWidget(), HitFeedback, _distance, _tooFar];
    }

    public HitFeedbackWidget HitFeedback { get; } = new();

    public void SetActive(bool active)
    {
        // Drops a flash left from before the switch, so that it does not play on when the
        // crosshair returns.
        HitFeedback.ResetValues();
        IsActive = active;
    }

    protected override void Connect()
    {
        this.Listen<FocusTargetUpdated>(update => _LastFocusUpdate = update);
        this.Listen<HealthRawChangedSignal>(OnHealthRawChanged);
        this.Listen<LocalPlayerKillScoredSignal>(_ => HitFeedback.RegisterKill());
        this.Listen<DamageableDiedSignal<VehicleController>>(OnVehicleDied);
    }

    protected override void OnLateUpdate()
    {
        // Set before the vehicle check, so it follows the focus even without a vehicle.
        _sight.WillHit = _LastFocusUpdate.WillBeHit;
        if (VehicleController.LocalPlayerVehicle is not { WeaponsController: { } weapons } vehicle)
            return;

        // Closes part of the gap each frame: a frame of .02 seconds covers a tenth of it.
        _CurrentSpreadModifier = MathX.Lerp(_CurrentSpreadModifier, vehicle.SpreadModifier, Clock.Delta * SpreadDamping);

        // Square root, so that a machine gun visibly opens up and a shotgun still fits between the arcs.
        _sight.Spread = MathF.Round(Closed + OneDegree * MathF.Sqrt(WidestSpread(weapons)));

        _distance.Metres = _LastFocusUpdate.Target == null ? null : _LastFocusUpdate.TargetDistance;
        _tooFar.IsActive = _LastFocusUpdate.IsOutOfRange;
    }

    /// <summary>
    /// The sight has to cover the least accurate weapon. A weapon spreading from 1 to 5 degrees at
    /// modifier .75 gives 4, which OnLateUpdate turns into 18 + 12 * 2 = 42 units. No weapons give
    /// 0, the closed sight.
    /// </summary>
    private float WidestSpread(WeaponsController weapons)
    {
        float widest = 0;
        foreach (var weapon in weapons.Weapons.Values)
            widest = Math.Max(widest, MathX.Lerp(weapon.MinSpread.Value, weapon.MaxSpread.Value, _CurrentSpreadModifier));
        return widest;
    }

    private void OnHealthRawChanged(HealthRawChangedSignal hit)
    {
        // Only hits dealt by the player's own vehicle are confirmed.
        if (hit.InstigatorVehicleId != VehicleController.LocalPlayerVehicle?.Id)
            return;

        HitFeedback.RegisterHit(hit.Damage.IsCritical);
        _AudioService.PlaySound2D(nameof(CrosshairWidget), hit.Damage.IsCritical ? "CriticalHitConfirmed" : "HitConfirmed");
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        // The default update has no target and no valid aim, which hides the distance and the
        // warning.
        if (death.Damageable.IsLocalPlayerVehicle)
            _LastFocusUpdate = default;
    }
}
