/*
 * Initialize starts two independent displays: a timer that counts up in the header, and a routine
 * that lights the player figures in random steps of real time. Neither reads any state of the
 * matchmaking; the bar follows only the waits that the routine itself has drawn. The routine ends
 * on its own.
 */
using System.Collections;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Matchmaking;

/// <summary>Shown during the search for a match. Its progress is only for show, and never delays a match.</summary>
public sealed class MatchmakingSearchPanel : GameRegisteredPanel, IInitialized
{
    private const int MaxPlayersCount = 12;
    private const float MeanSearchSeconds = 12;
    private const float MinStepSeconds = 1.3f, MaxStepSeconds = 1.6f;

    private readonly TimerController _SearchTimer;
    private readonly PointsProgressBarWidget _PointsProgressBarWidget;

    public MatchmakingSearchPanel()
    {
        // Kept in a local because the header row and the timer need the same label.
        var seconds = new Display { Colour = Hue.Gorse };
        Children =
        [
            new Panel
            {
                Bottom = 2 * Space.Edge, Width = 920, Colour = Hue.OverHangar, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
                Children =
                [
                    new Row
                    {
                        Gap = Space.Part,
                        Children = [new Icon("crosshair", 64), new Title("Game/UI/Search/Title") { Grow = 1 }, seconds],
                    },
                    _PointsProgressBarWidget = new PointsProgressBarWidget(MaxPlayersCount),
                    new Body("Game/UI/Search/Hint") { Colour = Hue.Fog },
                ],
            },
        ];
        Components = [_SearchTimer = new TimerController(seconds)];
    }

    void IInitialized.Initialize()
    {
        _SearchTimer.StartAscendingTimer();
        StartRoutine(UpdateFakeProgressRoutine());
    }

    private IEnumerator UpdateFakeProgressRoutine()
    {
        // No step exceeds 1.6, so the last fill happens at 10.4 seconds or later and leaves 10 to
        // 12 of the 12 figures lit. The loop then ends without another fill.
        for (float passed = 1f / MaxPlayersCount; passed < MeanSearchSeconds;)
        {
            _PointsProgressBarWidget.Fill(passed / MeanSearchSeconds);
            float step = World.Random.Range(MinStepSeconds, MaxStepSeconds);
            yield return Wait.RealSeconds(step);
            passed += step;
        }
    }
}
