/*
 * Turns ability signals into one stoppable firing. SetTarget stores the filter and subscribes, a
 * matching AbilityUsedSignal hands this object to the callback, and a matching
 * AbilityDisabledSignal raises OnStopped. For a vehicle that is not the local player's, SetTarget
 * returns before it subscribes, so the trigger stays silent.
 */
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Lasts while the local player uses an ability: the one named by the parameter, or any if that is empty.</summary>
[PassiveAbilityTriggerTracker("ActivateAbility")]
public sealed class AbilityActiveTrigger : IPassiveAbilityTrigger, IStopableTrigger
{
    /// <summary>The first shot ends invisibility, so its bonus lingers for the rest of the volley (s).</summary>
    private const float InvisibilityGrace = 0.25f;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEvents = null!;

    private string _AbilityId = "";
    private string? _LocalPlayerId;
    private Action<IStopableTrigger?>? _OnTriggered;

    public event Action? OnStopped;

    public void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered)
    {
        if (!vehicle.IsLocalPlayerVehicle)
            return;

        _AbilityId = parameters;
        _LocalPlayerId = vehicle.OwnerUserId;
        _OnTriggered = onTriggered;
        _SignalBus.Subscribe<AbilityUsedSignal>(OnAbilityUsed, this);
        _SignalBus.Subscribe<AbilityDisabledSignal>(OnAbilityDisabled, this);
    }

    public void Kill()
    {
        // Comes first, so that a firing still running ends together with the trigger.
        Stop();
        _OnTriggered = null;
        _SignalBus.UnSubscribeFromAll(this);
    }

    /// <summary>
    /// A blank parameter matches every ability; otherwise the ids must be equal, case included.
    /// </summary>
    private bool IsTracked(string abilityTypeId) => string.IsNullOrWhiteSpace(_AbilityId) || abilityTypeId == _AbilityId;

    private void OnAbilityUsed(AbilityUsedSignal signal)
    {
        if (IsTracked(signal.AbilityItemId))
            _OnTriggered?.Invoke(this);
    }

    private void OnAbilityDisabled(AbilityDisabledSignal signal)
    {
        if (signal.OwnerId != _LocalPlayerId || !IsTracked(signal.AbilityTypeId))
            return;

        // The delay depends on the parameter, not on the ability that ended: a trigger that tracks
        // any ability stops at once, even after invisibility.
        if (_AbilityId == AbilityTypes.Invisibility)
            Utils.DelayedAction(_EngineEvents, InvisibilityGrace, Stop, realtime: true);
        else
            Stop();
    }

    private void Stop() => OnStopped?.Invoke();
}
