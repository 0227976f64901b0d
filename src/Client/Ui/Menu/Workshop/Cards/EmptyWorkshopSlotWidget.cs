using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>An open bench without a recipe.</summary>
public sealed class EmptyWorkshopSlotWidget : WorkshopSlotWidgetBase
{
    private readonly Button _SelectProductionButton = new("Workshop/Slot/Choose", "plus") { Grow = 1, Height = ButtonHeight };

    public EmptyWorkshopSlotWidget() : base(WorkshopPictures.Free) =>
        Children = [Front(Explanation("Workshop/Slot/Free"), Foot(_SelectProductionButton))];

    public Action OnClicked { set => _SelectProductionButton.Clicked = value; }
}
