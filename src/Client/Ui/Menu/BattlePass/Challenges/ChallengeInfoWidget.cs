/*
 * Draws one challenge card and supplies its animations, while subclasses decide where the parts
 * go. A subclass constructor hands its layers to Build; later Setup chooses between the open and
 * the locked layer and, for an open card, calls Show to fill in texts, bar and icon. The animation
 * methods return routines for the caller to run, for a finished card in the order bar, cross-fade,
 * flight. Setup undoes what they leave behind, so one card can serve many challenges.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The card of a challenge: running, finished or locked. Subclasses place its parts.</summary>
public abstract class ChallengeInfoWidget : Element
{
    public const string Folder = "Prefabs/UI/BattlePass";

    /// <summary>
    /// The fade lasts 1 / 3 second, as its speed is inverted into a duration. The slider speed is a
    /// rate of approach, raised by half for a target below 1. The arc peaks at 80 halfway through
    /// the eased flight.
    /// </summary>
    private const float SliderSpeed = 3, StateFadeSpeed = 3, FlightArc = 80;

    [Dependency] protected readonly BattlePassChallengesPanelProgressService _ProgressSaver = null!;
    [Dependency] protected readonly ChallengesService _ChallengeService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    private readonly CanvasGroup _card = new(), UsualState = new(), RewardState = new();
    private readonly Canvas _flightCanvas = new() { IsEnabled = false };
    private readonly CullStateChecker _CullStateChecker = new();
    private readonly ChallengeWidgetInterpolator PositionInterpolator;
    /// <summary>
    /// Null until Build has run. Setup uses both, so each subclass constructor must call Build.
    /// </summary>
    private Element _open = null!, LockedState = null!;
    /// <summary>
    /// Set by Show before ShowCount first reads it.
    /// </summary>
    private int _goal;

    protected ChallengeInfoWidget()
    {
        // The curves are read at the eased time. The fade stays at 0 up to .8, so the card is
        // opaque for most of the flight; at .9 its alpha is .5, and at 1 it is gone.
        PositionInterpolator = new ChallengeWidgetInterpolator
        {
            CanvasGroup = _card,
            TimeCurve = Curve.EaseInOut((0, 0), (1, 1)),
            YOffsetCurve = Curve.EaseInOut((0, 0), (.5f, FlightArc), (1, 0)),
            AlphaCurve = Curve.Linear((0, 0), (.8f, 0), (1, 1)),
        };
        Components = [_card, _flightCanvas, PositionInterpolator];
        _CullStateChecker.OnInitialized += ReportVisibility;
        _CullStateChecker.OnCullStateChanged += _ => ReportVisibility();
    }

    public event Action<string?>? ChallengeInfoUpdated;

    /// <summary>Null for a locked card.</summary>
    public string? ChallengeId { get; private set; }

    protected Image Icon { get; } = new();
    protected Label Title { get; } = new();
    protected Body Description { get; } = new();
    protected Text Progress { get; } = new Label();
    protected Bar ProgressSlider { get; } = new(Hue.Gorse) { Track = Hue.Ink };
    private Heading RewardText { get; } = new() { Colour = Hue.Lichen };

    /// <summary>Shows the progress that was last seen. If any argument is null, the card is locked.</summary>
    public void Setup(ChallengeState? challengeState, BattlePassChallengeState? bpChallengeState, BattlePassChallenge? def)
    {
        // Set before the event and the visibility report below, which both pass it on.
        ChallengeId = challengeState?.Id;
        ChallengeInfoUpdated?.Invoke(ChallengeId);
        // A flight leaves the card at its target, faded and on its own canvas, and a cross-fade
        // leaves the usual state inactive. A reused card would keep all that without these resets.
        Box.LocalPosition = Vector3.Zero;
        Box.LocalScale = Vector3.One;
        _card.Alpha = UsualState.Alpha = 1;
        _flightCanvas.IsEnabled = false;
        UsualState.SceneObject.IsActive = true;
        RewardState.SceneObject.IsActive = false;
        LockedState.IsActive = challengeState == null || bpChallengeState == null || def == null;
        _open.IsActive = !LockedState.IsActive;
        if (_open.IsActive)
            Show(challengeState!, def!);
        // A card that stays in view may see no change of its cull state, so the new id has to be
        // reported here.
        if (!_CullStateChecker.CullState)
            ReportVisibility();
    }

    /// <summary>
    /// The target is a part of the goal and is clamped to 1, so 12 of 10 ends at a full bar and a
    /// count of 10/10.
    /// </summary>
    public IEnumerator RefreshProgressAnimationRoutine(float target) =>
        SliderAnimation.AnimateRoutine(ProgressSlider, target, SliderSpeed, ShowCount);

    public IEnumerator ChangeToCompletedWithFadeAnimationRoutine() =>
        StatesTransitionWithFadeAnimation.AnimateRoutine(UsualState, RewardState, StateFadeSpeed);

    /// <summary>
    /// Not an iterator: the canvas is enabled and the start position and scale are taken at the
    /// call, so call it only when the flight is to begin.
    /// </summary>
    public IEnumerator FlyAwayAnimationRoutine(Element finish)
    {
        // A canvas of its own lifts the card out of its list's clipping.
        _flightCanvas.IsEnabled = true;
        return FlyAwayAnimation.AnimateRoutine(PositionInterpolator, finish);
    }

    public IEnumerator AppearAnimationRoutine() => FadeAndScaleAnimation.AnimateRoutine(_card, 0, 1);

    /// <summary>
    /// Starts from the current alpha, so that a half-faded card does not flash to full first.
    /// </summary>
    public IEnumerator DisappearAnimationRoutine() => FadeAndScaleAnimation.AnimateRoutine(_card, _card.Alpha, 0);

    /// <summary>
    /// The dependency fields are null before this, so constructors and Build must not use them.
    /// </summary>
    protected override void OnCreated() => this.Inject();

    /// <summary>Assembles the card from its looks.</summary>
    /// <param name="running">Fades out when the challenge is finished.</param>
    /// <param name="finished">Shown on a green plate instead.</param>
    /// <param name="common">Lies above both.</param>
    protected void Build(Element running, Element finished, Element common, Element locked)
    {
        // Only the running and finished layers get a fading group. The common layer has none, so
        // icon, title and prize stay put during the cross-fade.
        running.Components = [UsualState];
        var reward = new Plate(Hue.LichenDeep) { Inset = 0, Components = [RewardState], Children = [finished] };
        Children =
        [
            _open = new Element { Inset = 0, Children = [running, reward, common] },
            LockedState = locked,
            _CullStateChecker,
            new BattlePassChallengeBadgeNotificationWidget(this),
        ];
    }

    /// <summary>
    /// Places the card's single RewardText, which Show fills, so call it once for each card.
    /// </summary>
    protected Row CreatePrize(float right, float bottom) => new()
    {
        Right = right, Bottom = bottom, Height = 48, Gap = Space.Inner,
        Children = [new Image(ChallengeIcons.Waymark) { Width = 44, Height = 44 }, RewardText],
    };

    protected static Row CreateCompleteLine(float left, float bottom) => new()
    {
        Left = left, Bottom = bottom, Height = 48, Gap = Space.Inner,
        Children = [new CheckMark(), new Label("Menu/UI/Challenges/Complete")],
    };

    protected virtual void Show(ChallengeState state, BattlePassChallenge def)
    {
        Title.SetLocalized(LocalizationKeys.GetChallengeName(def.TitleLocalizationKey()));
        Description.Value = _ChallengeService.GetChallengeDescription(def);
        _goal = def.CollectAmount;
        // Starts from the saved progress, not the current one. With 3 saved, 7 reached and a goal
        // of 10, the bar opens at .3 and the refresh then moves it to .7.
        ProgressSlider.Value = (float)_ProgressSaver.ChallengeProgress(state.Id) / _goal;
        ShowCount(ProgressSlider.Value);
        RewardText.Value = $"+{def.RewardCount.ToSpacedString()}";
        Icon.Sprite = def.FindIcon();
    }

    /// <summary>
    /// Rounds because the product may land just under a whole number, which a bare cast would cut
    /// by one. A bar at .68 of 10 shows 7.
    /// </summary>
    private void ShowCount(float part) =>
        Progress.Value = $"{((int)MathF.Round(part * _goal)).ToSpacedString()}/{_goal.ToSpacedString()}";

    /// <summary>
    /// CullState is true for a hidden card, hence the negation. The id is null for a locked card.
    /// </summary>
    private void ReportVisibility() =>
        _SignalBus.FireSignal(new BattlePassChallengeVisibleSignal(!_CullStateChecker.CullState, ChallengeId));
}
