/*
 * Joins one selection tracker to the hosts and to outside listeners: each host is given the
 * tracker once, when it is created, and a change the tracker announces is passed on with the item
 * now selected.
 */
namespace QV.UI.Menu;

/// <summary>A list in which one item is selected. Items are compared by reference.</summary>
public sealed class SingleSelectInventoryItemScrollView : ItemScrollViewBase<InventoryItemWidgetData, InventoryItemHostSelected>
{
    private readonly InventoryItemSingleSelectionTracker _SelectionTracker = new();

    public SingleSelectInventoryItemScrollView(
        Func<InventoryItemHostSelected> hostTemplate, ItemListLayout layout = ItemListLayout.Grid, Colour? ground = null)
        : base(hostTemplate, layout, ground) =>
        _SelectionTracker.OnSelectedItemsUpdated += () => OnSelectedItemUpdated?.Invoke(SelectedItem);

    public event Action<InventoryItemWidgetData?>? OnSelectedItemUpdated;

    public InventoryItemWidgetData? SelectedItem => _SelectionTracker.SelectedItem;

    /// <param name="item">Null selects the no-item host.</param>
    public void SetSelectedItem(InventoryItemWidgetData? item) => _SelectionTracker.AddSelected(item);

    /// <param name="item">Null clears the mark.</param>
    public void SetEquippedItem(InventoryItemWidgetData? item)
    {
        // Visits hidden hosts too, so a mark left on an earlier item is cleared. Without the null
        // check, a null item would mark hosts whose CurrentData is null. Marks follow what the
        // hosts hold at the time of the call.
        foreach (var host in Hosts)
            host.SetEquipped(item != null && host.CurrentData == item);
    }

    protected override void InitializeHost(InventoryItemHostSelected host) => host.InitializeSelection(_SelectionTracker);
}
