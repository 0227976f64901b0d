/*
 * Checks what a finished battle pays and how it moves the player's rating, streaks and division.
 * The tables hold two divisions that differ in id and required points, so a division change leaves
 * the reward amounts as they are. xUnit builds the class anew for every test case, so each case
 * starts with a fresh player. FinishBattle is used where the outcome has to reach the balances,
 * while ScheduleBattle leaves the reward open for the doubling and giving commands.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class BattleRewardTests
{
    private static readonly DivisionDef Lowest = new()
    {
        Id = 1,
        VictoryXPReward = 100,
        VictorySoftReward = 1000,
        RatingKeysReward = 5,
        CasualRewardCoeff = 0.5f,
        BattlePerformanceMultiplier = 1,
    };

    private readonly TestPlayer _player =
        new(TestPlayer.TablesWith(tables => tables.DivisionDefs = [Lowest, Lowest with { Id = 2, RequiredPoints = 100 }]));

    private LeagueModule Leagues => _player.Module<LeagueModule>();

    /// <summary>
    /// A rated 6000 earns the division's full reward of 100, 1000 and 5. Soft currency and keys
    /// move in steps: 2500 gives a fifth, 3500 and 4000 two fifths, 4001 and 5999 four fifths.
    /// Experience differs below the 4001 step, where 2500 gives 25 and 3500 gives 35. The unrated
    /// row halves experience and soft currency through CasualRewardCoeff and pays no keys.
    /// </summary>
    [Theory]
    [InlineData(2500, true, 25, 200, 1)]
    [InlineData(3500, true, 35, 400, 2)]
    [InlineData(4000, true, 40, 400, 2)]
    [InlineData(4001, true, 80, 800, 4)]
    [InlineData(5999, true, 80, 800, 4)]
    [InlineData(6000, true, 100, 1000, 5)]
    [InlineData(6000, false, 50, 500, 0)]
    public void The_reward_follows_the_performance(int performance, bool rated, int experience, int soft, int keys)
    {
        // Currencies are compared as differences, so a starting balance does no harm; experience
        // is compared directly and has to start at zero.
        long softBefore = _player.Count("currency_soft");
        long keysBefore = _player.Count("currency_keys");

        var summary = _player.FinishBattle(true, performance, rated);

        Assert.Equal((experience, soft, keys), (summary.Normal.XPReward, summary.Normal.SoftReward, summary.Normal.KeysReward));
        Assert.Equal(2 * soft, summary.Doubled.SoftReward);
        Assert.Equal(experience, _player.Count("experience"));
        Assert.Equal((softBefore + soft, keysBefore + keys), (_player.Count("currency_soft"), _player.Count("currency_keys")));
    }

    /// <summary>
    /// Defeat at performance 0 costs 30, and null is rated like a defeat. A rating of 10 loses just
    /// 10, because it stops at zero. Performance can outweigh the result: a defeat at 7500 still
    /// gains 15, while a victory at 0 gains 1. An unrated battle forecasts a null offset and leaves
    /// the rating alone.
    /// </summary>
    [Theory]
    [InlineData(50, true, 0, true, 1)]
    [InlineData(50, false, 0, true, -30)]
    [InlineData(50, null, 0, true, -30)]
    [InlineData(10, false, 0, true, -10)]
    [InlineData(50, false, 7500, true, 15)]
    [InlineData(50, true, 20000, true, 30)]
    [InlineData(50, true, 9000, false, null)]
    public void The_rating_changes_as_forecast(int rating, bool? victory, int performance, bool rated, int? offset)
    {
        _player.Give("league_rating", rating);

        var forecast = _player.FinishBattle(victory, performance, rated).LeagueChangeForecast;

        Assert.Equal((offset, rating + (offset ?? 0)), (forecast.RatingOffset, forecast.RatingValue));
        Assert.Equal(forecast.RatingValue, Leagues.CurrentRating);
    }

    /// <summary>
    /// The second battle is scheduled before the first is given, so the list holds the second
    /// reward alone: 50, 400 and 2 are twice the 25, 200 and 1 of performance 2500. The rating goes
    /// from 50 to 35, a move of 15 and not of 30.
    /// </summary>
    [Fact]
    public void Each_reward_doubles_once_and_its_rating_never()
    {
        List<InventoryItemData> given = [];
        _player.Module<BattleRewardModule>().BattleRewardGiven.Subscribe(given.AddRange);
        _player.Give("league_rating", 50);
        _player.ScheduleBattle(true, 9000);
        _player.Run(new BattleRewardModule_DoubleReward());
        _player.ScheduleBattle(false, 2500);

        _player.Run(new BattleRewardModule_DoubleReward());
        _player.Refused(new BattleRewardModule_DoubleReward());
        _player.Run(new BattleRewardModule_GiveReward());
        _player.Refused(new BattleRewardModule_GiveReward());
        _player.Refused(new BattleRewardModule_DoubleReward());

        Assert.Equal([new("league_rating", 15), new("experience", 50), new("currency_soft", 400), new("currency_keys", 2)], given);
        Assert.Equal(35, Leagues.CurrentRating);
    }

    [Fact]
    public void The_arena_perk_raises_the_soft_currency_of_rating_battles_only()
    {
        _player.Give("arena_reward_amount_perk");

        // Scheduling is enough, since the summary already holds the perk: 1000 becomes 1100 when
        // rated, while the unrated 1000 * 0.5 stays 500.
        Assert.Equal(1100, _player.ScheduleBattle(true, 9000).Normal.SoftReward);
        Assert.Equal(500, _player.ScheduleBattle(true, 9000, rated: false).Normal.SoftReward);
    }

    [Fact]
    public void A_battle_that_was_left_neither_counts_nor_breaks_a_streak()
    {
        // The null battle lies between two defeats: three battles count, and the losing streak
        // still reaches 2.
        foreach (bool? victory in new bool?[] { true, false, null, false })
            _player.FinishBattle(victory, 5000);
        _player.Refused(new BattleStatisticsModule_FinishScheduledBattle());

        var statistics = _player.Module<BattleStatisticsModule>();
        Assert.Equal((3, 0, 2), (statistics.BattlesCount, statistics.WinStreak, statistics.LoseStreak));
    }

    /// <summary>
    /// 99 points stay below the limit of 100 and one more reaches it, so the limit itself belongs
    /// to division 2. The defeat then takes the rating below 100 again, while MaxReachedLeague
    /// keeps 2.
    /// </summary>
    [Fact]
    public void The_best_division_is_remembered_after_a_fall()
    {
        List<(int From, int To)> moves = [];
        Leagues.LeagueIdChanged.Subscribe((from, to) => moves.Add((from, to)));

        _player.Give("league_rating", 99);
        _player.Give("league_rating", 1);
        _player.FinishBattle(false, 0);

        Assert.Equal([(1, 2), (2, 1)], moves);
        Assert.Equal((1, 2), (Leagues.CurrentLeague, Leagues.MaxReachedLeague));
        Assert.Equal((2, LeagueModule.NoLeague), (Leagues.NextLeague(1), Leagues.NextLeague(2)));
    }

    [Fact]
    public void A_changed_table_moves_the_player_at_the_next_start()
    {
        // 60 points are too few for the limit of 100 but enough for the 50 of the new tables, so
        // the restart alone has to cause the move.
        _player.Give("league_rating", 60);

        var tables = TestPlayer.TablesWith(changed => changed.DivisionDefs = [Lowest, Lowest with { Id = 2, RequiredPoints = 50 }]);
        var leagues = _player.Restarted(tables).Module<LeagueModule>();

        Assert.Equal((2, 2), (leagues.CurrentLeague, leagues.MaxReachedLeague));
    }
}
