namespace QV.UI.Menu;

/// <summary>What one item widget shows.</summary>
public class InventoryItemWidgetData(InventoryItemDescriptor descriptor, bool showInfo, bool fullRP)
{
    public InventoryItemDescriptor Descriptor { get; set; } = descriptor;

    /// <summary>The widget has an info icon, and a click opens the item's window.</summary>
    public bool ShowInfo { get; set; } = showInfo;

    /// <summary>A chassis shows the battle value of the whole vehicle, parts included.</summary>
    public bool ShowAssembledRP { get; set; } = fullRP;

    /// <summary>The energy badge is coloured by <see cref="CanBeEquiped"/>.</summary>
    public bool ShowCanBeEquipedInfo { get; private set; }

    public bool CanBeEquiped { get; private set; }

    public void SetCanBeEquipedInfo(bool canBeEquiped)
    {
        CanBeEquiped = canBeEquiped;
        ShowCanBeEquipedInfo = true;
    }
}
