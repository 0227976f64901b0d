/*
 * Checks when the player is asked to rate the game and what each answer leads to. The constructor
 * catches opened pages and window outcomes in lists and plays five lost battles. ReturnAfter then
 * reports battle results and returns to the menu, where the question appears or not.
 */
using Brakmoor.Client.Ui.Menu;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tests.Features;

public sealed class RatePromptTests : WholeGameTest
{
    private const string StorePage = "https://example.org/brakmoor";

    private readonly List<Uri> _opened = [];
    private readonly List<RateWindow.Outcome> _outcomes = [];

    public RatePromptTests()
    {
        // Pages land in the list instead of a browser, so a test can compare them.
        Game.World.Application.Browser = _opened.Add;
        Game.Get<Config>().StorePageURL = StorePage;
        Game.Get<SignalBus>().Subscribe<RateUpWindowCloseSignal>(signal => _outcomes.Add(signal.Outcome), this);
        for (int battle = 0; battle < 5; battle++)
        {
            SharedLogicCommand.BattleRewardModule.ScheduleReward(new BattleStatisticsPackage { IsVictory = false });
            SharedLogicCommand.BattleRewardModule.GiveReward();
            SharedLogicCommand.BattleStatisticsModule.FinishScheduledBattle();
        }

        // The prompt never follows another window, such as that of a new level.
        ReturnAfter();
        Game.CloseAllWindows();
    }

    [Theory]
    [InlineData(2, RateWindow.Outcome.LowRating)]
    [InlineData(4, RateWindow.Outcome.HighRating)]
    public void A_low_rating_asks_for_a_comment_a_high_one_opens_the_store_and_both_end_the_prompts(int stars, RateWindow.Outcome outcome)
    {
        Player.Click(ReturnAfter(true, true)!.SceneObject.AllBelow<Pressable>().Single(star => star.Name == $"Star{stars}"));
        Player.Click("Menu/UI/RateUs/Buttons/Confirm");
        Game.RunFor(1);

        Assert.Equal([outcome], _outcomes);
        // Below four stars the comment window opens and no page does; from four on it is the
        // reverse.
        Assert.Equal(stars < 4, Game.World.Find<RateCommentWindow>() != null);
        Assert.Equal(stars < 4 ? [] : [new Uri(StorePage)], _opened);
        // 49 hours is past the two days for which a cancelled question waits, so silence after it
        // means that the prompts have ended for good.
        Game.CloseWindows().Time.Skip(TimeSpan.FromHours(49));
        Assert.Null(ReturnAfter(true));
    }

    [Fact]
    public void Escape_postpones_the_question_for_two_days()
    {
        Assert.NotNull(ReturnAfter(true, true));
        Game.CloseWindows();

        Assert.Equal([RateWindow.Outcome.Cancel], _outcomes);
        Assert.Null(ReturnAfter(true));
        Game.Time.Skip(TimeSpan.FromHours(49));
        // One win is enough here, because the streak from before still counts.
        Assert.NotNull(ReturnAfter(true));
    }

    /// <summary>
    /// The first case has a page but a loss between its wins; the others have two wins in a row but
    /// an empty address or one that isn't a web page.
    /// </summary>
    [Theory]
    [InlineData(StorePage, true, false, true)]
    [InlineData("", true, true)]
    [InlineData("file:///bin/sh", true, true)]
    public void Nobody_is_asked_without_a_streak_or_a_store_page(string page, params bool[] wins)
    {
        Game.Get<Config>().StorePageURL = page;

        Assert.Null(ReturnAfter(wins));
    }

    /// <summary>
    /// Gives null if nobody is asked. Without arguments it only returns to the menu. The last
    /// second of running gives the window time to open.
    /// </summary>
    private RateWindow? ReturnAfter(params bool[] wins)
    {
        foreach (bool isWon in wins)
            Game.Get<SignalBus>().FireSignal(new GameEndSignal(isWon, default));
        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu).RunFor(1);
        return Game.World.Find<RateWindow>();
    }
}
