/*
 * Hands the injected widget service to each host as the list creates it.
 */
using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>Lists items of the inventory, or rewards.</summary>
public sealed class InventoryItemScrollView(Func<InventoryItemHost> hostTemplate)
    : ItemScrollViewBase<InventoryItemWidgetData, InventoryItemHost>(hostTemplate)
{
    [Dependency] private readonly ItemWidgetConstructionService _ItemWidgetConstructionService = null!;

    protected override void Initialize()
    {
        // The base list initializes itself before it creates hosts, so the service is injected by
        // the time InitializeHost needs it.
        base.Initialize();
        this.Inject();
    }

    protected override void InitializeHost(InventoryItemHost host) => host.InitWidgetConstruction(_ItemWidgetConstructionService);
}
