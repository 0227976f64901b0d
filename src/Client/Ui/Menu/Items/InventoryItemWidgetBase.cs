namespace QV.UI.Menu;

/// <summary>Draws one item and fills its host. Widgets are pooled, so <see cref="Setup"/> must set everything.</summary>
public abstract class InventoryItemWidgetBase : Element
{
    public const string Folder = "Prefabs/UI/Base";

    protected InventoryItemWidgetBase() => Inset = 0;

    /// <summary>Null before the first <see cref="Setup"/>.</summary>
    public InventoryItemWidgetData? Data { get; private set; }

    public virtual void Setup(InventoryItemWidgetData data) => Data = data;
}
