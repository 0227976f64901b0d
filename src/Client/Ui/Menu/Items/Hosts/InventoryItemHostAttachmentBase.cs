namespace QV.UI.Menu;

/// <summary>An add-on of an item host. It gets each item that the host shows, and decides whether to show itself.</summary>
public abstract class InventoryItemHostAttachmentBase : Element
{
    /// <summary>Asks the host to set its card up again.</summary>
    public event Action? RedrawRequested;

    /// <summary>Returns whether the attachment applies to the item.</summary>
    public abstract bool Setup(InventoryItemWidgetData data);

    /// <summary>The host has been emptied.</summary>
    public abstract void SetOff();

    protected void FireRedrawCall() => RedrawRequested?.Invoke();
}
