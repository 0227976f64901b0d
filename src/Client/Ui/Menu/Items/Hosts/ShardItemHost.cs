using QV.UI.Menu.Inventory;

namespace QV.UI.Menu;

/// <summary>A host that shows, below a shard's card, how many have been collected and how many are needed.</summary>
public sealed class ShardItemHost : InventoryItemHost
{
    public ShardItemHost(InventoryItemWidgetType widgetType) : base(widgetType, ShardProgressItemHostAttachment.FooterHeight) =>
        Attachments = [new ShardProgressItemHostAttachment()];
}
