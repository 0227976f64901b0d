using QV.UI.ItemWidget;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The idle cells of the roulette's strip, by the kind of card that they hold, so that a cell can keep its card.</summary>
public sealed class RouletteItemPoolFast(RouletteItemWidget template, Element host) : IFastScrollLayoutWidgetPool<InventoryItemWidgetData>
{
    private readonly SceneObjectPool PoolComplex = new(template) { Host = host }, PoolSimple = new(template) { Host = host };

    public void Push(IFastScrollLayoutWidget<InventoryItemWidgetData> widget)
    {
        var cell = (RouletteItemWidget)widget;
        PoolFor(cell.CurrentData!).Keep(cell);
    }

    public IFastScrollLayoutWidget<InventoryItemWidgetData> Pop(InventoryItemWidgetData item)
    {
        var cell = (RouletteItemWidget)PoolFor(item).Fetch();
        cell.IsActive = true;
        return cell;
    }

    public IFastScrollLayoutWidget<InventoryItemWidgetData> GetSource() => template;

    private SceneObjectPool PoolFor(InventoryItemWidgetData item) =>
        ItemWidgetConstructionService.IsSimpleType(item.Descriptor.ItemDef.ItemType) ? PoolSimple : PoolComplex;
}
