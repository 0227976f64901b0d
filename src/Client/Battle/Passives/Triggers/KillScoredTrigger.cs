/*
 * Listens to the deaths of vehicles and calls the callback with null, a firing that has nothing to
 * stop, when the watched vehicle was the killer.
 */
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Fires when the vehicle destroys another.</summary>
[PassiveAbilityTriggerTracker("ScoreKill")]
public sealed class KillScoredTrigger : IPassiveAbilityTrigger
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered)
    {
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);

        void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
        {
            // Compares vehicle ids, not owners, so a kill counts for this vehicle alone.
            if (death.KillerId == vehicle.Id)
                onTriggered(null);
        }
    }

    public void Kill() => _SignalBus.UnSubscribeFromAll(this);
}
