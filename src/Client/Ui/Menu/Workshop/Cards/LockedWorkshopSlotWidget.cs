using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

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
