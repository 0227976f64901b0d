/*
 * Plays the stage between the outcome and the rewards of a rated battle. CreateRatingStage runs
 * inside the panel's constructor and fills the fields while it builds the inactive elements;
 * RunAnimations later yields on RatingChangeScenarion, which shows the stage, waits for the player
 * and hides it again.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Game.Leagues;

namespace Brakmoor.Client.Ui.Battle;

// The stage after a rating battle: the rating bar runs, and the rewards wait for "Continue".
public sealed partial class GameEndPanel
{
    private readonly LeagueWidgetAnimationDirector _MMRDirector = new();
    private Element _ratingStage = null!;
    private Entrance _ratingPanel = null!, _continueArea = null!;
    private Button _continueButton = null!;
    /// <summary>
    /// True from the end of the rating animation until the continue button is clicked. Meanwhile
    /// SimulateButtonPress clicks that button instead of rushing, and Escape asks before leaving.
    /// </summary>
    private bool _awaitsContinue;

    private Element CreateRatingStage() => _ratingStage = new Element
    {
        Inset = 0,
        IsActive = false,
        Children =
        [
            _ratingPanel = new Entrance(RewardPanelSeconds)
            {
                Left = 0, Right = 0, Top = 416, Height = 400, From = new Vector2(0, -Space.Edge), Children = [_MMRDirector],
            },
            _continueArea = new Entrance(ButtonAreaSeconds)
            {
                Bottom = Space.Part, Height = ButtonHeight, Flow = Flow.Row, From = new Vector2(0, -24),
                Children =
                [
                    _continueButton = new Button("Leagues/Continue")
                    {
                        Width = 480, Height = ButtonHeight, Role = Role.Main, Clicked = () => _awaitsContinue = false,
                    },
                ],
            },
        ],
    };

    private IEnumerator RatingChangeScenarion(RatingChangeInfo rating)
    {
        _ratingStage.IsActive = true;
        _MMRDirector.Prime(rating);
        yield return _ratingPanel.Interpolator.DriveInterpolator(RewardPanelSeconds, this);
        yield return this.LaunchActivity(_MMRDirector.Execute, _MMRDirector.Rush);

        _awaitsContinue = true;
        yield return ShowButtons(_continueArea);
        yield return Wait.While(() => _awaitsContinue);

        // Plays both entrances backwards: when part is .25 they stand at .75, and at 1 they are
        // back at their start.
        yield return this.Run(ButtonAreaSeconds, part =>
        {
            _ratingPanel.Interpolator.SetFraction(1 - part);
            _continueArea.Interpolator.SetFraction(1 - part);
        });
        _ratingStage.IsActive = false;

        // The presses that got the player here must not carry on through the rewards.
        isRushed = false;
        // RunAnimations also waits for this moment before it shows the last buttons, so they come
        // no sooner than 1.5 seconds after this stage closes.
        _RushMinTime = Clock.RealNow + RushLockSeconds;
    }
}
