/*
 * Drives the battle pass through the menu of a simulated game whose clock the tests skip, and
 * checks month end, claiming, buying and the reward track. The constructor leaves a started season
 * at PassLevel with no window open. A test then clicks through the screens, or calls Pull to come
 * upon an ended season in one of three ways. CloseWindowsOneByOne empties the screen and records
 * what it closed in _windows, the shared list that the window assertions read. Listen has to be
 * called before the action whose signals it should collect.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Markers;

namespace Brakmoor.Client.Tests.Features;

public sealed class SeasonTests : StoreTest
{
    /// <summary>
    /// The constructor gives the experience for this level, so tests can expect it as the current
    /// level and use PassLevel - 1 as an index into the track's segments.
    /// </summary>
    private const int PassLevel = 3;

    /// <summary>
    /// Fifteen seconds before midnight UTC, so that RunFor(20) ends about five seconds into April.
    /// </summary>
    private static readonly DateTimeOffset LastSecondsOfMarch = new(2027, 3, 31, 23, 59, 45, TimeSpan.Zero);

    /// <summary>
    /// Types of the closed windows in closing order. It grows through the whole test, so a test
    /// that closes windows in two rounds clears it in between.
    /// </summary>
    private readonly List<Type> _windows = [];

    public SeasonTests()
    {
        // The season is started before the experience is given. Windows opened so far are closed
        // without entering _windows.
        Game.ReachLevel(2).StartSeason();
        PlayerScript.Give(BattlePassModule.ExperienceItemId, Pass.GetLevelRequiredExperience(PassLevel));
        Game.CloseAllWindows();
    }

    /// <summary>
    /// The ways in which the player meets the new date. LeavingThePass works only if the pass was
    /// opened beforehand, because Pull just presses Escape for it.
    /// </summary>
    public enum Trigger { PassButton, LeavingThePass, MenuLoad }

    /// <summary>
    /// The place of the buying button: on the pass screen itself, in the window behind GetPass, or
    /// on the card in the offers list.
    /// </summary>
    public enum Sale { Link, Window, Offer }

    private BattlePassService Pass => Game.Get<BattlePassService>();

    private BattlePassPanel Panel => The<BattlePassPanel>();

    /// <summary>
    /// The caption up to its placeholder. It finds a buying button by prefix whatever the price, or
    /// by exact text once a price is appended.
    /// </summary>
    private string BuyFor => TextOf("Menu/UI/BattlePass/BuyFor").Split('{')[0];

    /// <summary>
    /// Three months never exceed 92 days, so the case of 95 days crosses at least three month ends
    /// and must still end in the clock's own month, with one end window and one start window.
    /// </summary>
    [Theory]
    [InlineData(Trigger.PassButton, false, 31), InlineData(Trigger.PassButton, true, 31)]
    [InlineData(Trigger.LeavingThePass, false, 31), InlineData(Trigger.LeavingThePass, true, 31)]
    [InlineData(Trigger.MenuLoad, false, 31), InlineData(Trigger.MenuLoad, true, 95)]
    public void An_ended_season_pays_what_it_owes_once_and_gives_way_to_an_empty_one(Trigger trigger, bool hasPass, int days)
    {
        if (hasPass)
            GivePass();
        // Read before the clock moves, while the old season is current. Premium rewards are owed
        // only with the pass. Perks are left out, so a taken signal for a perk would fail the
        // comparison below.
        var owed = Pass.GetPengingRewards()
            .FindAll(reward => (hasPass || !reward.IsPremium) && Pass.GetRewardType(reward) != ItemType.Perk);
        var taken = Listen<BattlePassRewardTakenSignal>();
        var silences = Listen<SetActiveSilenceModeSignal>();
        // The pass has to be on screen before the season ends, or there would be nothing to leave.
        if (trigger == Trigger.LeavingThePass)
            OpenPass();
        Game.Time.Skip(TimeSpan.FromDays(days));

        Pull(trigger);
        CloseWindowsOneByOne();

        var endWindow = hasPass ? typeof(BPSeasonEndWindow) : typeof(BPNoPassSeasonEndWindow);
        // The order matters here: the end, then the rewards, then the new season. Offer windows
        // may turn up in between and are ignored.
        Assert.Equal([endWindow, typeof(RewardsWindow), typeof(BPSeasonStartWindow)], _windows.Where(type => type != typeof(OfferWindow)));
        // Both sides are sorted because the order of payment is free. Duplicates stay in the
        // lists, so a reward paid twice fails.
        Assert.Equal(owed.Select(reward => reward.Id).Order(), taken.Select(signal => signal.RewardId).Order());
        Assert.Equal((Game.Time.GetUtcNow().Month, 0, false), (Pass.CurrentSeasonMonth, Pass.CurrentBPExperience, Pass.HasPremium));
        // The last signal counts: whatever silence was switched on must be off again at the end.
        // With no signal at all the index throws.
        Assert.False(silences[^1].Active);
        Assert.Equal(0, BadgeCount(BadgePaths.Rewards));

        Click("Menu/UI/BattlePass/Tab/Rewards");
        var shown = ScrollThroughTrack();
        // Each reward of the new season has to come into view, and none may have a running claim
        // button.
        Assert.Equal(Pass.AllCurrentSeasonRewards.Select(reward => (reward.Id, false)).Order(), shown.Order());
    }

    /// <summary>
    /// The clock runs 31 days ahead, the game moves on to April, and then the clock returns to
    /// March. The season of March must come back with its level and its pass.
    /// </summary>
    [Theory, InlineData(Trigger.PassButton), InlineData(Trigger.MenuLoad)]
    public void The_season_goes_on_without_a_window_when_a_wrong_clock_is_put_right(Trigger trigger)
    {
        GivePass();
        Game.Time.Skip(TimeSpan.FromDays(31));
        Pull(Trigger.MenuLoad);
        CloseWindowsOneByOne();
        Assert.Equal((4, false), (Pass.CurrentSeasonMonth, Pass.HasPremium));
        Escape();
        Game.Time.Skip(TimeSpan.FromDays(-31));
        // Drops the windows of the move to April, whose start window would otherwise fail the
        // check below.
        _windows.Clear();

        Pull(trigger);
        CloseWindowsOneByOne();

        Assert.DoesNotContain(typeof(BPSeasonStartWindow), _windows);
        Assert.Equal((3, PassLevel, true), (Pass.CurrentSeasonMonth, Pass.CurrentLevel, Pass.HasPremium));
        // The PassButton case has already opened the pass; after a menu load it must be opened
        // before its tab can be clicked.
        if (trigger != Trigger.PassButton)
            OpenPass();
        Click("Menu/UI/BattlePass/Tab/Rewards");
    }

    [Fact]
    public void The_pass_can_stay_open_over_the_last_midnight_of_the_month()
    {
        Game.Time.Skip(LastSecondsOfMarch - Game.Time.GetUtcNow());
        OpenPass();
        // Midnight passes while the screen is open. The season stays at March until the player
        // leaves, and only then does the end window appear.
        Game.RunFor(20);
        Assert.Equal(3, Pass.CurrentSeasonMonth);

        Escape();

        Assert.True(IsOpen<BPNoPassSeasonEndWindow>());
    }

    /// <summary>
    /// Each case brings its buying button on screen before midnight and clicks it about five
    /// seconds after. The click must lead to the end window and start no payment.
    /// </summary>
    [Theory, InlineData(Sale.Link), InlineData(Sale.Window), InlineData(Sale.Offer)]
    public void No_pass_is_sold_for_a_season_that_is_over(Sale sale)
    {
        var payments = Listen<PaymentStartedSignal>();
        Game.ReachLevel(6);
        Game.Time.Skip(LastSecondsOfMarch - Game.Time.GetUtcNow());
        Offers.RefreshOffers();
        if (sale == Sale.Offer)
        {
            Click("Menu/UI/Home/Offers");
            Game.World.FindAll<ScrollView>().Last(list => Player.CanReach(list)).NormalizedPosition = 1;
        }
        else
        {
            OpenPass();
        }

        // The buying window has to be opened while the season still runs, since the case is about
        // a window left open over midnight.
        if (sale == Sale.Window)
            Click("Menu/UI/BattlePass/GetPass");
        Game.RunFor(20);
        // Single makes the test fail when the wanted button is missing or ambiguous, so no other
        // button is clicked by mistake.
        Click(sale switch
        {
            Sale.Link => The<BPBuyPassButton>(),
            Sale.Window => Game.World.FindAll<Button>().Single(button => button.Caption.Value.StartsWith(BuyFor, StringComparison.Ordinal)),
            _ => Game.World.FindAll<OfferWidget>().Single(card => card.CurrentOfferId == "pass").SceneObject.GetBelow<Button>()!,
        });

        Assert.Empty(payments);
        Assert.True(IsOpen<BPNoPassSeasonEndWindow>());
        Assert.False(IsOpen<BPBuyPassWindow>());
    }

    [Fact]
    public void A_pass_whose_offer_has_ended_shows_its_new_price_before_it_is_sold()
    {
        var payments = Listen<PaymentStartedSignal>();
        Game.ReachLevel(6);
        Game.Time.Skip(TimeSpan.FromMinutes(2));
        Offers.RefreshOffers();
        OpenPass();
        Click("Menu/UI/BattlePass/GetPass");
        // The offer's whole lifetime passes with the buying window open, so the button still shows
        // the offer price.
        Game.Time.Skip(Offers.GetOfferDef("pass").LifetimeParsed);

        // The click on the outdated price starts no payment but brings the new price. The second
        // click finds the button by that price and starts exactly one.
        Click(BuyFor + "$4.99");
        Assert.Empty(payments);
        Click(BuyFor + "$7.99");
        Assert.Single(payments);
    }

    [Fact]
    public void A_pass_bought_at_the_last_moment_opens_the_old_seasons_rewards()
    {
        // Premium rewards are included although the pass is not owned yet, because it is bought
        // from the end window and then opens them too.
        var owed = Pass.GetPengingRewards().FindAll(reward => Pass.GetRewardType(reward) != ItemType.Perk);
        var taken = Listen<BattlePassRewardTakenSignal>();
        Game.Time.Skip(TimeSpan.FromDays(31));
        Pull(Trigger.PassButton);

        Click("Menu/UI/BattlePass/Claim");
        Click(Words.Single(words => words.StartsWith(BuyFor, StringComparison.Ordinal)));
        Click("Menu/Store/Demo/Get");
        Game.CloseAllWindows();

        Assert.Equal(owed.Select(reward => reward.Id).Order(), taken.Select(signal => signal.RewardId).Order());
        Assert.Equal(4, Pass.CurrentSeasonMonth);
    }

    [Fact]
    public void The_track_opens_with_the_rewards_of_the_last_levels_in_view()
    {
        OpenPass();
        Click("Menu/UI/BattlePass/Tab/Rewards");

        // Offset 0 is the end of the track with the last levels, so a freshly opened tab must rest
        // there.
        Assert.Equal(0, Panel.RewardsTab.ScrollRect.Offset);
    }

    [Fact]
    public void A_free_reward_is_claimed_once_and_shows_what_the_pass_would_add()
    {
        var taken = Listen<BattlePassRewardTakenSignal>();
        OpenPass();
        Click("Menu/UI/BattlePass/Tab/Rewards");
        // Segments count from zero: level 3 is at index 2.
        var reward = Panel.RewardsTab.Segments[PassLevel - 1].NormalRewardDef!;
        var button = Game.World.FindAll<BPRewardMarkerWidget>().Single(cell => cell.RewardId == reward.Id).GatherButton;

        // A drag that starts on the claim button must not count as a click on it.
        Player.Drag(button.Box.ScreenRect.Centre, new Vector2(60, 0));
        Settle();
        Assert.Empty(taken);

        // The position is read after the drag, which may have moved the button. Both clicks go to
        // this point without settling between them, so the second one tests for a double claim.
        var point = button.Box.ScreenRect.Centre;
        Player.ClickAt(point);
        Player.ClickAt(point);
        Settle();

        Assert.Single(taken);
        Assert.True(IsOpen<BattlePassFeatureWindow>());
    }

    [Fact]
    public void Tab_follows_the_track_from_left_to_right_also_after_scrolling()
    {
        OpenPass();
        Click("Menu/UI/BattlePass/Tab/Rewards");
        ScrollThroughTrack();
        // The jumps go forwards, back and forwards again, so that cells have to enter the view
        // from both sides.
        foreach (int offset in (int[])[3000, 1000, 3500])
        {
            Panel.RewardsTab.ScrollRect.MoveTo(offset);
            Game.Step(2);
            // The previous round left the focus on a cell. Scrolling away from it must clear the
            // focus, or Tab would start from the wrong place.
            Assert.Null(Game.World.Screen.Keyboard.Focus);
            List<float> columns = [];
            SceneObject? first = null;
            // Controls before the track are passed over while no column is recorded. The first
            // focus outside a cell after that ends the walk, and 60 presses bound it.
            for (int press = 0; press < 60; press++)
            {
                Player.Press(Key.Tab);
                var focus = Game.World.Screen.Keyboard.Focus;
                if (focus?.GetAbove<BPRewardMarkerWidget>() is { } cell)
                    columns.Add(MathF.Round(cell.Box.Position.X));
                else if (columns.Count > 0)
                    break;
                first ??= columns.Count > 0 ? focus : null;
            }

            Assert.InRange(columns.Count, 12, 30);
            // Equal positions are allowed, as several cells can share a column; a step to the left
            // is not.
            Assert.Equal(columns.Order(), columns);
            Game.World.Screen.Keyboard.Focus = first;
        }
    }

    [Fact]
    public void The_pass_is_bought_from_its_screen_and_its_perks_act()
    {
        // Read before the purchase, because the pass raises the maximum by two.
        int tickets = Game.Get<TicketsService>().GetMaxTicketsAmount();
        OpenPass();
        Click("Menu/UI/BattlePass/GetPass");
        Click(Words.Single(words => words.StartsWith(BuyFor, StringComparison.Ordinal)));
        Click("Menu/Store/Demo/Get");
        CloseWindowsOneByOne();
        Assert.Contains(typeof(BPParchaseThankYouWindow), _windows);
        Assert.Equal(tickets + 2, Game.Get<TicketsService>().GetMaxTicketsAmount());
    }

    [Fact]
    public void A_pass_for_the_season_that_has_just_ended_opens_its_rewards_without_praise()
    {
        Game.Time.Skip(LastSecondsOfMarch - Game.Time.GetUtcNow());
        OpenPass();
        // The season ends under the open pass, so GetPass now leads to the end window with its
        // Claim button.
        Game.RunFor(20);
        Click("Menu/UI/BattlePass/GetPass");
        Click("Menu/UI/BattlePass/Claim");
        Click(Words.Single(words => words.StartsWith(BuyFor, StringComparison.Ordinal)));
        Click("Menu/Store/Demo/Get");
        CloseWindowsOneByOne();

        // No thank-you window may appear here, unlike after a purchase within the season.
        Assert.Equal([typeof(RewardsWindow), typeof(BPSeasonStartWindow)], _windows);
    }

    [Fact]
    public void Every_free_reward_that_is_claimed_is_announced_while_one_window_offers_the_pass()
    {
        var claims = Listen<BattlePassRewardClaimedSignal>();
        var free = Pass.GetPengingRewards().FindAll(reward => !reward.IsPremium);
        // With a single free reward, the check for one window would prove nothing.
        Assert.True(free.Count > 1);

        // The claims follow each other without settling, so they all arrive before the window is
        // dealt with.
        free.ForEach(reward => Pass.ClaimBattlePassReward(reward.Id));
        Settle();
        CloseWindowsOneByOne();

        Assert.Equal([typeof(BattlePassFeatureWindow)], _windows);
        Assert.Equal(free.Select(reward => reward.Id).Order(), claims.Select(claim => claim.RewardId).Order());
    }

    /// <summary>
    /// The times leave the tab at different moments after it opens, from half a second to ten
    /// seconds.
    /// </summary>
    [Theory, InlineData(.5f), InlineData(1.5f), InlineData(2.2f), InlineData(10)]
    public void A_finished_challenge_pays_once_whenever_its_tab_is_left(float seconds)
    {
        string id = Pass.CurrentDailyChallenges[0].Id;
        var claims = Listen<BattlePassChallengeRewardClaimedSignal>();
        // One visit comes before the count is taken, so that badges which a visit clears do not
        // distort it.
        OpenPass();
        Escape();
        int unseen = BadgeCount(BadgePaths.Challenges);
        Game.Get<ChallengesService>().ForceCompleteChallenge(id);
        Settle();
        Assert.Equal(unseen + 1, BadgeCount(BadgePaths.Challenges));

        Player.Click(The<BattlePassButton>());
        Game.RunFor(seconds);
        Escape();
        // The second visit lasts long enough for a repeated payment to show up. The list must
        // still hold just one claim.
        OpenPass();
        Game.RunFor(10);

        Assert.Equal([new(id)], claims);
        Assert.Equal(unseen, BadgeCount(BadgePaths.Challenges));
        Assert.All(Game.World.FindAll<ChallengeInfoWidget>(), card => Assert.Equal(1, card.SceneObject.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void A_tab_at_rest_allocates_only_when_a_countdown_ticks()
    {
        OpenPass();
        foreach (string tab in (string[])["Rewards", "Perks", "Challenges"])
        {
            Click($"Menu/UI/BattlePass/Tab/{tab}");
            // Lets the opening of the tab finish, so that only the state at rest is measured.
            Game.RunFor(5);
            // Counts the steps out of 100 that allocate anything. Up to ten are accepted for the
            // countdown.
            Assert.InRange(Enumerable.Range(0, 100).Count(_ => Allocations.Of(() => Game.Step()) > 0), 0, 10);
        }
    }

    /// <summary>Returns the rewards that came into view, and whether each could be claimed.</summary>
    private HashSet<(string, bool)> ScrollThroughTrack()
    {
        HashSet<(string, bool)> shown = [];
        var track = Panel.RewardsTab.ScrollRect;
        // The bound lies one stride past the range, so the last offset reaches the end: a range of
        // 1000 gives 0, 600 and 1200.
        for (float offset = 0; offset < track.Range + 600; offset += 600)
        {
            track.MoveTo(offset);
            shown.UnionWith(Game.World.FindAll<BPRewardMarkerWidget>().Select(cell => (cell.RewardId!, cell.GatherButton.IsRunning)));
        }

        return shown;
    }

    private void OpenPass() => Click(The<BattlePassButton>());

    /// <summary>
    /// Buys the pass within the season through the demo store. The windows that follow are closed
    /// without being recorded.
    /// </summary>
    private void GivePass()
    {
        Pass.InitiateBattleBassPurchase(onSeasonEnd: false);
        Settle();
        Click("Menu/Store/Demo/Get");
        Game.CloseAllWindows();
    }

    private void Pull(Trigger trigger)
    {
        switch (trigger)
        {
            case Trigger.PassButton:
                OpenPass();
                break;
            case Trigger.LeavingThePass:
                Escape();
                break;
            // A menu load needs the game to run until the scene is reached, and then to settle,
            // before windows can be looked for.
            default:
                Game.Scenes.LoadScene(SceneType.Menu);
                Game.RunTo(SceneType.Menu);
                Settle();
                break;
        }
    }

    private void CloseWindowsOneByOne()
    {
        // Takes the last window found, records it and presses Escape, until none is left.
        while (Game.World.FindAll<WindowBase>().LastOrDefault() is { } window)
        {
            _windows.Add(window.GetType());
            // Stops a window that Escape does not close from looping forever. The limit of ten
            // covers all windows recorded since the last clearing.
            Assert.InRange(_windows.Count, 1, 10);
            Escape();
        }
    }
}
