/*
 * Shows challenge progress in a plate that slides in, fills its bar, holds and slides out again.
 * While idle, OnUpdate offers a handler to the notification service each frame; the handler,
 * RunNotification, fills the plate and starts the Play routine. _AnimationRunning is the gate
 * between the two: it is raised when a toast begins and lowered by Finish, so the next one is
 * requested only after the last has ended or was cut short.
 */
using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The toast that plays the progress of challenges, one at a time.</summary>
public sealed class BattlePassChallengeNotificationWidget : Element
{
    private const float SliderSpeed = 3, _HoldDuration = 1.2f, DropSeconds = .26f, PlateWidth = 640, PlateHeight = 60, TextLeft = 72;

    [Dependency] private readonly BattlePassNotificationService _NotificationService = null!;
    [Dependency] private readonly ChallengesService _ChallengesService = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Entrance _ShowAnimation;
    private readonly Panel _plate;
    private readonly Image _Icon;
    private readonly Text _ChallengeTitleLabel, _ChallengeProgressLabel;
    private readonly Bar _ChallengeProgressSlider;
    /// <summary>
    /// One delegate made in the constructor and reused, so that polling does not allocate a new one
    /// each frame.
    /// </summary>
    private readonly BattlePassNotificationService.NotificationHandler _handler;
    private bool _AnimationRunning;
    /// <summary>
    /// Goal of the challenge on show, kept for ShowCount, which receives only the bar's fraction.
    /// </summary>
    private int _goal;

    public BattlePassChallengeNotificationWidget()
    {
        _handler = RunNotification;
        Height = 0;
        Components = [new CanvasGroup { BlocksPointer = false }];
        Children =
        [
            _ShowAnimation = new Entrance(DropSeconds)
            {
                Left = 0, Top = 0, Width = PlateWidth, Height = PlateHeight, From = new Vector2(0, PlateHeight), Easing = Ease.Pop,
                Children =
                [
                    _plate = new Panel { Inset = 0 },
                    _Icon = new Image { Left = Space.Inner, Width = 52, Height = 52 },
                    new Row
                    {
                        Left = TextLeft, Right = Space.Panel, Top = 4, Gap = Space.Part,
                        Children =
                        [
                            _ChallengeTitleLabel = new Label { Grow = 1, Style = TextStyles.Callout, ForceCase = CapsMode.None },
                            _ChallengeProgressLabel = new Label { Style = TextStyles.Callout },
                        ],
                    },
                    _ChallengeProgressSlider = new Bar(Hue.Gorse) { Left = TextLeft, Right = Space.Panel, Bottom = 8, Height = 12 },
                ],
            },
        ];
    }

    protected override void OnStart() => this.Inject();

    protected override void OnDisabled()
    {
        // Disabling can cut Play off before it reaches its own Finish. Without this reset,
        // _AnimationRunning would stay true and no further toast would be requested; the rewind
        // puts the plate back at its starting point.
        _ShowAnimation.Rewind();
        Finish();
    }

    // Nobody would see a toast behind the loading screen or a window.
    protected override void OnUpdate()
    {
        if (!_AnimationRunning && !_SceneStatus.IsLoading && !_UIWindowsService.AnyWindow)
            _NotificationService.ProvideNotificationData(_handler);
    }

    private void RunNotification(ChallengeDef challenge, int previousProgress, int progress, bool isComplete)
    {
        // Set before anything else, so that OnUpdate does not ask for another toast while this one
        // plays.
        _AnimationRunning = true;
        // Takes up room only while a toast is on show: the plate and a gap. Finish sets it back to
        // 0.
        Height = PlateHeight + Space.Inner;
        // The same plate serves each toast, and a completed challenge leaves it tinted, so the
        // colour is reset here.
        _plate.Colour = Hue.Peat;
        _Icon.Sprite = challenge.FindIcon();
        _ChallengeTitleLabel.Value = _ChallengesService.GetChallengeDescription(challenge);
        _goal = challenge.CollectAmount;
        // Bar and label work in fractions of the goal. With a goal of 50 and progress from 10 to
        // 25, the bar starts at 0.2 with a count of 10 and runs to 0.5 with a count of 25. The
        // casts keep whole-number division from turning this into 0.
        _ChallengeProgressSlider.Value = (float)previousProgress / _goal;
        ShowCount(_ChallengeProgressSlider.Value);
        StartRoutine(Play((float)progress / _goal, isComplete));
    }

    /// <summary>
    /// Called for each step of the bar, so the count runs along with it. Rounding matters because a
    /// fraction times the goal can land just below a whole number, and the cast alone would then
    /// show one too few.
    /// </summary>
    private void ShowCount(float part) => _ChallengeProgressLabel.Value =
        $"{((int)MathF.Round(part * _goal)).ToCleverSymbolString()}/{_goal.ToCleverSymbolString()}";

    private IEnumerator Play(float progress, bool isComplete)
    {
        // Each step waits for the one before: slide in, fill the bar, tint the plate if complete,
        // hold, slide out. The same driver serves both slides, run to 1 here and back to 0 at the
        // end.
        yield return RoutineHelpers.NeverRushed.LaunchDriver0to1(_ShowAnimation.Driver);
        yield return SliderAnimation.AnimateRoutine(_ChallengeProgressSlider, progress, SliderSpeed, ShowCount);
        if (isComplete)
        {
            _AudioService.PlaySound2D("StepCompleted");
            yield return this.Run(Motion.Reward, t => _plate.Colour = Colour.Mix(Hue.Peat, Hue.LichenDeep, t));
        }

        yield return Wait.RealSeconds(_HoldDuration);
        yield return RoutineHelpers.NeverRushed.LaunchDriver(_ShowAnimation.Driver, 0);
        // Comes only after the plate has slid out; giving up the height earlier would shift the
        // column while the toast is still visible.
        Finish();
    }

    /// <summary>Leaves its place in the column to the notices.</summary>
    private void Finish()
    {
        _AnimationRunning = false;
        Height = 0;
    }
}
