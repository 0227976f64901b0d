using QV.UI.Menu.Inventory;

namespace QV.UI.Menu;

/// <summary>A host with a buy button below the card, shown for items that are for sale.</summary>
public sealed class PurchaisableItemHost : InventoryItemHost
{
    private readonly PurchaseInteractionItemHostAttachment _purchase;

    public PurchaisableItemHost(InventoryItemWidgetType widgetType, bool showItemAddedWindow = true)
        : base(widgetType, PurchaseInteractionItemHostAttachment.FooterHeight) =>
        Attachments = [_purchase = new PurchaseInteractionItemHostAttachment { ShowItemAddedWindow = showItemAddedWindow }];

    public SceneObject BuyButtonRoot => _purchase.BuyButtonRoot;
}
