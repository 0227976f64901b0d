namespace QV.UI.Menu;

/// <summary>The size of an item widget.</summary>
public enum InventoryItemWidgetType
{
    None = 0,
    Small = 1,
    Big = 2,
}
