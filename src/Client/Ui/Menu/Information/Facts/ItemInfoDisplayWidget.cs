namespace QV.UI.Menu.InfoDisplayWidgets;

/// <summary>Shows one fact about an item. Its container injects it.</summary>
public abstract class ItemInfoDisplayWidget : Column
{
    public abstract void DisplayInfo(InventoryItemDescriptor descriptor);
}
