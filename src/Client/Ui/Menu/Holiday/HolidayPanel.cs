/*
 * Shows the running holiday on a full page. Setup chooses texts and pictures by the holiday's
 * type, and UpdateVisual then copies the service's state into the widgets; it runs again when an
 * item is added or points are used. The panel stores no progress of its own. The rewards are
 * filled in from the progress bar's callback, so after an animation they change only once the
 * lights have arrived.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The running holiday: its steps hang from a string of lanterns, above the free and the collected points.</summary>
public sealed class HolidayPanel : MenuRegisteredPanel
{
    /// <summary>Added to timers, so that they end after the moment that they wait for.</summary>
    public const float SafetySeconds = .49f;

    [Dependency] private readonly HolidayService _HolidayService = null!;

    private readonly MenuPage _page;
    private readonly LargeImage _sky = new();
    private readonly HolidayProgressBar _HolidayProgressBar = new();
    private readonly Element _EventInProgressState, _EventCompletedState;
    private readonly Image _emblem, _largeEmblem;
    private readonly Body _motto;
    private readonly NextRewardProgressWidget _NextRewardProgressWidget;
    private readonly FreeHolidayPointsWidget _FreeHolidayPointsWidget;
    private readonly UseHolidayPointsWidget _UseHolidayPointsWidget;

    public HolidayPanel()
    {
        Name = nameof(HolidayPanel);
        IsActive = false;
        Children =
        [
            _page = new MenuPage("")
            {
                Backdrop = [new ScreenGround(), _sky, _HolidayProgressBar],
                Content =
                [
                    _EventInProgressState = new Element
                    {
                        Left = 0, Right = 0, Bottom = 0, Height = 184,
                        Children =
                        [
                            _emblem = new Image { Left = -Space.Part, Bottom = -4, Width = 208, Height = 208 },
                            _motto = new Body { Left = 200, Top = -4, Width = 480, Height = 108, Lines = 3, Halo = Hue.Halo },
                            _NextRewardProgressWidget = new NextRewardProgressWidget { Left = 200, Bottom = Space.Part },
                            _FreeHolidayPointsWidget = new FreeHolidayPointsWidget(TakeFreePoints) { Right = 672 },
                            _UseHolidayPointsWidget = new UseHolidayPointsWidget(UsePoints) { Right = 0 },
                        ],
                    },
                    _EventCompletedState = new Element
                    {
                        Children =
                        [
                            _largeEmblem = new Image { Width = 520, Height = 520 },
                            new Heading("Menu/UI/Holiday/Completed") { Bottom = 56, ForceCase = CapsMode.None, Halo = Hue.Halo },
                        ],
                    },
                ],
            },
        ];
    }

    public override void Setup(SetupDataContainer container)
    {
        var type = _HolidayService.CurrentHolidayType;
        if (type == HolidayType.None)
            return;

        _page.Title.SetLocalized($"Holidays/Title/{type}");
        _motto.SetLocalized($"Holidays/Text/{type}");
        _emblem.Sprite = _largeEmblem.Sprite = HolidayEmblems.All.Find($"{type}");
        // The expression copies the sky and changes the copy for a full page, so the one that
        // HolidayEmblems hands to the home button keeps its look.
        var sky = HolidayEmblems.SkyOf(type) with { Ground = Hue.Ink, Cut = null, HasVillage = true };
        _sky.Sprite = sky.Sized(Posters.Width, Posters.Height);
        // With init set, the bar jumps to its position instead of animating from an earlier one.
        UpdateVisual(init: true);
    }

    protected override void OnInitializing() => this.ListenWhileEnabled<ItemAddedSignal>(_ => UpdateVisual(init: false));

    private void UpdateVisual(bool init)
    {
        // Setup's own check is not enough, because the signal can call this method after the
        // holiday has ended.
        if (_HolidayService.CurrentHolidayType == HolidayType.None)
            return;

        _EventCompletedState.IsActive = _HolidayService.EventCompleted;
        // The progress bar sits in the page's backdrop, outside the element for the running state,
        // so it has to be switched along with it.
        _EventInProgressState.IsActive = _HolidayProgressBar.IsActive = !_HolidayService.EventCompleted;
        // The widgets set up below are hidden once the event is completed, so their values can
        // stay as they are.
        if (_HolidayService.EventCompleted)
            return;

        ShowFreePoints();
        _UseHolidayPointsWidget.Setup(_HolidayService.HolidayCurrencyId, _HolidayService.ReadyToUsePoints);
        _NextRewardProgressWidget.Setup(_HolidayService.CurrentPoints, _HolidayService.PreviousStepCost, _HolidayService.NextStepCost);
        // SetupRewards has to wait for the callback: the bar creates its step widgets during its
        // first Setup, and until then Steps is empty.
        _HolidayProgressBar.Setup(_HolidayService.CurrentPoints, _HolidayService.RewardsCosts, force: init, () => SetupRewards(init));
    }

    /// <summary>
    /// A null time means that the points can be taken now. Otherwise the countdown gets a function
    /// for the time left and calls ShowFreePoints again at the end. SafetySeconds delays that call
    /// until the points should be ready, so that it brings up the button and not another countdown.
    /// </summary>
    private void ShowFreePoints() => _FreeHolidayPointsWidget.Setup(
        _HolidayService.FreePoints,
        _HolidayService.FreePointsReady ? null : () => TimeSpan.FromSeconds(_HolidayService.NextFreePointsInSeconds + SafetySeconds),
        ShowFreePoints);

    private void SetupRewards(bool init)
    {
        // The bar has a fixed number of widgets. Steps beyond it are logged and not shown.
        if (_HolidayService.StepsCount > _HolidayProgressBar.Steps.Count)
            EngineLog.Error("too much rewards steps!");

        foreach (var (step, widget) in _HolidayProgressBar.Steps.Index())
        {
            // Widgets without a step are hidden: with five steps, those at 5, 6 and 7 are off. The
            // loop's step is a new variable on each pass, so each click action keeps its own
            // number.
            widget.IsActive = step < _HolidayService.StepsCount;
            if (widget.IsActive)
                widget.Setup(Describe(step), () => _HolidayService.TakeReward(step), init);
        }
    }

    /// <summary>
    /// StepsAhead is 0 for the next step, negative for those before it and positive for those after
    /// it. With NextStep at 3, step 5 gives 2 and step 1 gives -2.
    /// </summary>
    private HolidayStep Describe(int step) => new(
        _HolidayService.GetStepRewards(step),
        _HolidayService.GetStepCostRelative(step),
        _HolidayService.StepOpened(step),
        _HolidayService.StepCompleted(step),
        StepsAhead: step - _HolidayService.NextStep);

    private void TakeFreePoints() => _HolidayService.TakeFreePoints();

    private void UsePoints()
    {
        // Only a successful use redraws the panel, and with init off the lights move to the new
        // position.
        if (_HolidayService.UsePoints())
            UpdateVisual(init: false);
    }
}
