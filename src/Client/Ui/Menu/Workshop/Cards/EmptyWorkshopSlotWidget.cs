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

/// <summary>An open bench without a recipe.</summary>
public sealed class EmptyWorkshopSlotWidget : WorkshopSlotWidgetBase
{
    private readonly Button _SelectProductionButton = new("Workshop/Slot/Choose", "plus") { Grow = 1, Height = ButtonHeight };

    public EmptyWorkshopSlotWidget() : base(WorkshopPictures.Free) =>
        Children = [Front(Explanation("Workshop/Slot/Free"), Foot(_SelectProductionButton))];

    public Action OnClicked { set => _SelectProductionButton.Clicked = value; }
}
