/*
 * Passes a vehicle's effect collection to a row of small widgets. The caller chooses the vehicle
 * and the opacity, and the row ignores a collection it already shows.
 */
using Brakmoor.Client.Ui.Kit;
using Gameplay.AbilitiyEffects;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows the passive effects of the vehicle that a status marker belongs to.</summary>
public sealed class VehicleInfoEffectsDisplay : Element
{
    [Dependency] private readonly EffectSynchronizationService _EffectSynchronization = null!;

    private readonly CanvasGroup _fade = new() { BlocksPointer = false };
    private readonly PassiveEffectsGroupDisplay _PassiveEffectGroupDisplay;

    public VehicleInfoEffectsDisplay()
    {
        Components = [_fade];
        Children = [_PassiveEffectGroupDisplay = new PassiveEffectsGroupDisplay(PassiveEffectDisplay.SmallKey) { Gap = Space.Inner }];
    }

    public float Opacity { set => _fade.Alpha = value; }

    /// <summary>Safe to call every frame.</summary>
    public void SetTargetedVehicle(byte vehicleId)
    {
        // The service is injected only in OnCreated. A skipped call is not remembered, so the
        // caller has to repeat it.
        if (IsRunning)
            _PassiveEffectGroupDisplay.Setup(_EffectSynchronization.GetVehicleEffectsCollection(vehicleId));
    }

    protected override void OnCreated() => this.Inject();
}
