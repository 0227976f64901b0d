/*
 * Hands its fixed mode to the tracker last given to Notify; a click before that does nothing.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Toolbox;

/// <summary>Switches a tracker to one mode.</summary>
public sealed class InventoryPanelModeSelectButton(InventoryPanelMode mode, string key)
    : Button(key), IInterested<InventoryPanelModeTracker>
{
    private InventoryPanelModeTracker? _Item;

    public void Notify(InventoryPanelModeTracker item) => _Item = item;

    protected override void OnCreated() => Clicked += () => _Item?.SetMode(mode);
}
