/*
 * Holds the three widgets at the bottom of the holiday panel: the free points, the points held and
 * the progress to the next reward. None of them reads the holiday service. The panel passes the
 * values to each Setup and has to call it again when they change, while the actions of the two
 * points buttons are fixed in the constructors.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The button that takes the free points, or the time until the next ones.</summary>
public sealed class FreeHolidayPointsWidget : Panel
{
    private const float TextLeft = 168;

    private readonly Button _TakeButton;
    private readonly Countdown _NextPointsTimerController;

    public FreeHolidayPointsWidget(Action onTake)
    {
        Width = 448;
        Children =
        [
            new Image(HolidayEmblems.Lantern) { Left = Space.Part, Width = 136, Height = 136 },
            new Label("Menu/UI/Holiday/FreePoints") { Left = TextLeft, Right = Space.Part, Top = 24 },
            _TakeButton = new Button { Left = TextLeft, Right = 24, Top = 80, Height = 80, Clicked = onTake },
            _NextPointsTimerController = new Countdown(TextStyles.Heading) { Left = TextLeft, Top = 80, Height = 72, Colour = Hue.Fog },
        ];
    }

    /// <param name="timeLeft">Null if the points are ready.</param>
    public void Setup(int freePointsCount, Func<TimeSpan>? timeLeft, Action onTimerComplete)
    {
        // The button and the countdown share one place in the panel, so they are switched by
        // opposite tests and never show together.
        _TakeButton.IsActive = timeLeft == null;
        _TakeButton.Caption.SetLocalized("Menu/UI/Holiday/TakePoints", freePointsCount);
        _NextPointsTimerController.IsActive = timeLeft != null;
        // The countdown does not swap itself for the button at the end. The callback has to call
        // Setup again with a null time, as ShowFreePoints does once the points are ready.
        if (timeLeft != null)
            _NextPointsTimerController.Start(timeLeft, onTimerComplete);
    }
}

/// <summary>The points that the player holds, and the button that turns them into progress.</summary>
public sealed class UseHolidayPointsWidget : Panel
{
    private const float TextLeft = 184;

    private readonly InventoryItemHost _InventoryItemHost;
    private readonly Label _caption;
    private readonly Button _useButton;

    public UseHolidayPointsWidget(Action onUse)
    {
        Width = 656;
        Children =
        [
            _InventoryItemHost = new InventoryItemHost(InventoryItemWidgetType.Small) { Left = 12, Width = 152, Height = 160 },
            _caption = new Label { Left = TextLeft, Right = 24, Top = 12 },
            _useButton = new Button("Menu/UI/Holiday/UsePoints")
            {
                Left = TextLeft, Right = 24, Top = 60, Height = 104, Role = Role.Main, Clicked = onUse,
            },
        ];
    }

    public void Setup(string currencyId, int pointsCount)
    {
        // The count goes into the descriptor, so the card is built from the currency and its
        // amount together.
        var points = ContainerHolder.Container.Require<ItemsService>().GetItemDescriptor(currencyId, pointsCount);
        _InventoryItemHost.SetHostData(new InventoryItemWidgetData(points, showInfo: true, fullRP: false));
        // With no points the card turns grey and the button is disabled, so the use action cannot
        // be started from an empty balance; the caption below follows the same test.
        _InventoryItemHost.IsGreyed = _useButton.IsDisabled = pointsCount < 1;
        _caption.SetLocalized(pointsCount < 1 ? "Menu/UI/Holiday/NoPoints" : "Menu/UI/Holiday/YourPoints");
    }
}

/// <summary>The progress between the previous step and the next one, and the button that explains holidays.</summary>
public sealed class NextRewardProgressWidget : Row
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly Heading _NextRewardProgressText;

    public NextRewardProgressWidget()
    {
        Height = 56;
        Gap = 12;
        Children =
        [
            new Label("Menu/UI/Holiday/NextPresent") { Colour = Hue.Fog, Style = TextStyles.Callout },
            new Icon("lantern", 36) { Colour = Hue.Ember },
            _NextRewardProgressText = new Heading(),
            new IconButton("info", 48) { Clicked = OpenInfo },
        ];
    }

    /// <summary>
    /// Both numbers count from the previous step's cost. With steps at 100 and 250, 180 points read
    /// "80 / 150". The minimum caps the first number, so 300 points read "150 / 150" and not "200 /
    /// 150".
    /// </summary>
    public void Setup(int current, int last, int next) =>
        _NextRewardProgressText.Value = $"{Math.Min(current, next) - last} / {next - last}";

    protected override void OnCreated() => this.Inject();

    private void OpenInfo() => _UIWindowsService.OpenInfoWindow<EventInfoWindowLayout>(this);
}
