namespace QV.UI.Menu.Inventory;

/// <summary>An attachment that is shown only for one kind of descriptor.</summary>
public abstract class SubclassBasedItemHostAttachment<T> : InventoryItemHostAttachmentBase where T : InventoryItemDescriptor
{
    protected SubclassBasedItemHostAttachment() => IsActive = false;

    /// <summary>Null while the attachment is hidden.</summary>
    public T? Descriptor { get; private set; }

    public override bool Setup(InventoryItemWidgetData data)
    {
        Descriptor = data.Descriptor as T;
        IsActive = Descriptor != null;
        if (Descriptor != null)
            HandleDescriptor(Descriptor);

        return IsActive;
    }

    public override void SetOff()
    {
        Descriptor = null;
        IsActive = false;
    }

    protected abstract void HandleDescriptor(T item);
}
