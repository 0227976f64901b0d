using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>An idle bench that remembers its last recipe.</summary>
public sealed class RepeatProductionWidget : WorkshopProductionWidgetBase
{
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly Amount _TimeDisplay = new() { Colour = Hue.Fog };
    private readonly Button _CancelButton = CreateCancelButton();
    private readonly Button _RepeatButton = new(icon: "reload") { Grow = 1, Height = ButtonHeight };

    public RepeatProductionWidget() : base(WorkshopPictures.Resting, new WorkshopProductionWidgetCore(Hue.Gorse))
    {
        Core.Status.Children = [new Icon("reload", 28) { Colour = Hue.Fog }, _TimeDisplay];
        Children = [Core, Front(Foot(_CancelButton, _RepeatButton))];
    }

    public Action OnClearButtonClicked { set => _CancelButton.Clicked = value; }

    public Action OnRepeatButtonClicked { set => _RepeatButton.Clicked = value; }

    public void SetupProductionRestartInfo()
    {
        var (duration, _, cost) = Core.GetProductionDetails();
        _RepeatButton.ShowPrice(cost);
        _TimeDisplay.Value = WorkshopService.FormatProductionTimeLocalized(duration, _Localization);
    }
}
