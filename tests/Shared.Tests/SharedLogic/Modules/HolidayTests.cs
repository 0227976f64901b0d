/*
 * Checks how the holiday module finds the running event, turns held currency into progress, pays
 * reward steps and closes one holiday before the next. The tests share one static set of tables
 * with two holidays, winter and spring. Each test has its own player, which the constructor puts
 * inside winter through MoveTo: that sets the clock and then runs the upgrade command, which makes
 * the module follow the date.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class HolidayTests
{
    private const string Lanterns = "currency_holiday";
    private const string Eggs = "currency_keys_mega";

    private static readonly Definitions Tables = TestPlayer.TablesWith(tables =>
    {
        HolidayEventDef winter = new()
        {
            IdEvent = "winter",
            Type = HolidayType.NewYear,
            FreePoints = 2,
            FreePointsSecondsOfRepeat = 60,
            StartTime = "01/12/2020",
            EndTime = "10/01/2021",
        };
        // Count equals the cost, so a paid amount names its step. Both holidays have the type
        // NewYear, so the same three steps serve both.
        HolidayRewardDef step = new() { EventType = HolidayType.NewYear, ItemId = "currency_gears" };
        tables.HolidayEventDefs =
            [winter, winter with { IdEvent = "spring", StartTime = "1/4/2021", EndTime = "9/4/2021", CurrencyId = Eggs }];
        tables.HolidayRewardDefs = [.. new[] { 50, 100, 150 }.Select(cost => step with { Cost = cost, Count = cost })];
        // Winter names no currency and takes the padded default row, while hardpack_2 has a row
        // only for eggs and so brings nothing in winter.
        tables.HolidayInappPointsDefs =
        [
            new() { InappId = "hardpack_1", Count = 3, CurrencyId = " default " },
            new() { InappId = "hardpack_1", Count = 8, CurrencyId = Eggs },
            new() { InappId = "hardpack_2", Count = 9, CurrencyId = Eggs },
        ];
    });

    private readonly TestPlayer _player = new(Tables);

    public HolidayTests() => MoveTo(new DateTime(2020, 12, 24));

    private HolidayModule Holidays => _player.Module<HolidayModule>();

    /// <summary>
    /// Both dates are exclusive: midnight of 1 December is still outside and one tick later inside,
    /// and midnight of 10 January is already outside.
    /// </summary>
    [Theory]
    [InlineData(2020, 12, 1, 0, null)]
    [InlineData(2020, 12, 1, 1, "winter")]
    [InlineData(2021, 1, 10, -1, "winter")]
    [InlineData(2021, 1, 10, 0, null)]
    public void A_holiday_is_due_strictly_between_its_dates(int year, int month, int day, int ticks, string? due) =>
        Assert.Equal(due, Holidays.GetNextEventDef(new DateTime(year, month, day).AddTicks(ticks))?.IdEvent);

    [Fact]
    public void Free_points_come_again_after_their_pause()
    {
        Assert.Equal(2, _player.Run<int>(new HolidayModule_GetFreePoints()));
        _player.Clock.Advance(TimeSpan.FromSeconds(60));
        // Exactly 60 seconds is still too early; the pause has to be exceeded by at least a tick.
        Assert.Equal(0, _player.Refused(new HolidayModule_GetFreePoints()));

        _player.Clock.Advance(TimeSpan.FromTicks(1));
        _player.Run(new HolidayModule_GetFreePoints());

        Assert.Equal(4, _player.Count(Lanterns));
    }

    [Fact]
    public void Each_step_is_paid_once_and_one_just_reached_only_by_itself()
    {
        long gears = _player.Count("currency_gears");
        _player.Give(Lanterns, 100);

        // Progress is exactly 100. Collecting pays only the steps below it, here 50, and leaves
        // the step equal to it for its own command.
        Assert.Equal([50], Paid(new HolidayModule_CollectAllCompletedStepsRewards { addProgress = true }));
        Assert.Equal([100], Paid(new HolidayModule_TransferHolidayReward { rewardCost = 100 }));

        Assert.Equal(gears + 150, _player.Count("currency_gears"));
        Assert.Equal(new List<InventoryItemData>(), _player.Refused(new HolidayModule_TransferHolidayReward { rewardCost = 100 }));
        Assert.Equal(new List<InventoryItemData>(), _player.Refused(new HolidayModule_TransferHolidayReward { rewardCost = 150 }));
        Assert.Equal(false, _player.Refused(new HolidayModule_AddProgress()));
    }

    [Fact]
    public void Closing_pays_what_was_reached_and_the_next_holiday_starts_from_nothing()
    {
        Assert.Null(_player.Refused(new HolidayModule_UpgradeForNextEvent()));
        _player.Give(Lanterns, 120);
        _player.Give(Eggs, 5);
        // The clock is set directly because MoveTo would run the upgrade and drop the rewards it
        // returns.
        _player.Clock.Now = new DateTime(2021, 4, 2);

        Assert.Equal([50, 100], Paid(new HolidayModule_UpgradeForNextEvent()));

        Assert.Equal("spring", Holidays.CurrentEventDef?.IdEvent);
        // Eggs given during winter are cleared too, so spring cannot start with points gathered
        // before it.
        Assert.Equal((0, 0, 0), (Holidays.HolidayProgress, _player.Count(Lanterns), _player.Count(Eggs)));
        Assert.Empty(Holidays.CompletedCostSteps);
    }

    [Fact]
    public void A_holiday_goes_on_where_a_wrong_clock_interrupted_it()
    {
        _player.Give(Lanterns, 60);
        Assert.Equal([50], Paid(new HolidayModule_CollectAllCompletedStepsRewards { addProgress = true }));
        _player.Give(Lanterns, 20);

        // The clock jumps into spring, back before both holidays and into winter again. The 60
        // points already added and the 20 still held return as 80, and the step at 50 stays
        // claimed.
        MoveTo(new DateTime(2021, 4, 2));
        MoveTo(new DateTime(2020, 3, 2));
        MoveTo(new DateTime(2020, 12, 25));

        Assert.Equal(("winter", 80), (Holidays.CurrentEventDef?.IdEvent, Holidays.HolidayProgress));
        Assert.Equal(new List<InventoryItemData>(), _player.Refused(new HolidayModule_TransferHolidayReward { rewardCost = 50 }));
    }

    [Fact]
    public void Between_holidays_there_is_nothing_to_claim()
    {
        MoveTo(new DateTime(2021, 2, 1));

        Assert.Equal(0, _player.Refused(new HolidayModule_GetFreePoints()));
        Assert.Null(_player.Refused(new HolidayModule_CollectAllCompletedStepsRewards { addProgress = true }));
    }

    [Fact]
    public void Payments_bring_the_points_of_the_holiday_that_runs_now()
    {
        _player.PayFor("hardpack_1");
        _player.PayFor("hardpack_2");
        Assert.Equal(3, _player.Count(Lanterns));

        MoveTo(new DateTime(2021, 4, 2));
        _player.PayFor("hardpack_1");
        // Spring ends at this midnight and no upgrade has run since, so the payment itself must go
        // by the clock: eggs stay at 8 instead of reaching 16.
        _player.Clock.Now = new DateTime(2021, 4, 9);
        _player.PayFor("hardpack_1");

        Assert.Equal(8, _player.Count(Eggs));
    }

    [Fact]
    public void Rating_battles_bring_points_at_least_every_fifth_time_until_the_ladder_is_done()
    {
        int[] points = [.. Enumerable.Range(0, 60).Select(_ => _player.FinishBattle(false, 5000).Normal.HolidayPointsReward)];
        string luck = string.Concat(points.Select(count => count > 0 ? '+' : '-'));

        Assert.DoesNotContain("-----", luck);
        Assert.DoesNotContain("++", luck);
        Assert.All(points, count => Assert.InRange(count, 0, 5));
        Assert.Equal(points.Sum(), _player.Count(Lanterns));

        // Giving 151 puts the progress past the last step, 150, whatever the battles brought, so
        // collecting pays that step too and the finished ladder stops further draws.
        _player.Give(Lanterns, 151);
        _player.Run(new HolidayModule_CollectAllCompletedStepsRewards { addProgress = true });
        AssertNoRoll(true, 5000, rated: true);
    }

    [Theory]
    [InlineData(null, 5000, true)]
    [InlineData(true, 0, true)]
    [InlineData(true, 5000, false)]
    public void Abandoned_idle_and_casual_battles_draw_no_holiday_points(bool? victory, int performance, bool rated) =>
        AssertNoRoll(victory, performance, rated);

    private void AssertNoRoll(bool? victory, int performance, bool rated)
    {
        // The generator's saved state shows a draw even when it yields zero points, which the
        // reward alone would hide.
        byte[] seed = _player.Module<RandomModule>().SerializedState;
        _player.ScheduleBattle(victory, performance, rated);
        Assert.Equal(seed, _player.Module<RandomModule>().SerializedState);
    }

    private IEnumerable<int> Paid(object command) => _player.Run<List<InventoryItemData>>(command).Select(item => item.Count);

    private void MoveTo(DateTime time)
    {
        _player.Clock.Now = time;
        _player.Run(new HolidayModule_UpgradeForNextEvent());
    }
}
