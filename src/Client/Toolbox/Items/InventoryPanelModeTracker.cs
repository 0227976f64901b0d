namespace Brakmoor.Client.Toolbox;

/// <summary>Whether a panel lists the player's items or the shop's.</summary>
public enum InventoryPanelMode { Inventory = 0, Shop = 1 }

/// <summary>The mode of a panel that has two.</summary>
public sealed class InventoryPanelModeTracker(InventoryPanelMode initialMode)
{
    public event Action? OnModeChanged;

    public InventoryPanelMode CurrentMode { get; private set; } = initialMode;

    public void SetMode(InventoryPanelMode mode)
    {
        if (mode == CurrentMode)
            return;

        CurrentMode = mode;
        OnModeChanged?.Invoke();
    }
}
