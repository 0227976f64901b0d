/*
 * Shows a ring and remembers whether the local player has driven into it. Activate switches the
 * object on and plays its appearance; the trigger then sets Reached and starts the fade, and the
 * object is switched off when the fade calls back.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>A ring that the player must drive into.</summary>
public sealed class TutorialCheckpoint(VehicleTrigger trigger, CheckpointView view) : Component
{
    public bool Reached { get; private set; }

    public void Activate()
    {
        SceneObject.IsActive = true;
        view.Appear();
    }

    public void Deactivate(bool animate)
    {
        if (animate)
            view.Disappear(() => SceneObject.IsActive = false);
        else
            SceneObject.IsActive = false;
    }

    protected override void OnCreated() => trigger.OnEnter += OnVehicleTriggerEnter;

    private void OnVehicleTriggerEnter(VehicleController vehicle)
    {
        if (!vehicle.IsLocalPlayerVehicle)
            return;

        // Set before the fade, so that code polling it need not wait for the animation. Activate
        // does not reset it.
        Reached = true;
        Deactivate(animate: true);
    }
}
