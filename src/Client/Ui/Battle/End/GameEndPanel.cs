using System.Collections;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>
/// The last panel of a battle. Shows the outcome, then the score and rewards, then the buttons.
/// A click, Enter or Escape skips the current animation; afterwards Enter presses the main button and Escape returns to the hangar,
/// after a question if the player has not seen the rewards yet.
/// </summary>
public sealed partial class GameEndPanel : GameRegisteredPanel, IRushable
{
    /// <summary>The last explosion is seen before the panel covers it.</summary>
    private const float AftermathSeconds = 1;

    /// <summary>Clicks are ignored for this long, as they were probably meant for the fight.</summary>
    private const float RushLockSeconds = 1.5f;

    /// <summary>A button that appears under the pointer ignores the click that was meant for what stood there before.</summary>
    private const float NewButtonLockSeconds = .5f;

    private const float RewardPanelSeconds = 0.5f, ButtonAreaSeconds = 0.25f;
    private const float ButtonHeight = 104;

    /// <summary>The battle music steps back until the scene is left.</summary>
    private const float MusicVolume = 0.6f;

    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly Entrance Caption1, _ShowRewardPanels, _ShowButtonArea;
    private readonly TeamPoints _points;
    private readonly ScoreStrip _finalScore;
    private readonly OutcomeWidget _WinOutcome;
    private readonly RewardDisplayWidget _RewardDisplayWidget;
    private readonly Button _BackToMenuButton, _NextButton;
    private Action? _RunOnEnable;
    private double _RushMinTime = double.MaxValue;
    private bool _isToldToTheEnd;

    public GameEndPanel(TeamPoints points)
    {
        _points = points;
        Children =
        [
            Caption1 = new Entrance(Motion.ScreenChange)
            {
                Inset = 0,
                Children =
                [
                    new Backdrop { Shade = Hue.Dusk },
                    _finalScore = new ScoreStrip { Top = Space.Panel },
                    new Icon("crosshair", 40) { Top = Space.Panel + 12, Colour = Hue.Fog },
                ],
            },
            new Pressable { Name = "RushButton", Inset = 0, Clicked = Rush },
            new Element
            {
                Left = 0, Right = 0, Height = 984,
                Children =
                [
                    _WinOutcome = new OutcomeWidget { Left = 0, Right = 0, Top = 80 },
                    _ShowRewardPanels = new Entrance(RewardPanelSeconds)
                    {
                        Left = 0, Right = 0, Top = 416, Height = 400, From = new Vector2(0, -Space.Edge),
                        Children = [_RewardDisplayWidget = new RewardDisplayWidget { Top = 0, Bottom = 0 }],
                    },
                    CreateRatingStage(),
                    _ShowButtonArea = new Entrance(ButtonAreaSeconds)
                    {
                        Bottom = Space.Part, Height = ButtonHeight, Flow = Flow.Row, Gap = Space.Panel, From = new Vector2(0, -24),
                        Children =
                        [
                            _BackToMenuButton = new Button("Game/UI/End/ToHangar", "garage")
                            {
                                Width = 480, Height = ButtonHeight, Clicked = BackToMainMenu,
                            },
                            _X2RewardContainer,
                            _NextButton = new Button("Game/UI/End/NextBattle", "crosshair")
                            {
                                Width = 480, Height = ButtonHeight, Role = Role.Main, Clicked = RestartBattle,
                            },
                        ],
                    },
                ],
            },
        ];
        _NextButton.SceneObject.AddChild(_ticketDisplay);
    }

    public event Action? OnRestartRequested;

    /// <summary>The argument is whether to ask for confirmation.</summary>
    public event Action<bool>? OnBackToMenuRequest;

    public bool isRushed { get; private set; }

    private Button MainButton => _NextButton.IsActive ? _NextButton : _BackToMenuButton;

    public override void Setup(SetupDataContainer container)
    {
        var result = container.Get<GameEndSetupData>();
        var rating = container.Get<RatingChangeInfo>();
        _NextButton.IsActive = container.Get<BattleRestartSetupOption>() != null;
        _BackToMenuButton.Role = _NextButton.IsActive ? Role.Plain : Role.Main;
        SetupOffers(container);
        World.Input.CapturesMouse = false;

        if (SceneObject.IsActiveInHierarchy)
            Run();
        else
            _RunOnEnable += Run;

        void Run() => StartRoutine(RunAnimations(result, rating));
    }

    public override bool EscapeButtonOverride()
    {
        if (_awaitsContinue)
            QueryBackToMenu();
        else
            SimulateButtonPress(_BackToMenuButton);
        return true;
    }

    /// <summary>Returns to the hangar if the player confirms it.</summary>
    public void QueryBackToMenu() => OnBackToMenuRequest?.Invoke(true);

    /// <summary>Skips the current animation, but not the following ones.</summary>
    public void Rush() => isRushed |= Clock.RealNow > _RushMinTime;

    protected override void OnEnabled()
    {
        var deferred = _RunOnEnable;
        _RunOnEnable = null;
        deferred?.Invoke();
    }

    // A focused button handles Enter itself.
    protected override void OnUpdate()
    {
        if (World.Input.WasPressed(Key.Enter) && World.Screen.Keyboard.Focus == null && this.AcceptsKeys(_UIWindowsService))
            SimulateButtonPress(MainButton);
    }

    private IEnumerator RunAnimations(GameEndSetupData result, RatingChangeInfo? rating)
    {
        isRushed = false;
        _isToldToTheEnd = false;
        _RushMinTime = Clock.RealNow + RushLockSeconds;
        _RewardDisplayWidget.Setup(result.Score, result.Rewards);
        _WinOutcome.Setup(result.IsVictory, rating?.RatingChange, result.Reason, result.IsDraw);
        yield return this.Pause(AftermathSeconds);
        _points.ShowOn(_finalScore);
        yield return this.LaunchDriver0to1(Caption1.Driver);

        _AudioService.SetMusicVolumeMultiplier(MusicVolume);
        _AudioService.PlaySound2D(result.IsVictory ? "Victory" : "Defeat");
        yield return this.LaunchActivity(_WinOutcome.Animate, _WinOutcome.Rush);

        isRushed = false;
        if (rating != null)
            yield return RatingChangeScenarion(rating);

        yield return _ShowRewardPanels.Interpolator.DriveInterpolator(RewardPanelSeconds, this);

        // The player need not wait for the counting, but one press too many after "Continue" must not start the next battle.
        StartRoutine(_RewardDisplayWidget.Reveal(this, () => _AudioService.PlaySound2D("RewardReveal")));
        if (rating != null)
            yield return Wait.While(() => Clock.RealNow < _RushMinTime);

        _isToldToTheEnd = true;
        yield return ShowButtons(_ShowButtonArea);
    }

    private IEnumerator ShowButtons(Entrance area)
    {
        area.TakesClicks = false;
        yield return area.Interpolator.DriveInterpolator(ButtonAreaSeconds, this);
        yield return Wait.RealSeconds(NewButtonLockSeconds - ButtonAreaSeconds);
        area.TakesClicks = true;
    }

    private void SimulateButtonPress(Button button)
    {
        if (_isToldToTheEnd)
            button.Click();
        else if (_awaitsContinue)
            _continueButton.Click();
        else
            Rush();
    }

    private void BackToMainMenu() => OnBackToMenuRequest?.Invoke(false);

    private void RestartBattle() => OnRestartRequested?.Invoke();
}
