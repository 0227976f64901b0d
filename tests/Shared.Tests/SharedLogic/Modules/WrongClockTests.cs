using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class WrongClockTests
{
    private const string Bench = "workshop_slot_3";

    private static readonly ChestDef Chest = TestPlayer.ShippedTables.ChestDefs[0];

    private readonly TestPlayer _player = new(clock: new TestClock { Now = new DateTime(2026, 12, 26, 18, 0, 0, DateTimeKind.Utc) });

    /// <summary>Each of them changes something only when its wait is over.</summary>
    public static TheoryData<object> ThingsToWaitFor =>
    [
        new BattlePassModule_TryToStartSeasonSwitch(),
        new BattlePassModule_RefreshDailyChallenges(),
        new DailyRewardModule_ClaimReward(),
        new DailyRewardModule_ClaimExtraReward { extraType = "Ads" },
        new HolidayModule_GetFreePoints(),
        new MergingModule_RefreshActiveSets(),
        new TicketModule_UpdateState(),
        new WorkshopModule_CollectProduct { slotId = Bench },
    ];

    [Theory, MemberData(nameof(ThingsToWaitFor))]
    public void No_wait_from_a_session_with_the_clock_a_year_ahead_is_left_in_the_next(object command)
    {
        _player.Clock.Advance(TimeSpan.FromDays(365));
        BeginWaits();
        _player.Clock.Advance(TimeSpan.FromDays(-365));

        new TwinReplay(_player).Batch(StartSession);

        int hash = _player.Engine.GetStateControlHash();
        _player.Run(command);
        Assert.NotEqual(hash, _player.Engine.GetStateControlHash());
    }

    [Theory, MemberData(nameof(ThingsToWaitFor))]
    public void No_wait_ends_early_because_the_clock_was_behind_or_some_hours_ahead(object command)
    {
        _player.Clock.Advance(TimeSpan.FromHours(13));
        BeginWaits();
        _player.Clock.Advance(TimeSpan.FromHours(-13));
        StartSession(_player);
        var now = _player.Clock.Now;
        _player.Clock.Now = new DateTime(1970, 1, 1);
        StartSession(_player);
        _player.Clock.Now = now;

        _player.Refused(command);
    }

    [Theory, InlineData(-3650), InlineData(-40), InlineData(-2), InlineData(2), InlineData(40)]
    public void Points_for_the_mega_chest_outlast_a_session_with_a_wrong_clock(int daysOff)
    {
        OpenChest();
        _player.Clock.Advance(TimeSpan.FromDays(daysOff));
        OpenChest();
        _player.Clock.Advance(TimeSpan.FromDays(-daysOff));
        OpenChest();

        var chests = _player.Module<ChestModule>();
        Assert.Equal(3 * Chest.MegaChestPoints, chests.ChestPoints);
        Assert.InRange(chests.GetMegaChestPointsTimeLeft(_player.Clock.Now), TimeSpan.FromDays(29).Ticks, TimeSpan.FromDays(30).Ticks);

        void OpenChest()
        {
            StartSession(_player);
            _player.Give(Chest.Id);
            _player.Run(new ChestModule_OpenAllChests { chestId = Chest.Id });
        }
    }

    private void BeginWaits()
    {
        var recipe = _player.Engine.Defs.WorkshopRecipeDefs[0];
        _player.Give(Bench);
        _player.Give(recipe.ProductionCostCurrencyId, recipe.ProductionCostCurrencyAmount);
        _player.Give("experience", 2000);
        _player.Run(new HolidayModule_UpgradeForNextEvent());
        _player.OpenSeason();
        foreach (var row in ThingsToWaitFor)
            _player.Run(row.Data);
        _player.Buy("admission_battle_rating");
        _player.Run(new WorkshopModule_StartProduction { slotId = Bench, recipeId = recipe.Id });
    }

    private static void StartSession(TestPlayer player)
    {
        player.Run(new AccountInfoModule_NewSessionStarted());
        player.Clock.Advance(TimeSpan.FromSeconds(1));
    }
}
