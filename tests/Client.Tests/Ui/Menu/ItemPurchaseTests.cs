/*
 * Follows purchases, shards, rewards and stats from the services to the windows that show them.
 * The purchase tests give the player money or shards, start an order with a callback, answer the
 * purchase window and check both the callback and the items owned. The later tests open windows
 * for rewards and items, or compare the stats on display with the values behind them.
 */
using System.Globalization;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using UI.Menu.StatsNew;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class ItemPurchaseTests : MenuTest
{
    private const string Shard = "shard_weapon_dart", Assembled = "weapon_dart", LargestSet = "shard_vehicle_enterprise";

    private PurchaseService Purchases => Game.Get<PurchaseService>();

    private ShardsService Shards => Game.Get<ShardsService>();

    /// <summary>
    /// A count of zero, a negative count and an unknown product are refused alike. StartPurchasing
    /// has to answer before it returns: no frame runs, and an answer that is still null fails the
    /// assertion.
    /// </summary>
    [Theory]
    [InlineData("weapon_vector", 0)]
    [InlineData("weapon_vector", -1)]
    [InlineData("nothing", 1)]
    public void An_impossible_order_is_refused_and_answered(string productId, int count)
    {
        bool? isBought = null;
        Assert.False(Purchases.PurchaseProduct(productId, count));
        Purchases.StartPurchasing(productId, count, transactionData: null, result => isBought = result);
        Assert.False(isBought);
    }

    [Fact]
    public void A_declined_purchase_costs_nothing_and_a_double_click_buys_once()
    {
        PlayerScript.Give(ItemsConstants.CurrencySoft, 500_000);
        List<bool> answers = [];
        Purchases.StartPurchasing("vehicle_cobra", 1, transactionData: null, answers.Add);
        Settle();
        // Closing the window counts as a refusal and must call back with false, so that the caller
        // is not left waiting.
        Escape();

        Purchases.StartPurchasing("vehicle_cobra", 1, transactionData: null, answers.Add);
        Settle();
        Player.Click(The<PurchaseWindow>().AcceptRoot);
        // The second press follows with no Settle in between, while the pointer is still on the
        // button. It may bring neither a third answer nor a second vehicle.
        Player.Press(Key.MouseLeft);
        Settle();
        Assert.Equal([false, true], answers);
        Assert.Single(Game.Get<ItemsService>().GetItemStates("vehicle_cobra"));
    }

    /// <summary>
    /// A quarter of the shards is refused, while half or more lead to the assembled item. In every
    /// case the callback has to be called, also for the refusal.
    /// </summary>
    [Theory]
    [InlineData(Shard, .25f, false)]
    [InlineData(Shard, .5f, true)]
    [InlineData(Shard, 1, true)]
    [InlineData(LargestSet, .5f, true)]
    public void Shards_are_filled_up_from_half_of_them_on_and_the_caller_always_hears(string shardId, float collected, bool isAssembled)
    {
        // Given in all cases, so that a lack of money cannot be the reason for a refusal.
        PlayerScript.Give(ItemsConstants.CurrencyHard, 10_000);
        // The cast rounds down, so half of an odd requirement falls below half: 15 would give 7.
        PlayerScript.Give(shardId, (int)(Shards.GetRequiredShardCount(shardId) * collected));
        bool? answer = null;
        Shards.GetShardDescriptor(shardId)!.TryFillUp(showWindow: false, result => answer = result);
        Settle();
        // An answer that is still missing means that the purchase window is waiting for consent;
        // otherwise the matter is already decided.
        if (answer == null)
            Click(The<PurchaseWindow>().AcceptRoot);

        Assert.Equal(isAssembled, answer);
        Assert.Equal(isAssembled, Game.Get<ItemsService>().GetItemStates(Shards.GetShardDef(shardId)!.AssembledItemId).Any());
    }

    [Fact]
    public void Complete_shards_put_a_badge_on_the_shop_and_on_their_tab()
    {
        PlayerScript.Give(Shard, Shards.GetRequiredShardCount(Shard));
        Settle();
        Assert.True(HasBadge(The<HomeLinks>().ShopButton));

        Click(The<HomeLinks>().ShopButton);
        var tabs = Game.World.FindAll<InventoryPanelItemTypeSelectButton>();
        // The shards belong to a weapon, so only the second of the four tabs may carry a badge.
        Assert.Equal([false, true, false, false], tabs.Select(tab => HasBadge(tab)));

        static bool HasBadge(SceneObject owner) => owner.GetBelow<DefaultBadgeNotificationWidget>()!.IsVisible;
    }

    [Fact]
    public void A_weapon_among_the_rewards_is_explained_by_a_click_in_one_window_only()
    {
        Game.Get<ItemsService>().ShowRewardWindow([new InventoryItemData { ItemId = Assembled, Count = 1 }]);
        // The rewards need time to appear before a card can be found and clicked.
        Game.RunFor(4);
        var card = The<RewardsWindow>().SceneObject.GetBelow<InventoryItemHost>()!;
        Click(card);
        // Asks for the same window that the click has already opened. If a second one were stacked
        // on it, the single Escape below would leave one behind.
        Game.Get<UIWindowsService>().OpenInfoWindowOnHost(card);
        Settle();
        The<InformationWindow>();

        Escape();
        Assert.Empty(Game.World.FindAll<InformationWindow>());
    }

    [Fact]
    public void The_page_of_the_pass_names_the_season()
    {
        Game.Get<UIWindowsService>().OpenItemInfoWindow(Game.Get<ItemsService>().GetItemDescriptor(ItemsConstants.BattlePassId, 1));
        Settle();

        string season = $"{TextOf("Menu/UI/BattlePass/Info/SeasonName/Spring")} 1";
        Assert.Contains(season, The<InformationWindow>().SceneObject.AllBelow<Text>().Select(text => text.Value));
    }

    /// <summary>
    /// The count is the number of default stats of the item's type for which the item has a text. A
    /// stat that it lacks gives null or an empty string and is not counted.
    /// </summary>
    [Theory]
    [InlineData("vehicle_cobra", 1)]
    [InlineData("weapon_vector", 4)]
    [InlineData("suspension_legs_spider", 2)]
    [InlineData("ability_invisibility", 2)]
    [InlineData("ability_shield", 3)]
    public void An_item_shows_every_stat_that_it_has(string itemId, int count)
    {
        var display = Game.Get<StatsDisplayService>();
        var item = Game.Get<ItemsService>().GetItemDescriptor(itemId, 1);
        var stats = Game.Get<VehicleAssemblyStatsService>().AssembleFullStatsController(item);
        var shown = display.GetItemTypeDefaultStatsToDisplay(item.ItemDef.ItemType).Select(stat => display.GetStatDisplay(stats, stat));
        Assert.Equal(count, shown.Count(text => !string.IsNullOrEmpty(text)));
    }

    [Fact]
    public void Running_gear_shows_by_how_much_its_next_level_is_faster()
    {
        var display = Game.Get<StatsDisplayService>();
        var stats = Game.Get<IStatsService>();
        foreach (var gear in Game.Get<List<SuspensionDef>>())
        {
            var levels = Enumerable.Range(1, gear.MaxLevel)
                .Select(level => stats.CreateStatsController(new(gear.Id, ItemType.Suspension, gear.StartTier, level))).ToList();
            // Pairs each level with the next and skips pairs without a gain in speed. The expected
            // text is the difference of the two numbers as displayed, not of the raw values, so
            // 12.3 and 12.8 must give +0.5 whatever was rounded away. Gear with a single level
            // yields no pair.
            foreach (var (level, next) in levels.Zip(levels.Skip(1)).Where(pair => SpeedOf(pair.First) < SpeedOf(pair.Second)))
                Assert.Equal($"+{Shown(next) - Shown(level):0.##}", display.GetStatDiffDisplay(level, next, StatId.Speed));
        }

        float SpeedOf(StatsController gear) => gear.GetStatValue<float>(StatId.Speed);
        // Decimal keeps the subtraction free of the binary remainders that float would bring into
        // the expected text.
        decimal Shown(StatsController gear) => decimal.Parse(display.GetStatDisplay(gear, StatId.Speed)!, CultureInfo.InvariantCulture);
    }
}
