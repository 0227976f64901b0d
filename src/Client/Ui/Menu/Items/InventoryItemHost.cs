using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>Shows an item with a pooled widget, and returns the widget to the pool when emptied.</summary>
public class InventoryItemHost(InventoryItemWidgetType widgetType) : ItemHostBase<InventoryItemWidgetData>
{
    private ItemWidgetConstructionService? _ItemWidgetConstructionService;
    private InventoryItemWidgetBase? _CurrentWidget;

    /// <summary>The element that the widget fills.</summary>
    public virtual Element Host => this;

    /// <summary>Null while the host is empty.</summary>
    public InventoryItemWidgetData? CurrentData { get; private set; }

    private ItemWidgetConstructionService Widgets =>
        _ItemWidgetConstructionService ?? throw new InvalidOperationException($"{nameof(InitWidgetConstruction)} has to come first.");

    public void InitWidgetConstruction(ItemWidgetConstructionService service) => _ItemWidgetConstructionService = service;

    public override void SetHostData(InventoryItemWidgetData data)
    {
        if (_CurrentWidget == null)
            _CurrentWidget = Widgets.Pop(data, widgetType, this);
        else
            _CurrentWidget.Setup(data);

        CurrentData = data;
    }

    public override void SetHostEmpty()
    {
        CurrentData = null;
        Widgets.Push(ref _CurrentWidget, widgetType);
    }
}
