/*
 * Plays chest openings in the menu, from spending keys through the roulette to the list of
 * rewards. `OpenPanel` grants the keys and clicks through to the panel; a test then opens a chest
 * by its button or with `Panel.OpenChest` and lets time run or presses keys. Progress is read from
 * `Panel.CurrentStateType`, which moves from selection to roulette to rewards, and from signals
 * recorded since before the opening. `UnderMarker` tells which item the roulette stopped on.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Tests.Features;

public sealed class ChestTests : StoreTest
{
    private const string Tin = "product_chest_tin", Strongbox = "product_chest_strongbox";

    private ChestsPanel Panel => Game.Get<ChestsPanel>();

    private ChestsService Chests => Game.Get<ChestsService>();

    /// <summary>
    /// Looks for the cell whose screen rectangle contains the centre of the strip. Single makes
    /// this fail when no cell, or more than one, lies there.
    /// </summary>
    private InventoryItemData UnderMarker
    {
        get
        {
            var marker = The<RouletteScrollWidget>().Box.ScreenRect.Centre;
            var item =
                Game.World.FindAll<RouletteItemWidget>().Single(cell => cell.Box.ScreenRect.Contains(marker)).CurrentData!.Descriptor;
            return new InventoryItemData(item.ItemDef.Id, item.Count);
        }
    }

    /// <summary>
    /// Each result is a whole number of rounds through the items: 32 × 1, 10 × 4, 4 × 12 and 3 ×
    /// 30.
    /// </summary>
    [Theory]
    [InlineData(1, 32)]
    [InlineData(4, 40)]
    [InlineData(12, 48)]
    [InlineData(30, 90)]
    public void The_strip_holds_every_item_at_least_three_times(int items, int cells) =>
        Assert.Equal(cells, RouletteScrollWidget.OneItemRouletteCapacity(items));

    [Theory]
    [InlineData(1, 1280, 720)]
    [InlineData(5, 2560, 1080)]
    [InlineData(50, 1280, 720)]
    public void The_marker_stops_on_the_last_item_won_and_all_are_listed(int count, int width, int height)
    {
        Game.World.Application.Resize(width, height);
        var opened = Listen<ChestOpenedSignal>();
        OpenPanel(keys: 100 * count);

        Panel.OpenChest(Tin, count);
        // The time allowed grows with the number of chests: 11 seconds for one, 19 for five and 64
        // for fifty.
        Game.RunFor(count == 1 ? 11 : count + 14);

        var loot = Assert.Single(opened).Loot;
        Assert.Equal(loot[^1], UnderMarker);
        Game.RunFor(3);
        var cards = The<RewardsStateWidget>().SceneObject.AllBelow<InventoryItemHost>();
        Assert.Equal(loot.Select(item => item.ItemId), cards.Select(card => card.CurrentData!.Descriptor.ItemDef.Id));
    }

    [Fact]
    public void The_marker_finds_a_vehicle_that_leaves_the_pool_when_it_is_won()
    {
        // Emptying the pool and adding this one entry with chance 1 makes the vehicle the certain
        // result. Winning it takes it out of the pool, yet the strip must still show it.
        var vehicle = new LootPoolItemDef { PoolId = "tin", ItemId = "vehicle_coyote", Count = 1, LootChance = 1 };
        var pool = Game.Get<LootModule>().GetLootPools()[vehicle.PoolId];
        pool.Clear();
        pool.Add(vehicle);
        Chests.Chests[Tin].LootItems.Add(new LootItemData(vehicle, Game.Get<Dictionary<string, ItemDef>>()[vehicle.ItemId]));
        OpenPanel(keys: 10);

        Panel.OpenChest(Tin, 1);
        Game.RunFor(11);

        Assert.Equal(vehicle.ItemId, UnderMarker.ItemId);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    [InlineData(Key.MouseLeft)]
    public void A_key_or_a_click_hurries_the_roll_and_Escape_then_leads_back_step_by_step(Key key)
    {
        OpenPanel(keys: 10);
        Player.Click(Game.World.FindAll<ChestWidget>().First().SceneObject.AllBelow<Button>()[^1]);
        Game.RunFor(1);

        Player.Press(key);
        // With the second before the key press this makes nine seconds, less than the eleven that
        // other tests here allow an undisturbed roll.
        Game.RunFor(8);

        Assert.Equal(typeof(RewardsStateWidget), Panel.CurrentStateType);
        Escape();
        Assert.Equal(typeof(ChestsSelectionStateWidget), Panel.CurrentStateType);
        Escape();
        Assert.Equal(MenuPanelNames.Home, CurrentPanel);
    }

    [Fact]
    public void With_many_chests_a_second_press_after_the_first_card_leads_to_the_list_and_a_third_buys_nothing()
    {
        OpenPanel(keys: 1000);
        Panel.OpenChest(Tin, 50);
        Game.RunFor(1);

        Player.Press(Key.Space);
        // Pressed again at once, the key does not leave the roulette; 2.5 seconds later the next
        // press jumps to the list.
        Player.Press(Key.Space);
        Assert.Equal(typeof(RouletteStateWidget), Panel.CurrentStateType);
        Game.RunFor(2.5f);
        Player.Press(Key.Space);
        Assert.Equal(50, The<RewardsStateWidget>().SceneObject.AllBelow<InventoryItemHost>().Count());

        // The click goes to a position, not to the button, so it lands on whatever is there;
        // staying in the rewards state shows that no new roll began.
        Player.ClickAt(The<RewardsStateWidget>().SceneObject.AllBelow<Button>().Last(button => button.IsActive).Box.ScreenRect.Centre);
        Assert.Equal(typeof(RewardsStateWidget), Panel.CurrentStateType);
    }

    [Theory]
    [InlineData(0, 1, .3f)]
    [InlineData(1, 50, .75f)]
    [InlineData(2, 50, 1.5f)]
    public void Clicks_at_any_pace_where_the_roll_began_open_no_further_chest(int chest, int count, float pace)
    {
        var opened = Listen<ChestOpenedSignal>();
        OpenPanel(keys: 6000);
        Player.Click(Game.World.FindAll<ChestWidget>().ElementAt(chest).SceneObject.AllBelow<Button>()[^1]);
        ClickOn();
        if (count > 1)
        {
            // For fifty chests, this one deliberate purchase from the list is why two openings are
            // expected below.
            Player.Click(The<RewardsStateWidget>().SceneObject.AllBelow<Button>().Last(button => button.IsActive));
            ClickOn();
        }

        Assert.Equal(count > 1 ? 2 : 1, opened.Count);
        Assert.Equal(typeof(RewardsStateWidget), Panel.CurrentStateType);

        void ClickOn()
        {
            // Taps go on for 20 seconds without moving the mouse; a pace of 1.5 gives 14 of them.
            for (float passed = 0; passed < 20; passed += pace)
            {
                Game.World.Input.Feed.Tap(Key.MouseLeft);
                Game.RunFor(pace);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_during_a_roll_keeps_the_loot_and_releases_the_menu(bool leavesScene)
    {
        var (ends, silence) = (Listen<ChestOpenEndSignal>(), Listen<SetActiveSilenceModeSignal>());
        OpenPanel(keys: 10);
        Panel.OpenChest(Tin, 1);
        // Lets the roll get under way, so that leaving interrupts it after silence mode has been
        // switched on.
        Settle();

        if (leavesScene)
            Game.Scenes.LoadScene(SceneType.Menu);
        else
            Fire(new RequestChangePanelSignal(MenuPanelNames.Home));
        Game.RunFor(3);

        Assert.Single(ends);
        Assert.Equal([true, false], silence.Select(signal => signal.Active));
        Assert.True(The<TopBarOverlayPanel>().IsActive);
    }

    [Fact]
    public void A_challenge_notice_waits_until_the_chest_roulette_has_stopped()
    {
        var challenges = Game.Get<ChallengesService>();
        string toast = challenges.GetChallengeDescription(challenges.GetChallengeDef("daily_open_chest"));
        OpenPanel(keys: 10);
        Panel.OpenChest(Tin, 1);
        Fire(new ChallengeUpdatedSignal("daily_open_chest", 1, Completed: true));

        // The signal came in while the roulette was running, so the toast's text may appear only
        // once the rewards are showing.
        Game.RunUntil(() => Words.Contains(toast), seconds: 20);

        Assert.Equal(typeof(RewardsStateWidget), Panel.CurrentStateType);
    }

    [Fact]
    public void The_wheel_scrolls_the_rewards()
    {
        OpenPanel(keys: 100);
        Panel.OpenChest(Tin, 10);
        Game.RunUntil(() => Panel.CurrentStateType == typeof(RewardsStateWidget), seconds: 60).RunFor(2);
        var list = The<InventoryItemScrollView>().Scroll!;
        float before = list.NormalizedPosition;

        Game.World.Input.Feed.MoveMouse(list.Box.ScreenRect.Centre);
        Game.World.Input.Feed.TurnWheel(-3);
        Settle();

        Assert.True(list.NormalizedPosition > before);
    }

    [Fact]
    public void Without_enough_keys_the_keys_store_opens_and_nothing_stays_held_back()
    {
        var (ends, silence) = (Listen<ChestOpenEndSignal>(), Listen<SetActiveSilenceModeSignal>());
        OpenPanel(keys: 0);

        Panel.OpenChest(Strongbox, 50);
        Settle();

        Assert.True(IsOpen<KeysStoreWindow>());
        // The end is signalled although no roll began, so that whatever waits for it can go on;
        // silence mode is never touched.
        Assert.Single(ends);
        Assert.Empty(silence);
    }

    [Fact]
    public void With_a_full_bar_only_the_mega_chest_is_offered_until_its_points_expire()
    {
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 10_000);
        // Opening twenty strongboxes through the service fills the bar without a roulette; since
        // the panel takes no part, the test itself reports the rewards as received.
        Chests.OpenChest(Strongbox, 20, out _);
        Chests.PlayerGotChestRewards();
        Game.CloseWindows();
        OpenPanel(keys: 0);
        Assert.Single(Game.World.FindAll<ChestWidget>());

        // After 31 days the points are gone, so the mega chest is refused and three chests take
        // the place of the single offer.
        Game.Time.Skip(TimeSpan.FromDays(31));
        Settle();

        Assert.False(Chests.OpenChest(ItemsConstants.MegaChestId, 1, out _));
        Assert.Equal(3, Game.World.FindAll<ChestWidget>().Count());
    }

    private void OpenPanel(int keys)
    {
        PlayerScript.Give(ItemsConstants.CurrencyKeys, keys);
        Click("Menu/UI/Home/Chests");
    }
}
