using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu.Base;

namespace QV.UI.Menu.Inventory;

/// <summary>The price below a small card, in lists where buying is done through the action menu.</summary>
public sealed class PriceItemHostAttachment : SubclassBasedItemHostAttachment<PurchasableInventoryItemDescriptor>
{
    public const float FooterHeight = 36;

    private readonly CurrencyDisplayWidget _price;

    public PriceItemHostAttachment() =>
        Children = [_price = new CurrencyDisplayWidget(TextStyles.Callout) { Bottom = 0, Height = 32, ShortensAmount = false }];

    protected override void HandleDescriptor(PurchasableInventoryItemDescriptor item)
    {
        _price.IsActive = item.Price.Count > 0;
        if (item.Price is [var price, ..])
            _price.Refresh(price);
    }
}
