using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.StrategicMap;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class WorkshopTests : BuildingTest
{
    private const string Slot = "workshop_slot_1", Recipe = "recipe_vehicle_journey", Shard = "shard_vehicle_journey";

    private WorkshopService Workshop => Game.Get<WorkshopService>();

    private WorkshopRecipeDef Row => Game.Get<Dictionary<string, WorkshopRecipeDef>>()[Recipe];

    private int Cost => Row.ProductionCostCurrencyAmount;

    private int Yield => Row.ProducedCount;

    private TimeSpan Duration => TimeSpan.FromSeconds(Row.DurationSeconds);

    private TimeSpan AdGain => TimeSpan.FromSeconds(Row.AdBoostSeconds);

    private long Gems => Items.GetItemCount(ItemsConstants.CurrencyHard);

    [Fact]
    public void A_run_is_started_finished_collected_repeated_and_cancelled_and_each_step_is_paid_for_and_reported()
    {
        var actions = Listen<WorkshopActionSignal>();
        long brass = Brass, gems = Gems, shards = Items.GetItemCount(Shard);
        Enter("Workshop/Panel/Title");

        StartFirstRecipe();
        Assert.Equal(brass - Cost, Brass);
        Click("Workshop/Slot/SpeedUp");
        int price = Workshop.GetBoostCost(Slot)![0].Count;
        Click("Workshop/BoostWindow/Finish");
        Assert.Equal(gems - price, Gems);

        // The second click of a double click lands on the button that repeats the run.
        var collect = Card<CompletedProductionWidget>().SceneObject.AllBelow<Button>()[^1].Box.ScreenRect.Centre;
        Player.ClickAt(collect);
        Player.ClickAt(collect);
        Settle();
        Assert.Equal((shards + Yield, brass - Cost), (Items.GetItemCount(Shard), Brass));

        Click(Card<RepeatProductionWidget>().SceneObject.AllBelow<Button>()[^1]);
        Assert.Equal(brass - 2 * Cost, Brass);
        Click(Card<OngoingProductionWidget>().SceneObject.GetBelow<IconButton>()!);
        Click("Workshop/CancelWindow/Stop");

        Card<EmptyWorkshopSlotWidget>();
        Assert.Equal(brass - Cost, Brass);
        Assert.Equal(
            [("start", Cost), ("speedup", price), ("claim", 0), ("start", Cost), ("cancel", 0)],
            actions.Select(action => (action.Action, action.Price)));
    }

    [Fact]
    public void Only_an_advert_watched_to_its_end_shortens_the_run_and_the_fourth_has_to_wait()
    {
        Workshop.SetProduction(Slot, Recipe);
        long end = Workshop.GetConstructionData(Slot).FinishTick;
        Enter("Workshop/Panel/Title");

        Click("Workshop/Slot/SpeedUp");
        Assert.Contains(TextOf("Workshop/ProductionWindow/AdDiscount", InLargestUnit(AdGain)), Words);
        Escape();
        Assert.Empty(Game.World.FindAll<DemoAdvertCard>());
        Click("Workshop/Slot/SpeedUp");
        Click("Workshop/BoostWindow/WatchAd");
        Click("Menu/Advert/Skip");
        Assert.Equal(end, Workshop.GetConstructionData(Slot).FinishTick);

        for (int advert = 0; advert < WorkshopModule.MaxAdBoost; advert++)
        {
            Click("Workshop/Slot/SpeedUp");
            Click("Workshop/BoostWindow/WatchAd");
            Game.RunFor(DemoAdvertCard.Seconds + 1);
        }

        Assert.Equal(end - WorkshopModule.MaxAdBoost * AdGain.Ticks, Workshop.GetConstructionData(Slot).FinishTick);
        var left = TimeSpan.FromTicks(Workshop.GetConstructionData(Slot).FinishTick - Game.Time.GetUtcNow().Ticks);
        Assert.Contains(Words, text => text.StartsWith(InLargestUnit(left), StringComparison.Ordinal));
        Click("Workshop/Slot/SpeedUp");
        Assert.DoesNotContain(TextOf("Workshop/BoostWindow/WatchAd"), Words);

        string InLargestUnit(TimeSpan time) => time.FormatTime(Game.Get<ILocalization>(), displayedItems: 1);
    }

    [Fact]
    public void An_advert_that_outlasts_the_run_spends_no_charge()
    {
        Workshop.SetProduction(Slot, Recipe);
        Skip(Duration);

        Assert.False(Workshop.BoostWithAd(Slot));
        Assert.Equal(WorkshopModule.MaxAdBoost, Game.Get<WorkshopModule>().GetAvailableAdRechargeCount(Game.Time.GetUtcNow().Ticks));
    }

    [Fact]
    public void The_first_run_ends_in_view_with_one_signal_even_after_an_advert_and_its_recipe_is_cleared_without_a_question()
    {
        var completions = Listen<ProductionCompletedSignal>();
        Enter("Workshop/Panel/Title");
        StartFirstRecipe();
        Workshop.BoostWithAd(Slot);
        Fire(new RequestChangePanelSignal(MenuPanelNames.Workshop, writeToHistory: false));
        Settle();

        Skip(Duration - AdGain);
        Assert.Single(completions);
        Click("Workshop/Slot/Collect");
        Click(Card<RepeatProductionWidget>().SceneObject.GetBelow<IconButton>()!);
        Skip(Duration);

        Card<EmptyWorkshopSlotWidget>();
        Assert.Single(completions);
    }

    [Fact]
    public void A_run_that_ended_while_the_game_was_closed_is_marked_on_the_map_and_can_be_collected()
    {
        Workshop.SetProduction(Slot, Recipe);
        long shards = Items.GetItemCount(Shard);
        Assert.Equal(0, BadgeCount(BadgePaths.Workshop));

        Game.Time.Skip(Duration);
        Restart();
        Game.CloseAllWindows();
        Assert.Equal(1, BadgeCount(BadgePaths.Workshop));
        Enter("Workshop/Panel/Slot/Done");
        Click("Workshop/Slot/Collect");

        Assert.Equal(shards + Yield, Items.GetItemCount(Shard));
        Assert.Equal(0, BadgeCount(BadgePaths.Workshop));
    }

    [Fact]
    public void Benches_open_by_purchase_by_level_and_by_perk_while_the_workshop_is_in_view()
    {
        Enter("Workshop/Panel/Title");
        Assert.Contains(TextOf("Workshop/Slot/Level", 14), Words);
        Assert.Contains(TextOf("BattlePass/Perks/LockedPremiumPass", 12), Words);
        long expected = Gems - Workshop.GetPurchasePrice("workshop_slot_3")![0].Count;

        Click(Card<PurchasableWorkshopSlot>("workshop_slot_3").SceneObject.GetBelow<Button>()!);
        Click("Menu/UI/Interaction/Purchase");
        Assert.Equal(expected, Gems);
        Game.ReachLevel(14);
        PlayerScript.Give("workshop_slot_perk");
        Settle();

        Assert.All(["workshop_slot_2", "workshop_slot_3", "workshop_slot_5"], slot => Card<EmptyWorkshopSlotWidget>(slot));
    }

    [Fact]
    public void An_ability_recipe_can_be_started_and_the_window_opens_on_its_tab_again_in_the_next_menu()
    {
        Enter("Workshop/Panel/Title");
        Click("Workshop/Slot/Choose");
        Click("ItemType/AbilityMany");
        Escape();
        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu).CloseAllWindows();

        Enter("Workshop/Panel/Title");
        StartFirstRecipe();

        Assert.StartsWith("recipe_ability_", Workshop.GetConstructionData(Slot).RecipeId);
    }

    [Fact]
    public void A_run_is_started_and_finished_by_keyboard_and_Escape_returns_to_the_map()
    {
        Enter("Workshop/Panel/Title");

        PressButtonOf<EmptyWorkshopSlotWidget>();
        PressButtonOf<ProductionSelectionWidget>();
        Click("Workshop/Slot/SpeedUp");
        Player.Press(Key.Enter);
        Settle();
        Card<CompletedProductionWidget>();
        Escape();

        Assert.Equal(nameof(StrategicModePanel), CurrentPanel);

        void PressButtonOf<T>() where T : Element
        {
            const int MaxTabs = 12;
            var keyboard = Game.World.Screen.Keyboard;
            for (int tab = 0; tab < MaxTabs && (keyboard.Focus?.Get<Button>() == null || keyboard.Focus.GetAbove<T>() == null); tab++)
                Player.Press(Key.Tab);
            Player.Press(Key.Enter);
            Settle();
        }
    }

    private void StartFirstRecipe()
    {
        Click("Workshop/Slot/Choose");
        Click(The<ProductionSelectionWindow>().SceneObject.GetBelow<ProductionSelectionWidget>()!.SceneObject.GetBelow<Button>()!);
    }

    private T Card<T>(string slotId = Slot) where T : WorkshopSlotWidgetBase => Assert.IsType<T>(
        Game.World.FindAll<WorkshopSlotHost>().Single(host => host.ActiveSlotId == slotId).SceneObject.GetBelow<WorkshopSlotWidgetBase>());
}
