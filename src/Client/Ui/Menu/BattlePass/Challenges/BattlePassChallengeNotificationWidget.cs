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
    private const float SliderSpeed = 3, _HoldDuration = 1.2f, DropSeconds = .26f, ToastTop = 136;

    [Dependency] private readonly BattlePassNotificationService _NotificationService = null!;
    [Dependency] private readonly ChallengesService _ChallengesService = null!;
    [Dependency] private readonly ISceneStatus _sceneStatus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Entrance _ShowAnimation;
    private readonly Panel _plate;
    private readonly Image _Icon;
    private readonly Text _ChallengeTitleLabel, _ChallengeProgressLabel;
    private readonly Bar _ChallengeProgressSlider;
    private readonly BattlePassNotificationService.NotificationHandler _handler;
    private bool _AnimationRunning;

    public BattlePassChallengeNotificationWidget()
    {
        _handler = RunNotification;
        Inset = 0;
        Components = [new Canvas(), new CanvasGroup { BlocksPointer = false }];
        Children =
        [
            _ShowAnimation = new Entrance(DropSeconds)
            {
                Top = ToastTop, Width = 720, Height = 112, From = new Vector2(0, ToastTop), Easing = Ease.Pop,
                Children =
                [
                    _plate = new Panel { Inset = 0 },
                    _Icon = new Image { Left = Space.Part, Width = 88, Height = 88 },
                    new Row
                    {
                        Left = 120, Right = Space.Panel, Top = Space.Part, Gap = Space.Part,
                        Children =
                        [
                            _ChallengeTitleLabel = new Label { Grow = 1, Style = TextStyles.Callout },
                            _ChallengeProgressLabel = new Label(),
                        ],
                    },
                    _ChallengeProgressSlider = new Bar(Hue.Gorse) { Left = 120, Right = Space.Panel, Top = 68, Height = 20 },
                ],
            },
        ];
    }

    protected override void OnStart() => this.Inject();

    protected override void OnDisabled()
    {
        _ShowAnimation.Rewind();
        _AnimationRunning = false;
    }

    // Nobody would see a toast behind the loading screen or a window.
    protected override void OnUpdate()
    {
        if (!_AnimationRunning && !_sceneStatus.IsLoading && !_UIWindowsService.AnyWindow)
            _NotificationService.ProvideNotificationData(_handler);
    }

    private void RunNotification(ChallengeDef challenge, int previousProgress, int progress, bool isComplete)
    {
        _AnimationRunning = true;
        _plate.Colour = Hue.Peat;
        _Icon.Sprite = challenge.FindIcon();
        _ChallengeTitleLabel.Value = _ChallengesService.GetChallengeDescription(challenge);
        _ChallengeProgressLabel.Value = $"{progress.ToCleverSymbolString()}/{challenge.CollectAmount.ToCleverSymbolString()}";
        _ChallengeProgressSlider.Value = (float)previousProgress / challenge.CollectAmount;
        StartRoutine(Play((float)progress / challenge.CollectAmount, isComplete));
    }

    private IEnumerator Play(float progress, bool isComplete)
    {
        yield return RoutineHelpers.NeverRushed.LaunchDriver0to1(_ShowAnimation.Driver);
        yield return SliderAnimation.AnimateRoutine(_ChallengeProgressSlider, progress, SliderSpeed);
        if (isComplete)
        {
            _AudioService.PlaySound2D("StepCompleted");
            yield return this.Run(Motion.Reward, t => _plate.Colour = Colour.Mix(Hue.Peat, Hue.LichenDeep, t));
        }

        yield return Wait.RealSeconds(_HoldDuration);
        yield return RoutineHelpers.NeverRushed.LaunchDriver(_ShowAnimation.Driver, 0);
        _AnimationRunning = false;
    }
}
