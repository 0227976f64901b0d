/*
 * Follows the end of a battle from the outcome to the hangar or the next battle, and checks what
 * Escape, Enter and clicks do on the way. The battle cases enter a battle, run it to its start and
 * call End, which fires a finished game state on the client instead of playing on. The end panel
 * then tells its story over several seconds, so the moment of a key press decides its effect. The
 * two cases for titles and reasons need no battle and put an OutcomeWidget on a canvas of their
 * own.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.Snapshots;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class GameEndPanelTests : BattleFrameTest
{
    /// <summary>
    /// In seconds; serves both as a time to run and as a limit for waiting, doubled where more than
    /// the outcome has to pass.
    /// </summary>
    private const float WholeSequence = 5;

    /// <summary>
    /// Each row holds the win, the rating change, the key of the title and the badge. No rating
    /// change and a change of 0 differ: null shows no badge, 0 shows "+0".
    /// </summary>
    public static TheoryData<bool, int?, string, string?> Outcomes => new()
    {
        { true, 25, "Game/UI/Victory", "+25" },
        { true, null, "Game/UI/BattleEnd", null },
        { false, 0, "Game/UI/BattleEnd", "+0" },
        { false, -12, "Game/UI/BattleEnd", "-12" },
    };

    /// <summary>
    /// The last button in the panel's tree, looked up even while it is inactive because the tests
    /// ask for it before it appears.
    /// </summary>
    private Button NextBattle => The<GameEndPanel>().SceneObject.AllBelow<Button>(includeInactive: true)[^1];

    [Theory, MemberData(nameof(Outcomes))]
    public void Only_a_rated_win_is_called_a_victory(bool isVictory, int? ratingChange, string title, string? badge)
    {
        var outcome = new OutcomeWidget();
        Game.World.Add(new Canvas { Children = [outcome] });
        bool isOver = false;

        outcome.Setup(isVictory, ratingChange, GameEndReason.Timeout);
        outcome.Animate(() => isOver = true);
        Game.RunUntil(() => isOver, WholeSequence);

        string[] words = [.. outcome.SceneObject.AllBelow<Text>().Select(text => text.Value)];
        // The title is the first text and the badge the third, so a row without a badge requires
        // that there is no third text.
        Assert.Equal((TextOf(title), badge), (words[0], words.ElementAtOrDefault(2)));
    }

    [Fact]
    public void Every_reason_for_a_battles_end_has_its_own_text()
    {
        var outcome = new OutcomeWidget();
        Game.World.Add(new Canvas { Children = [outcome] });

        foreach (var reason in Enum.GetValues<GameEndReason>())
        {
            foreach (bool isVictory in (bool[])[true, false])
            {
                outcome.Setup(isVictory, ratingChange: null, reason);
                // A key left on the screen in place of its text would contain "Game/UI".
                Assert.DoesNotContain(Words, words => words.Contains("Game/UI", StringComparison.Ordinal));
            }
        }
    }

    [Fact]
    public void The_rewards_that_are_shown_are_those_that_the_player_has_in_the_hangar()
    {
        Game.Get<BattleRewardService>().SetRatingMode(true);
        var battle = EnterBattle().RunToStart();
        // This one kill is what the second score line has to show as "1" after the end.
        battle.Destroy(battle.Enemies[0], battle.OwnVehicle!);
        Settle();
        End(battle.Own.TeamIndex);
        Game.RunToEndButtons();
        var brass = Game.World.FindAll<InventoryItemHost>()
            .Select(host => host.CurrentData!.Descriptor)
            .Single(item => item.ItemDef.Id == ItemsConstants.CurrencySoft);
        // Read while the rewards are on the screen. The balance is expected to grow by the shown
        // count only once the player has gone on to the hangar.
        long before = Game.Get<ItemsService>().GetItemCount(ItemsConstants.CurrencySoft);
        HashSet<string> expected = [TextOf("Game/UI/Victory"), TextOf("Currency/currency_soft"), $"{brass.Count}"];
        Assert.Subset(Words.ToHashSet(), expected);
        Assert.Equal("1", Game.World.FindAll<ScoreLine>().ElementAt(1).SceneObject.GetBelow<Count>()?.Value);

        Player.Click("Game/UI/End/ToHangar");
        Game.RunTo(SceneType.Menu);

        Assert.Equal(before + brass.Count, Game.Get<ItemsService>().GetItemCount(ItemsConstants.CurrencySoft));
        Assert.Equal(1, Game.Get<AudioService>().MusicVolumeMultiplier);
    }

    [Fact]
    public void A_draw_is_told_as_one_and_Enter_leads_into_the_next_battle()
    {
        var first = EnterBattle().RunToStart();
        End(winner: null);
        Game.RunFor(WholeSequence);
        Assert.Contains(TextOf("Game/UI/Draw/Hint"), Words);

        Player.Press(Key.Enter);
        Game.RunTo(SceneType.LumberMill);
        Settle();

        // Both battles take place in the same scene, so only another state service proves that a
        // new one has begun.
        Assert.NotSame(first.State, Game.Get<StateService>());
        Assert.Equal(nameof(VehicleSelectionPanel), CurrentPanel);
    }

    [Fact]
    public void Escape_does_nothing_at_first_then_hurries_the_telling_and_only_after_that_leaves()
    {
        EnterBattle().RunToStart();
        End(winner: null);
        // The same key has three meanings in turn: nothing after .5 seconds, hurrying after 1.6,
        // and leaving once the button can be reached.
        Game.RunFor(.5f);
        Player.Press(Key.Escape);
        Assert.False(The<GameEndPanel>().isRushed);

        Game.RunFor(1.1f);
        Player.Press(Key.Escape);
        Game.RunUntil(() => Player.CanReach(NextBattle), seconds: 1.2f);
        // Shows that the second press has only hurried the telling and not left the battle.
        Assert.Equal(SceneType.LumberMill, Game.Scenes.CurrentSceneType);

        Player.Press(Key.Escape);
        Game.RunTo(SceneType.Menu);
    }

    [Fact]
    public void A_click_that_was_meant_to_hurry_the_telling_does_not_press_the_button_that_has_just_appeared()
    {
        EnterBattle().RunToStart();
        End(winner: null);
        // Stops just after the button has begun to appear, the moment at which a click meant for
        // the telling would land on it.
        Game.RunUntil(() => NextBattle.SceneObject.GetAbove<Entrance>()?.Interpolator.GetFraction() > 0, 2 * WholeSequence).RunFor(.1f);

        Player.ClickAt(NextBattle.Box.ScreenRect.Centre);
        Game.RunFor(1);
        Assert.NotNull(Game.World.Find<GameEndPanel>());

        // The same spot a second later: now the click has to count, and the panel goes.
        Player.ClickAt(NextBattle.Box.ScreenRect.Centre);
        Game.RunUntil(() => Game.World.Find<GameEndPanel>() == null);
    }

    [Fact]
    public void Escape_asks_before_it_skips_the_rewards()
    {
        Game.Get<BattleRewardService>().SetRatingMode(true);
        var battle = EnterBattle().RunToStart();
        End(battle.Own.TeamIndex);
        // A rated win leads on to the league step, which comes after the outcome and so gets twice
        // the time.
        Game.RunUntil(() => Player.FindControls("Leagues/Continue").Any(), 2 * WholeSequence);

        Player.Press(Key.Escape);
        Settle();
        // Declining keeps the rewards on the screen; only the later "Yes" leads to the menu.
        Player.Click("Game/UI/Button/Later");
        Settle();
        Assert.Contains(TextOf("Leagues/Continue"), Words);

        Player.Press(Key.Escape);
        Settle();
        Player.Click("Game/UI/Button/Yes");
        Game.RunTo(SceneType.Menu);
    }

    [Fact]
    public void The_score_that_ended_the_battle_stands_above_the_outcome()
    {
        var battle = EnterBattle().RunToStart();
        battle.Destroy(battle.Enemies[0], battle.OwnVehicle!);
        Settle();
        string[] onHud = Score();
        // With a score of zero the comparison after the end would prove little.
        Assert.NotEqual("0", onHud[0]);

        End(battle.Own.TeamIndex);
        Game.RunFor(WholeSequence);
        Assert.Equal(onHud, Score());

        string[] Score() => [.. The<ScoreStrip>().SceneObject.AllBelow<Text>().Select(text => text.Value)];
    }

    /// <summary>
    /// Names the winning team, or null for a draw. The reason is KillWin in both cases, and the
    /// snapshot sets no score.
    /// </summary>
    private void End(byte? winner)
    {
        var state = new GameStateSnapshot { WinnerTeamIndex = winner, GameEndReason = GameEndReason.KillWin };
        Fire(new GameStateSnapshotUpdatedSignal(state, TimeSnapshot: null));
    }
}
