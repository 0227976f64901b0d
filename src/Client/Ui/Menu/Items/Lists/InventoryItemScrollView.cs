namespace QV.UI.Menu;

/// <summary>Lists items and reports clicks on them.</summary>
public sealed class InventoryItemScrollView(
    Func<InventoryItemHost> hostTemplate, ItemListLayout layout = ItemListLayout.Row, Colour? ground = null)
    : ItemScrollViewBase<InventoryItemWidgetData, InventoryItemHost>(hostTemplate, layout, ground)
{
    /// <summary>The data is null for the no-item host.</summary>
    public event Action<InventoryItemHost, InventoryItemWidgetData?>? OnHostClicked;

    protected override void InitializeHost(InventoryItemHost host) => host.Clicked += () => OnHostClicked?.Invoke(host, GetItem(host));
}
