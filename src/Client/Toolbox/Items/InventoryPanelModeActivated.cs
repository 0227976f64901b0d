/*
 * Follows the tracker given to Notify, setting the object's state at once and again on each mode
 * change.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>Keeps its object active in one mode only, or in all others.</summary>
public sealed class InventoryPanelModeActivated(InventoryPanelMode requiredMode, bool inverted = false)
    : Component, IInterested<InventoryPanelModeTracker>
{
    private InventoryPanelModeTracker? _Tracker;

    public void Notify(InventoryPanelModeTracker item)
    {
        // Otherwise a replaced tracker would go on switching this object.
        _Tracker?.OnModeChanged -= SetActiveState;
        _Tracker = item;
        item.OnModeChanged += SetActiveState;
        SetActiveState();
    }

    protected override void OnDestroyed() => _Tracker?.OnModeChanged -= SetActiveState;

    /// <summary>
    /// Compares left to right: if Shop is required and inverted is true, Inventory gives false !=
    /// true, so the object is active.
    /// </summary>
    private void SetActiveState() => SceneObject.IsActive = _Tracker?.CurrentMode == requiredMode != inverted;
}
