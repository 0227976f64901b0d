using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>Shows an item with a pooled widget of its size, and gives that back when it is emptied.</summary>
public class InventoryItemHost(InventoryItemWidgetType widgetType) : ItemHostBase<InventoryItemWidgetData>
{
    private ItemWidgetConstructionService? _ItemWidgetConstructionService;
    private InventoryItemWidgetBase? _CurrentWidget;

    /// <summary>What the widget fills.</summary>
    public virtual Element Host => this;

    /// <summary>None while it is empty.</summary>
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
