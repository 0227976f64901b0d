/*
 * Checks opening chests in bulk and the mega chest points earned by it, including their expiry
 * after 30 days. The tables give a tin chest a loot pool of its own that yields 2 gears, and 40
 * points, so loot and points follow from the number of chests. Time moves only through the
 * player's clock, which the expiry tests set forwards and backwards.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ChestTests
{
    private const string Tin = "chest_tin";

    private static readonly TimeSpan Month = TimeSpan.FromDays(30);
    private static readonly ChestModule_OpenAllChests OpenTins = new() { chestId = Tin };

    private readonly TestPlayer _player = new(TestPlayer.TablesWith(tables =>
    {
        tables.ChestDefs.Change(def => def.Id == Tin, def => def with { LootPoolId = "gears", MegaChestPoints = 40 });
        tables.LootPoolItemDefs.Add(new LootPoolItemDef { PoolId = "gears", ItemId = CurrencyGears, LootChance = 1, Count = 2 });
    }));

    private ChestModule Chests => _player.Module<ChestModule>();

    [Fact]
    public void All_chests_of_a_kind_are_opened_at_once_and_only_once()
    {
        _player.Give(Tin, 3);

        var loot = _player.Run<List<InventoryItemData>>(OpenTins);

        Assert.Equal(Enumerable.Repeat(new InventoryItemData(CurrencyGears, 2), 3), loot);
        Assert.Equal((0, 6, 120), (_player.Count(Tin), _player.Count(CurrencyGears), Chests.ChestPoints));
        // With no chest left the command is refused and returns null, not an empty list.
        Assert.Null(_player.Refused(OpenTins));
    }

    [Fact]
    public void Chests_beyond_the_limit_stay_owned_and_open_with_the_next_command()
    {
        _player.Give(Tin, ChestModule.MaxChestsAtOnce + 2);

        Assert.Equal(ChestModule.MaxChestsAtOnce, _player.Run<List<InventoryItemData>>(OpenTins).Count);
        Assert.Equal(2, _player.Count(Tin));
        Assert.Equal(2, _player.Run<List<InventoryItemData>>(OpenTins).Count);
    }

    /// <summary>
    /// Three chests give 120 points. One tick before the month ends a fourth adds to them, making
    /// 160 with 1 tick left, so later chests do not extend the time. At exactly one month the
    /// points are gone, and the new chest starts again with 40 and a full month.
    /// </summary>
    [Theory]
    [InlineData(-1, 160, false)]
    [InlineData(0, 40, true)]
    public void Mega_chest_points_expire_a_month_after_the_first_one(int ticksAfterMonth, int points, bool newMonth)
    {
        _player.Give(Tin, 3);
        _player.Run(OpenTins);
        _player.Clock.Advance(Month + TimeSpan.FromTicks(ticksAfterMonth));
        Assert.Equal(!newMonth, Chests.IsAvailableMegaChest(_player.Clock.Now));

        _player.Give(Tin);
        _player.Run(OpenTins);

        Assert.Equal((points, newMonth ? Month.Ticks : 1), (Chests.ChestPoints, Chests.GetMegaChestPointsTimeLeft(_player.Clock.Now)));
    }

    /// <summary>
    /// Two chests give 80 points, and a third opened two months later gives 40. Once the clock is
    /// back, the start of a session joins them to 120. The time left is a full month, because the
    /// clock again shows the moment of the first opening.
    /// </summary>
    [Fact]
    public void Points_that_expired_only_by_a_wrong_clock_come_back_with_their_time()
    {
        _player.Give(Tin, 2);
        _player.Run(OpenTins);
        _player.Clock.Advance(Month + Month);
        _player.Give(Tin);
        _player.Run(OpenTins);

        _player.Clock.Advance(-Month - Month);
        _player.Run(new AccountInfoModule_NewSessionStarted());

        Assert.Equal((120, Month.Ticks), (Chests.ChestPoints, Chests.GetMegaChestPointsTimeLeft(_player.Clock.Now)));
    }
}
