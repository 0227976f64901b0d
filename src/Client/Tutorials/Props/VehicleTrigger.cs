/*
 * Turns collider contacts into vehicle events by looking for a vehicle above each collider, and
 * ignores colliders without one.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>Reports vehicles that enter and leave the trigger on its object, once for each of their colliders.</summary>
public sealed class VehicleTrigger : Component, ITriggerListener
{
    /// <summary>
    /// Holds one entry per collider inside. A vehicle with three colliders is listed three times,
    /// and counts as contained until the third has left.
    /// </summary>
    private readonly List<VehicleController> _InteractingVehicles = [];

    public event Action<VehicleController>? OnEnter, OnExit;

    public bool ContainsVehicle(VehicleController vehicle) => _InteractingVehicles.Contains(vehicle);

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetAbove<VehicleController>() is not { } vehicle)
            return;

        _InteractingVehicles.Add(vehicle);
        OnEnter?.Invoke(vehicle);
    }

    void ITriggerListener.OnTriggerExit(Collider other)
    {
        if (other.SceneObject.GetAbove<VehicleController>() is not { } vehicle)
            return;

        // Removes a single entry, so ContainsVehicle can still be true while OnExit is handled.
        _InteractingVehicles.Remove(vehicle);
        OnExit?.Invoke(vehicle);
    }
}
