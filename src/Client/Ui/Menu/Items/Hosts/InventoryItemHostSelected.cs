/*
 * Ties a host's selection frame to a selection tracker. A click hands the shown item to the
 * tracker, and the frame follows the tracker's answer, which is asked for on each tracker update
 * and whenever the host is filled or emptied. Until InitializeSelection has run, the answer counts
 * as not selected.
 */
namespace QV.UI.Menu;

/// <summary>A host in a list from which the player picks. An empty one stands for picking nothing.</summary>
public sealed class InventoryItemHostSelected(InventoryItemWidgetType widgetType, float footerHeight = 0)
    : InventoryItemHost(widgetType, footerHeight)
{
    private IInventoryItemSelectionTracker? _SelectionTracker;

    public void InitializeSelection(IInventoryItemSelectionTracker selectionTracker)
    {
        _SelectionTracker = selectionTracker;
        selectionTracker.OnSelectedItemsUpdated += CheckSelectedSatate;
        Clicked += SelectMe;
    }

    public override void SetHostData(InventoryItemWidgetData data)
    {
        // Has to come first, because the check reads CurrentData, which the base call replaces.
        base.SetHostData(data);
        CheckSelectedSatate();
    }

    public override void SetHostEmpty()
    {
        base.SetHostEmpty();
        CheckSelectedSatate();
    }

    public void SetSelected(bool selected) => IsSelected = selected;

    public void SetEquipped(bool equipped) => IsEquipped = equipped;

    private void SelectMe() => _SelectionTracker?.AddSelected(CurrentData);

    private void CheckSelectedSatate() => SetSelected(_SelectionTracker?.IsSelected(CurrentData) ?? false);
}
