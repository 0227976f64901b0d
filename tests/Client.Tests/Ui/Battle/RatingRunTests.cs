/*
 * Tests the end of a rated battle: the animation of the league bar and the way through the end
 * panel. Play runs the animation director alone on a canvas and records each division name it
 * shows, and the first two tests compare that record or the final words. The last test goes
 * through a whole battle instead and presses Enter until the panel has gone.
 */
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Game.Leagues;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class RatingRunTests : BattleFrameTest
{
    public static TheoryData<int, int, string> Runs
    {
        get
        {
            // Read from the shipped definitions because this static member has no running game to
            // ask.
            var divisions = DefinitionsLoader.LoadShipped().DivisionDefs;
            int second = divisions[1].RequiredPoints, first = divisions[2].RequiredPoints;
            // Entry 1 holds the threshold of II and entry 2 that of I. Reaching a threshold
            // exactly is enough: from second - 1 to second gives "III, II". An unchanged rating
            // shows its one division.
            return new()
            {
                { second - 20, first + 40, "III, II, I" },
                { second + 10, second - 20, "II, III" },
                { 0, 0, "III" },
                { second - 1, second, "III, II" },
            };
        }
    }

    [Theory, MemberData(nameof(Runs))]
    public void The_bar_passes_every_division_and_ends_on_the_exact_rating(int from, int to, string divisions)
    {
        var director = Play(from, to, out var shown);

        Assert.Equal(divisions.Split(", ").Select(number => $"{TextOf("Leagues/Division/peat")} {number}"), shown);
        Assert.Contains($"{to}", director.Target.SceneObject.AllBelow<Text>().Select(text => text.Value));
    }

    [Fact]
    public void The_top_division_shows_MAX_instead_of_a_next_one()
    {
        int top = Game.Get<List<DivisionDef>>().Max(division => division.RequiredPoints);

        Play(top - 10, top + 20, out _);

        Assert.Contains(TextOf("Leagues/Max"), Words);
    }

    [Fact]
    public void Pressing_Enter_throughout_still_shows_the_rewards()
    {
        // Must be set before the battle is entered.
        Game.Get<BattleRewardService>().SetRatingMode(true);
        var battle = EnterBattle().RunToStart();
        var end = new GameStateSnapshot { WinnerTeamIndex = battle.Own.TeamIndex, GameEndReason = GameEndReason.KillWin };
        Fire(new GameStateSnapshotUpdatedSignal(end, TimeSnapshot: null));
        Game.Step();

        bool hasSeenRating = false;
        int pressesOverRewards = 0;
        // Each round presses Enter and runs a tenth of a second; the range check stops a panel
        // that never closes after about ten seconds.
        for (int press = 0; Game.World.Find<GameEndPanel>() != null && !Game.Scenes.NextSceneLoading; press++)
        {
            Assert.InRange(press, 0, 100);
            bool showsRating = Game.World.Find<MMRWidget>() != null;
            hasSeenRating |= showsRating;
            // Counts only presses made after the rating has been seen and has gone again.
            pressesOverRewards += hasSeenRating && !showsRating ? 1 : 0;
            Player.Press(Key.Enter);
            Game.RunFor(.1f);
        }

        Assert.InRange(pressesOverRewards, 6, 40);
    }

    private LeagueWidgetAnimationDirector Play(int from, int to, out List<string> shownDivisions)
    {
        var director = new LeagueWidgetAnimationDirector();
        Game.World.Add(new Canvas { Children = [director] });
        // Takes the change and the final rating, not the start: 0 to 0 gives a change of 0.
        director.Prime(new GameEndPanel.RatingChangeInfo(to - from, to));
        var name = director.SceneObject.GetBelow<LeagueDisplayWidget>()!.LeagueName!;
        List<string> shown = [name.Value];
        bool isOver = false;

        director.Execute(() => isOver = true);
        Game.RunUntil(() =>
        {
            // Looked at while the game runs, and added only when it differs from the last entry,
            // so a name that stays counts once.
            if (name.Value != shown[^1])
                shown.Add(name.Value);
            return isOver;
        });

        shownDivisions = shown;
        return director;
    }
}
