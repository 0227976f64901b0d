using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A bench whose shards can be collected.</summary>
public sealed class CompletedProductionWidget : WorkshopProductionWidgetBase
{
    private readonly Button _TakeButton = new("Workshop/Slot/Collect", "shard") { Grow = 1, Height = ButtonHeight, News = "" };
    private readonly Button _TickButton = new IconButton("check") { Top = 192, IconSize = 36, Role = Role.Done };

    public CompletedProductionWidget() : base(WorkshopPictures.Done, new WorkshopProductionWidgetCore(Hue.Success))
    {
        Core.Status.Children =
            [new Icon("check", 28) { Colour = Hue.Success }, new Amount("Workshop/Panel/Slot/Done") { Colour = Hue.Success }];
        Children = [Core, _TickButton, Front(Foot(_TakeButton))];
    }

    public override Colour FrontColour => Colour.Mix(Hue.Slate, Hue.LichenDeep, .6f);

    public Action OnTakeButtonClicked { set => _TakeButton.Clicked = _TickButton.Clicked = value; }
}
