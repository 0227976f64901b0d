/*
 * Calls the callback with null from within SetTarget and keeps no state or subscription, so Kill
 * has nothing to undo.
 */
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Fires once, when it is attached.</summary>
[PassiveAbilityTriggerTracker("Spawn")]
public sealed class SpawnedTrigger : IPassiveAbilityTrigger, IAlwayOnTrigger
{
    public void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered) => onTriggered(null);

    public void Kill() { }
}
