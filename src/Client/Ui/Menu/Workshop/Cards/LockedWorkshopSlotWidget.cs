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

/// <summary>A bench that opens at a player level.</summary>
[WorkshopWidgetTemplateName("LevelLockedWorkshopSlotWidget")]
public sealed class LockedWorkshopSlotWidget : WorkshopSlotWidgetBase
{
    private readonly Label _LockReasonLabel = new();

    public LockedWorkshopSlotWidget() : base(WorkshopPictures.Locked) => Children =
    [
        Front(
            Explanation("Workshop/Slot/Locked"),
            Foot(new Plate(Hue.Peat)
            {
                Grow = 1, Height = ButtonHeight, Flow = Flow.CentredRow, Gap = 12, Children = [new Icon("lock"), _LockReasonLabel],
            })),
    ];

    public void SetupLockLevel(int level) => _LockReasonLabel.SetLocalized("Workshop/Slot/Level", level);
}
