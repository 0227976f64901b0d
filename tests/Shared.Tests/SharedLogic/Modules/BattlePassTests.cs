/*
 * Checks the life of a battle pass season: opening, levels, rewards, premium, challenges and the
 * switch to the next month. A switch takes two commands, TryToStartSeasonSwitch and then
 * SwitchSeason, and several tests act between them. The test clock decides which season is due, so
 * most date cases only move it. Each test case gets its own player on the tables built at the end
 * of the class, where a season's own rows stand beside default ones.
 */
using System.Globalization;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class BattlePassTests
{
    private const string Experience = "battle_pass_experience";
    private const string Perk = "ticket_max_count_perk";

    private readonly TestPlayer _player = new(Tables());

    private BattlePassModule Pass => _player.Module<BattlePassModule>();

    /// <summary>
    /// The end is inclusive: at midnight on 1 January both commands are still refused, and one tick
    /// later both succeed. December also covers the step into the next year.
    /// </summary>
    [Fact]
    public void A_season_lasts_through_the_first_tick_of_the_next_month()
    {
        _player.Clock.Now = new DateTime(2026, 12, 20);
        _player.OpenSeason();
        Assert.Equal(new DateTime(2026, 12, 1).Ticks, Pass.CurrentSeasonStartTime);
        Assert.Equal(new DateTime(2027, 1, 1).Ticks, Pass.SeasonEndTimeSpan);

        _player.Clock.Now = new DateTime(2027, 1, 1);
        Assert.Equal(false, _player.Refused(new BattlePassModule_TryToStartSeasonSwitch()));
        Assert.Equal(false, _player.Refused(new BattlePassModule_SwitchSeason()));
        _player.Clock.Advance(TimeSpan.FromTicks(1));
        _player.OpenSeason();

        Assert.Equal("season_january", Pass.CurrentSeason);
    }

    /// <summary>
    /// 200 experience passes levels 1 and 2, and the free automatic reward is claimed at once. The
    /// premium perk of level 1 has to wait for the purchase, which then claims it without a further
    /// command. The reward that must be taken by hand raises no event.
    /// </summary>
    [Fact]
    public void Each_level_is_announced_and_premium_rewards_are_caught_up_when_the_pass_is_bought()
    {
        List<string> events = [];
        Pass.BattlePassLevelChanged.Subscribe((from, to) => events.Add($"{from} to {to}"));
        Pass.BattlePassRewardClaimed.Subscribe((reward, automatic) => events.Add($"{reward} {automatic}"));
        _player.OpenSeason();

        _player.Give(Experience, 200);
        Assert.True(_player.PayFor("battle_pass"));

        Assert.Equal(["0 to 1", "1 to 2", "automatic True", "perk True"], events);
        Assert.Equal(false, _player.Refused(new InappsPurchaseModule_PurchaseProduct { productId = "battle_pass" }));
    }

    /// <summary>
    /// At 299 experience level 3 is one point short, so "last" is out of reach. "perk" needs the
    /// premium pass, "automatic" was already claimed at level 2, and "april" belongs to another
    /// season. "common" is refused because the March row takes its place at level 1.
    /// </summary>
    [Theory]
    [InlineData("last")]
    [InlineData("perk")]
    [InlineData("automatic")]
    [InlineData("common")]
    [InlineData("april")]
    public void A_reward_must_be_reached_paid_for_untaken_and_of_this_season(string reward)
    {
        _player.OpenSeason();
        _player.Give(Experience, 299);

        Assert.Equal(false, _player.Refused(Take(reward)));
        Assert.True(_player.Run<bool>(Take("march")));
    }

    [Fact]
    public void The_switch_takes_back_perks_and_leaves_time_for_open_rewards()
    {
        _player.OpenSeason();
        _player.PayFor("battle_pass");
        _player.Give(Experience, 300);
        Assert.Equal(1, _player.Count(Perk));
        _player.Clock.Now = new DateTime(2026, 4, 2);

        Assert.True(_player.Run<bool>(new BattlePassModule_TryToStartSeasonSwitch()));
        // A switch that has started cannot be started again, but until SwitchSeason runs the old
        // season's rewards can still be taken.
        Assert.Equal(false, _player.Refused(new BattlePassModule_TryToStartSeasonSwitch()));
        Assert.True(_player.Run<bool>(Take("march")));
        Assert.True(_player.Run<bool>(new BattlePassModule_SwitchSeason()));

        Assert.Equal((0, 0, false), (_player.Count(Perk), Pass.AccumulatedExperience, Pass.HasPremium));
        // April's own row replaces "common", as March's did, while the premium perk of the same
        // level stays.
        Assert.Equal(["april", "perk", "automatic", "last"], Pass.AllCurrentSeasonRewards?.Select(reward => reward.Id));
    }

    /// <summary>
    /// RescheduleSeasonEnd lets the switch start without moving the clock. A pass bought during the
    /// switch does not claim the perk by itself, so it is taken by hand, and finishing the switch
    /// must still remove it.
    /// </summary>
    [Fact]
    public void A_perk_that_is_taken_during_the_switch_ends_with_its_season_too()
    {
        _player.OpenSeason();
        _player.Give(Experience, 100);
        _player.Run(new BattlePassModule_RescheduleSeasonEnd());
        _player.Run(new BattlePassModule_TryToStartSeasonSwitch());
        _player.PayFor("battle_pass");
        Assert.True(_player.Run<bool>(Take("perk")));

        _player.Run(new BattlePassModule_SwitchSeason());

        Assert.Equal((0, 0), (_player.Count(Perk), Pass.AccumulatedExperience));
    }

    /// <summary>
    /// The dates lead to a later season, an earlier one, and a chain that includes December of
    /// another year and two visits to the same March. Progress belongs to a season of one
    /// particular year, so none of these may show December 2026's premium or perk.
    /// </summary>
    [Theory]
    [InlineData("2027-01-02")]
    [InlineData("2026-03-01")]
    [InlineData("2027-12-26", "2026-03-01", "2027-01-02", "2026-03-31")]
    public void A_wrong_clock_takes_nothing_of_any_season_and_pays_no_reward_twice(params string[] wrongDates)
    {
        var now = new DateTime(2026, 12, 27);
        _player.Clock.Now = now;
        _player.OpenSeason();
        _player.PayFor("battle_pass");
        _player.Give(Experience, 200);
        _player.Run(new ChallengeModule_AddProgress { challengeEvent = new() { Amount = 4 } });
        // Created after the set-up, because the twin starts from the state at this point. Each
        // batch also replays commands run since the previous one, so those issued between batches
        // are compared too.
        var twin = new TwinReplay(_player);

        foreach (string date in wrongDates)
        {
            _player.Clock.Now = DateTime.Parse(date, CultureInfo.InvariantCulture);
            twin.Batch(SwitchSeason);
            // Zero experience means that this season is entered for the first time. On the second
            // visit to March the 300 points are still there, so the block is skipped and the
            // refusal below proves that the reward was remembered.
            if (Pass.AccumulatedExperience == 0)
            {
                _player.Give(Experience, 300);
                Assert.True(_player.Run<bool>(Take("last")));
            }

            Assert.Equal(false, _player.Refused(Take("last")));
            Assert.Equal((false, 0), (Pass.HasPremium, _player.Count(Perk)));
        }

        _player.Clock.Now = now;
        twin.Batch(SwitchSeason);
        // Back on the right date, December returns as it was left: premium, 200 points, the perk,
        // 4 of 5 challenge steps and the claimed reward.
        Assert.Equal((true, 200, 1), (Pass.HasPremium, Pass.AccumulatedExperience, _player.Count(Perk)));
        Assert.Equal(4, _player.Module<ChallengeModule>().GetProgress("opening"));
        Assert.True(Pass.RewardCollected("automatic"));
        Assert.Equal(false, _player.Refused(new BattlePassModule_TryToStartSeasonSwitch()));
    }

    /// <summary>
    /// The clock jumps from 10 March to 19 April, the switch starts, and the clock goes back before
    /// it is finished.
    /// </summary>
    [Fact]
    public void A_season_goes_on_if_the_clock_is_put_right_during_the_switch()
    {
        _player.OpenSeason();
        _player.PayFor("battle_pass");
        _player.Give(Experience, 100);
        var now = _player.Clock.Now;
        _player.Clock.Advance(TimeSpan.FromDays(40));
        _player.Run(new BattlePassModule_TryToStartSeasonSwitch());

        _player.Clock.Now = now;
        // A switch that has begun stays due even though the date is within the season again, so it
        // must still be completed; March then continues with its pass, points and perk.
        Assert.True(Pass.NeedsSeasonSwitch(now));
        SwitchSeason(_player);

        Assert.Equal((true, 100, 1), (Pass.HasPremium, Pass.AccumulatedExperience, _player.Count(Perk)));
        Assert.Equal(BattlePassModule.DAILY_CHALLENGES_COUNT, Pass.CurrentDailyChallenges.Count);
    }

    /// <summary>
    /// The player has collected "automatic" before the restart removes the whole reward table.
    /// OpenSeason asserts that both commands succeed, so it is the check here.
    /// </summary>
    [Fact]
    public void A_collected_reward_whose_row_is_gone_does_not_block_the_next_season()
    {
        _player.OpenSeason();
        _player.Give(Experience, 200);
        _player.Run(new BattlePassModule_RescheduleSeasonEnd());

        _player.Restarted(Tables(tables => tables.BattlePassRewardDefs.Clear())).OpenSeason();
    }

    /// <summary>
    /// Level 1 lacks 3 points: 3 × 0.35 = 1.05, charged as 2. The purchase tops experience up to
    /// exactly 100.
    /// </summary>
    [Fact]
    public void The_next_level_costs_its_missing_experience_rounded_up()
    {
        _player.OpenSeason();
        _player.Give(Experience, 97);
        long hard = _player.Count("currency_hard");

        Assert.True(_player.Run<bool>(new BattlePassModule_PurchaseNextLevel()));

        Assert.Equal((100, hard - 2), (Pass.AccumulatedExperience, _player.Count("currency_hard")));
    }

    /// <summary>
    /// 300 points is already the top level. At a price of 9999 the 100 missing points would cost
    /// 999,900, which the player cannot pay. The last case has a valid price but no open season.
    /// </summary>
    [Theory]
    [InlineData("0.35", true, 300)]
    [InlineData("9999", true, 0)]
    [InlineData("", true, 0)]
    [InlineData("0.35", false, 0)]
    public void No_level_is_sold_at_the_top_on_credit_for_nothing_or_without_a_season(string price, bool hasSeason, int experience)
    {
        // The price is part of the tables, so each case needs a player of its own.
        var player = new TestPlayer(Tables(price: price));
        if (hasSeason)
            player.OpenSeason();
        player.Give(Experience, experience);

        Assert.Equal(false, player.Refused(new BattlePassModule_PurchaseNextLevel()));
    }

    /// <summary>
    /// Level 2 is reached, yet the automatic reward is not claimed and even a default reward is
    /// refused. Refreshing the epic challenges throws instead of returning false.
    /// </summary>
    [Fact]
    public void Before_the_first_season_experience_is_kept_but_nothing_can_be_claimed()
    {
        _player.Give(Experience, 200);

        Assert.Equal((2, false), (Pass.GetCurrentLvl(), Pass.RewardCollected("automatic")));
        Assert.Equal(false, _player.Refused(Take("common")));
        Assert.Equal(false, _player.Refused(new InappsPurchaseModule_PurchaseProduct { productId = "battle_pass" }));
        Assert.Contains("BattlePassSeasons", _player.Fails(new BattlePassModule_RefreshEpicChallenges()));
    }

    /// <summary>
    /// StartDay counts days after the first of the month, so 14 means 15 March at midnight; one
    /// tick earlier nothing opens. The March challenge at position 2 replaces the default "plain"
    /// there, while "opening" keeps position 1.
    /// </summary>
    [Fact]
    public void Epic_challenges_open_on_their_day_and_a_season_may_replace_one()
    {
        _player.OpenSeason();
        _player.Clock.Now = new DateTime(2026, 3, 15).AddTicks(-1);
        Assert.Equal(false, _player.Refused(new BattlePassModule_RefreshEpicChallenges()));

        _player.Clock.Advance(TimeSpan.FromTicks(1));

        Assert.True(_player.Run<bool>(new BattlePassModule_RefreshEpicChallenges()));
        Assert.Equal(["opening", "thaw"], Pass.CurrentEpicChallenges.Select(epic => epic.Id));
    }

    /// <summary>
    /// The test clock starts in March, hence month 3. The missing row is reported by the second
    /// command, when the new season is looked up.
    /// </summary>
    [Fact]
    public void A_month_without_a_season_is_named()
    {
        var player = new TestPlayer(Tables(tables => tables.BattlePassSeasonDefs.Clear()));
        player.Run(new BattlePassModule_TryToStartSeasonSwitch());

        Assert.Equal("No season with monthNumber 3. Check defs", player.Fails(new BattlePassModule_SwitchSeason()));
    }

    /// <summary>
    /// Ignores the commands' results, unlike OpenSeason, because a switch may already be under way
    /// when this is called.
    /// </summary>
    private static void SwitchSeason(TestPlayer player)
    {
        player.Run(new AccountInfoModule_NewSessionStarted());
        player.Run(new BattlePassModule_TryToStartSeasonSwitch());
        player.Run(new BattlePassModule_SwitchSeason());
    }

    private static BattlePassModule_TakeReward Take(string reward) => new() { rewardId = reward };

    /// <summary>
    /// Level thresholds are running totals, so 300 points reach level 3, unlike the account levels,
    /// which each use up their cost. Rows derived from "common" and "opening" keep the default
    /// season unless they name one. The caller's change comes last and can therefore clear or
    /// replace any of these rows.
    /// </summary>
    private static Definitions Tables(Action<Definitions>? change = null, string price = "0.35") => TestPlayer.TablesWith(tables =>
    {
        BattlePassRewardDef common = new() { Id = "common", Level = 1, ItemId = "currency_gears", Count = 1, SeasonId = "default" };
        BattlePassEpicChallenge opening = new() { Id = "opening", SeasonId = "default", SeasonPosition = 1, CollectAmount = 5 };
        tables.RemoteConfigDefs =
            [new() { Key = BattlePassModule.ExperiencePriceConfigKey, ValueType = ConfigValueType.Float, Value = price }];
        tables.BattlePassLevelDefs =
            [.. Enumerable.Range(1, 3).Select(level => new BattlePassLevelDef { Level = level, RequiredXP = level * 100 })];
        tables.BattlePassRewardDefs =
        [
            common,
            common with { Id = "march", SeasonId = "season_march" },
            common with { Id = "april", SeasonId = "season_april" },
            common with { Id = "perk", ItemId = Perk, IsPremium = true, AutoClaim = true },
            common with { Id = "automatic", Level = 2, AutoClaim = true },
            common with { Id = "last", Level = 3 },
        ];
        tables.BattlePassEpicChallenges =
        [
            opening,
            opening with { Id = "plain", SeasonPosition = 2 },
            opening with { Id = "thaw", SeasonId = "season_march", SeasonPosition = 2, StartDay = 14 },
        ];
        change?.Invoke(tables);
    });
}
