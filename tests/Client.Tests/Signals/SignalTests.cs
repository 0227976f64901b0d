/*
 * Checks what signals carry at the moment they are created, without a bus or a world.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Signals;

public sealed class SignalTests
{
    [Fact]
    public void Reward_signals_keep_their_items_when_the_module_clears_its_list()
    {
        List<InventoryItemData> items = [new("soft", 100)];
        var (battle, daily) = (new BattleRewardGivenSignal(items), new DailyRewardClaimedSignal(items, "day_1"));

        // Both signals were built from this list. One that kept a reference to it would now be
        // empty.
        items.Clear();

        Assert.Single(battle.BattleRewardGiven);
        Assert.Single(daily.Rewards);
    }

    /// <summary>
    /// An empty analytics id falls back to the product id, "pack_small".
    /// </summary>
    [Theory]
    [InlineData("starter_offer", "starter_offer")]
    [InlineData("", "pack_small")]
    public void A_purchase_without_an_analytics_id_reports_its_product_id(string given, string reported) =>
        Assert.Equal(reported, new InappProductPurchasedSignal("pack_small", given, 1).AnalyticsId);
}
