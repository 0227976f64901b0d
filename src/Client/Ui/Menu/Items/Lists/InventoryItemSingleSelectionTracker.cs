namespace QV.UI.Menu;

/// <summary>A selection of one item, or of null. It can be replaced but not removed.</summary>
public sealed class InventoryItemSingleSelectionTracker : IInventoryItemSelectionTracker
{
    public event Action? OnSelectedItemsUpdated;

    public InventoryItemWidgetData? SelectedItem { get; set; }

    public void AddSelected(InventoryItemWidgetData? item, bool quite = false)
    {
        SelectedItem = item;
        if (!quite)
            OnSelectedItemsUpdated?.Invoke();
    }

    public void RemoveSelected(InventoryItemWidgetData? item, bool quite = false) => AddSelected(SelectedItem, quite);

    public bool IsSelected(InventoryItemWidgetData? item) => item == SelectedItem;
}
