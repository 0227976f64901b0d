/*
 * Checks how gains, purchases and league changes turn into economy entries in the analytics file.
 * The base class has already run the game to the menu, so the constructor counts the currency
 * changes written by then and Changes leaves them out. The tests fire signals or call services,
 * let frames pass where the report waits for them, and read the entries back.
 */
using Brakmoor.Client.Features;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Tests.Analytics;

public sealed class EconomyEventTests : AnalyticsTest
{
    private const string Soft = ItemsConstants.CurrencySoft;

    private readonly int _changesAtStart;

    public EconomyEventTests() => _changesAtStart = Events("currency_change").Count;

    /// <summary>
    /// The file is read again at each access, so what is compared is its content at that moment.
    /// </summary>
    private IEnumerable<string> Changes =>
        Events("currency_change").Skip(_changesAtStart).Select(change => change.Values("currency_type", "amount", "eco_reason"));

    [Fact]
    public void A_claim_is_reported_as_the_source_of_one_gain_in_the_same_frame_in_either_order()
    {
        // The two plain gains come before their claims and are matched with them by the end of the
        // frame. The refund brings its own reason. The gain fired in the next frame finds no claim
        // left and is reported as "other".
        var gain = new ItemAddedSignal(Soft, 10, 0, null, ItemAddReason.Added, default);
        Fire(gain);
        Fire(gain);
        Fire(gain with { Reason = ItemAddReason.Refunded });
        Fire(new DailyRewardClaimedSignal([new InventoryItemData(Soft, 10)], "week_7"));
        Fire(new HolidayEventUpgradedSignal());
        Game.Step();
        Fire(gain);
        Game.Step();

        Assert.Equal(["soft 10 daily_reward", "soft 10 holiday", "soft 10 refund", "soft 10 other"], Changes);
        // The calendar's "week_7" is split at the underscore into the id "week" and the day "7".
        Assert.Equal("week 7 currency_soft:10", Events("daily_reward")[^1].Values("calendar_id", "calendar_day", "reward"));
    }

    [Fact]
    public void The_rewards_of_a_level_that_a_battle_brings_are_not_counted_as_battle_rewards()
    {
        var experience = Game.Get<AccountExperienceModule>();
        // One point short of the next level, so that the experience from the battle is enough to
        // reach it.
        PlayerScript.Give(ItemsConstants.Experience, experience.NextLevelExperience - 1);
        Game.Step();

        var victory = new BattleStatisticsPackage { IsVictory = true, BattlePerformanceValue = 5000 };
        var reward = SharedLogicCommand.BattleRewardModule.ScheduleReward(victory)!.Normal;
        SharedLogicCommand.BattleRewardModule.GiveReward();
        Game.Step();

        // The level's coins and the battle's are the same currency, so only separate entries with
        // their own amounts show that they were not added up.
        int levelCoins = experience.GetLevelRewards(1).Single(item => item.ItemId == Soft).Count;
        Assert.Contains($"soft {levelCoins} level_reward", Changes);
        Assert.Contains($"soft {reward.SoftReward} battle_reward", Changes);
        Assert.Equal("progression", Assert.Single(Events("item_unlock"))["unlock_source"]);
    }

    [Fact]
    public void A_ticket_that_comes_back_while_the_game_is_closed_is_reported()
    {
        // The purchase spends one ticket. No frame is run after the skip, so its return is left
        // for the next start to notice.
        Game.Get<PurchaseService>().PurchaseProduct("admission_battle_rating");
        Game.Time.Skip(TicketModule.TicksToGain * 2);

        Restart();

        Assert.Equal(["tickets -1 shop_purchase", "tickets 1 ticket_restore"], Changes);
    }

    [Fact]
    public void A_paid_pack_is_reported_to_all_three_outlets()
    {
        // The base class launches as a developer, whose purchase would mute analytics. The new
        // options take effect only with the restart.
        Game.Launch = new LaunchOptions();
        Restart();
        BuyPack();

        var payment = Assert.Single(Events("payment_succeed"));
        Assert.Equal("soft shop demo_store 1", payment.Values("inapp_type", "placement", "inapp_source", "is_first"));
        Assert.NotEmpty(payment["transaction_id"]);
        // This outlet gets the amount in hundredths, so a price of 4.99 would be sent as 499.
        Assert.Equal(payment.Parameters["price"].GetDecimal() * 100, Assert.Single(Events("business")).Number("amount"));
        Assert.Equal("softpack_1 1", Assert.Single(Events("InAppPurchase")).Values("ProductId", "PurchaseIndex"));
        Assert.EndsWith(" iap", Assert.Single(Changes, change => change.StartsWith("soft", StringComparison.Ordinal)));
        Assert.Empty(Events("shop_action"));
    }

    [Fact]
    public void A_developers_purchase_mutes_analytics_from_then_on()
    {
        BuyPack();
        Assert.True(Game.Get<DeveloperService>().LockAnalytics);
        // Counted after the first purchase, so that only entries added by the second one could
        // make a difference.
        int count = AnalyticsEntry.ReadAll(Game).Count;

        BuyPack();

        Assert.Equal(count, AnalyticsEntry.ReadAll(Game).Count);
    }

    [Fact]
    public void A_paid_pack_that_the_backend_refuses_is_reported_as_rejected()
    {
        Fire(new PaymentRejectedSignal("softpack_1"));

        Assert.Equal("softpack_1 rejected", Assert.Single(Events("payment_fail")).Values("inapp_id", "fail_reason"));
    }

    [Fact]
    public void Two_promotions_in_one_frame_are_one_league_change()
    {
        Fire(new LeagueRatingChangedSignal(0, 50));
        Fire(new LeagueIdChangedSignal(0, 1));
        Fire(new LeagueRatingChangedSignal(50, 90));
        Fire(new LeagueIdChangedSignal(1, 2));
        Game.Step(2);

        // The ratings 0 to 50 and 50 to 90 are joined into one entry that runs from the first
        // value to the last.
        Assert.Equal("other 0 90", Assert.Single(Events("league_change")).Values("reason", "mmr_before", "mmr_after"));
    }

    private void BuyPack()
    {
        // The request alone does not complete the purchase: the demo store waits for a click on
        // its button. The runs around the click give the store time to appear and the result time
        // to arrive.
        Game.RunFor(2);
        Game.Get<PurchaseService>().PurchaseInappProduct("softpack_1", CartType.InappShop, null);
        Game.RunFor(2);
        new UiDriver(Game.World).Click("Menu/Store/Demo/Get");
        Game.RunFor(2);
    }
}
