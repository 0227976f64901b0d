namespace QV.UI.Menu;

/// <summary>Tracks which items of a list are selected.</summary>
public interface IInventoryItemSelectionTracker
{
    event Action? OnSelectedItemsUpdated;

    /// <param name="quite">Suppresses the event.</param>
    void AddSelected(InventoryItemWidgetData? item, bool quite = false);

    /// <param name="quite">Suppresses the event.</param>
    void RemoveSelected(InventoryItemWidgetData? item, bool quite = false);

    bool IsSelected(InventoryItemWidgetData? item);
}
