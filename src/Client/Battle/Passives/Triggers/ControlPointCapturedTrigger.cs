/*
 * Subscribes to capture scores and calls the callback with null, a firing that has nothing to
 * stop, when a participant's user id is that of the vehicle's owner.
 */
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Fires when the vehicle's owner takes part in a capture.</summary>
[PassiveAbilityTriggerTracker("CapturePoint")]
public sealed class ControlPointCapturedTrigger : IPassiveAbilityTrigger
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered)
    {
        _SignalBus.Subscribe<CheckpointCaptureScoredSignal>(OnCaptured, this);

        void OnCaptured(CheckpointCaptureScoredSignal capture)
        {
            foreach (var (_, userId) in capture.ParticipantPlayerIds)
            {
                // The owner's id is read from the vehicle at each capture, not stored when the
                // trigger is attached.
                if (userId == vehicle.OwnerUserId)
                    onTriggered(null);
            }
        }
    }

    public void Kill() => _SignalBus.UnSubscribeFromAll(this);
}
