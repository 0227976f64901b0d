using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A bench that is for sale.</summary>
[WorkshopWidgetTemplateName("PurchasableUnlockedSlot")]
public sealed class PurchasableWorkshopSlot : WorkshopSlotWidgetBase
{
    private readonly Button _Button = new("Menu/UI/Interaction/Purchase") { Grow = 1, Height = ButtonHeight };

    public PurchasableWorkshopSlot() : base(WorkshopPictures.ForSale) =>
        Children = [Front(Explanation("Workshop/Slot/ForSale"), Foot(_Button))];

    public Action OnPurchaseIntended { set => _Button.Clicked = value; }

    public void SetupPrice(IEnumerable<InventoryItemData>? price) => _Button.ShowPrice(price);
}
