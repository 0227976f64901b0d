using System.Collections;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;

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
