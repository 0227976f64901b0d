/*
 * Plays the laboratory as a player would: it opens a recipe, fills its jars and merges, then
 * checks the items, the panel and the badges. OpenRecipe leads to the recipe, while Jar and
 * Candidate search the screen at the moment of the call, so they must be called again after a
 * click has changed what is shown. Several tests also call TryMergeItems directly, to show that
 * the service keeps a rule as well as the screen. The tests of the weekly change move time by
 * TillRefresh instead of a fixed span.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Merging;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class LaboratoryTests : BuildingTest
{
    // The first week's recipe for a weapon takes two of the first component and one of the second.
    private const string Recipe = "merge_weapon_eraser", Product = "weapon_eraser", Twice = "weapon_cyclone", Once = "weapon_typhoon";

    private MergingService Merging => Game.Get<MergingService>();

    /// <summary>
    /// Jars 0 and 2 take the first component and jar 1 the second. One cyclone is owned and one is
    /// bought, and the typhoon comes from 20 shards, so each jar is filled in a different way.
    /// </summary>
    [Fact]
    public void Jars_are_filled_with_a_spare_a_purchase_and_shards_and_no_item_is_used_twice()
    {
        // Must come before the merge, because the list records only signals that are fired after
        // the subscription.
        var merges = Listen<ItemsMergedSignal>();
        PlayerScript.Give(Twice);
        PlayerScript.Give($"shard_{Once}", 20);
        OpenRecipe(Product);

        Click(Jar(0));
        Click("Laboratory/ItemSelect/Use");
        Click(Jar(2));
        // The single spare already lies in jar 0. If the screen counted it again, jar 2 would
        // offer the same Use button.
        Assert.DoesNotContain(TextOf("Laboratory/ItemSelect/Use"), Words);
        Click(Candidate<PurchasableInventoryItemDescriptor>());
        Click("Menu/UI/Interaction/Purchase");
        // Backs out after one click on Purchase. The candidate is still purchasable afterwards, so
        // that click alone bought nothing; the next round clicks twice to go through with it.
        Escape();
        Click(Candidate<PurchasableInventoryItemDescriptor>());
        Click("Menu/UI/Interaction/Purchase");
        Click("Menu/UI/Interaction/Purchase");
        Click(Jar(1));
        Click(Candidate<AssemblableInventoryItemDescriptor>());
        Click("Menu/UI/Shards/Assemble");
        Click("Laboratory/Merge");
        Click("Menu/Dialog/Ok");

        Assert.Equal([new ItemsMergedSignal(Recipe)], merges);
        // One product and no components left: the spare, the bought item and the assembled one
        // were each used up by the merge.
        Assert.Equal([1, 0, 0], new[] { Product, Twice, Once }.Select(Items.GetItemCount));
        Assert.Equal(0, The<MergingPanel>().FilledSlotCount);
    }

    [Fact]
    public void A_fitted_part_goes_into_a_jar_only_after_the_player_has_agreed_to_take_it_off()
    {
        const string Shield = "ability_shield";
        // Reuses a shield that the player already has and acquires one only if there is none, so
        // the test does not depend on the starting items.
        string fitted = Items.GetItemStates(Shield).FirstOrDefault()?.Id ?? PlayerScript.Acquire(Shield);
        Assert.True(Vehicles.EquipAbility(Vehicles.OwnedVehicles[0].Id, 1, fitted));
        (int, string)[] components = [(0, fitted), (1, PlayerScript.Acquire(Shield)), (2, PlayerScript.Acquire(Shield))];
        // The same three components are refused here and accepted at the end. Between the two
        // calls the fitted shield is taken off, so that is what decides.
        Assert.False(Merging.TryMergeItems("merge_ability_invisibility", components));
        OpenRecipe("ability_invisibility");

        Click(Jar(0));
        // Compares the id of the owned item, not that of its definition. Three shields share one
        // definition, and Single would throw on them.
        Click(Game.World.FindAll<InventoryItemHost>().Single(host => host.CurrentData?.Descriptor.Id == fitted));
        Click("Menu/UI/Interaction/Unequip");
        // Declines the question. The shield must still be fitted, which shows that the first click
        // on Unequip changes nothing by itself.
        Escape();
        Assert.True(Items.IsItemEquipped(Shield, fitted));
        Click("Menu/UI/Interaction/Unequip");
        Click("Menu/Dialog/Ok");

        // Agreeing both takes the shield off and puts it into the jar that was chosen before, with
        // no further click.
        Assert.Equal(fitted, The<MergingPanel>().GetSlotData(0)?.Id);
        Assert.True(Merging.TryMergeItems("merge_ability_invisibility", components));
    }

    [Fact]
    public void The_weakest_spare_is_proposed_first_and_what_is_in_use_last()
    {
        const string Shield = "ability_shield";
        string fitted = Items.GetItemStates(Shield).FirstOrDefault()?.Id ?? PlayerScript.Acquire(Shield);
        Assert.True(Vehicles.EquipAbility(Vehicles.OwnedVehicles[0].Id, 1, fitted));
        // The one to be upgraded is acquired first, so an order by age would give the opposite of
        // the expected result.
        string upgraded = PlayerScript.Acquire(Shield), fresh = PlayerScript.Acquire(Shield);
        PlayerScript.Give(ItemsConstants.CurrencySoft, 10_000);
        SharedLogicCommand.UpgradeModule.UpgradeItem(upgraded);
        OpenRecipe("ability_invisibility");

        // Fills two of the three jars with whatever is proposed. Three shields are there, so the
        // fitted one would show up in the result if it were not proposed last.
        for (int slot = 0; slot < 2; slot++)
        {
            Click(Jar(slot));
            Click("Laboratory/ItemSelect/Use");
        }

        Assert.Equal([fresh, upgraded], new[] { 0, 1 }.Select(slot => The<MergingPanel>().GetSlotData(slot)?.Id));
    }

    [Fact]
    public void Going_back_skips_the_garage_of_a_vehicle_that_was_merged()
    {
        const string Hare = "vehicle_journey";
        // This vehicle stands in slot 1 and is then observed, so the garage that opens next is the
        // garage of a vehicle that the merge uses up.
        Game.FillSlot(1, Hare);
        PlayerScript.Give("vehicle_splitter");
        Fire(new ChangeObservedSlotSignal(1));
        Settle();
        Click(The<HomeLinks>().GarageButton);
        Click(Game.World.FindAll<ItemSlotWidget>().First(slot => slot.RelevantItemType == ItemType.Ability));
        Click(Game.World.FindAll<InventoryItemHost>().Single(host => host.CurrentData?.Descriptor.ItemDef.Id == "ability_invisibility"));
        Click("Menu/UI/Interaction/Purchase");
        // Reaches the laboratory from a part's page instead of from the home panel, so that the
        // garage lies on the way back.
        Click("ItemSources/Lab");
        Click(The<InventoryItemScrollView>().Hosts.Single(host => host.CurrentData?.Descriptor.ItemDef.Id == "vehicle_coyote"));
        for (int slot = 0; slot < 3; slot++)
        {
            Click(Jar(slot));
            // A vehicle in use offers Unequip and a spare offers Use. The loop takes whichever is
            // shown and confirms the question if one appears.
            Click(Words.Contains(TextOf("Menu/UI/Interaction/Unequip")) ? "Menu/UI/Interaction/Unequip" : "Laboratory/ItemSelect/Use");
            if (Words.Contains(TextOf("Menu/Dialog/Ok")))
                Click("Menu/Dialog/Ok");
        }
        Click("Laboratory/Merge");
        Click("Menu/Dialog/Ok");
        Game.CloseAllWindows();
        Escape();

        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
    }

    [Fact]
    public void Shards_are_not_sold_below_their_minimum()
    {
        OpenRecipe(Product);
        Click(Jar(1));
        Click(Candidate<AssemblableInventoryItemDescriptor>());

        // No shards were given, so the text asks for 10 first and the button stays disabled.
        Assert.Contains(TextOf("Menu/UI/Shards/CollectFirst", 10), Words);
        Assert.True(The<ShardLabeledButtonWidget>().IsDisabled);
    }

    [Fact]
    public void The_weekly_recipes_change_once_while_shown_and_last_weeks_are_refused()
    {
        (int, string)[] components = [(0, PlayerScript.Acquire(Twice)), (1, PlayerScript.Acquire(Once)), (2, PlayerScript.Acquire(Twice))];
        int refreshes = 0;
        Merging.RecipyListUpdated += () => refreshes++;
        Enter("Laboratory/Title");
        // The three components acquired above complete this week's recipe, which is what the badge
        // counts.
        Assert.Equal(1, BadgeCount(BadgePaths.Laboratory));

        Skip(Merging.TillRefresh);

        Assert.Equal(1, refreshes);
        Assert.Equal("vehicle_outlaw", The<MergingPanel>().GetProductData()?.ItemDef.Id);
        // Just after the change a little less than seven days remain, so the whole days and hours
        // read 6 and 23.
        string week = $"6{TextOf("Menu/Chests/DaysShort")} 23{TextOf("Menu/Chests/HoursShort")}";
        Assert.Contains(Words, text => text.Contains(week));
        Assert.Equal(0, BadgeCount(BadgePaths.Laboratory));
        // The components are still a full set for the old recipe, so the refusal comes from the
        // change of week and not from a missing item.
        Assert.False(Merging.TryMergeItems(Recipe, components));
    }

    [Fact]
    public void A_rotation_that_cannot_be_sent_is_tried_again_after_a_minute_and_not_in_every_frame()
    {
        int refreshes = 0;
        Merging.RecipyListUpdated += () => refreshes++;
        // Keeps the command for the rotation from being sent, while the update event is still
        // raised for each attempt.
        Game.Get<CommandProcessor>().BlockedUntilGameRestart = true;

        Skip(Merging.TillRefresh);
        // The exact counts, one now and two a minute later, would be exceeded if the attempt were
        // repeated in each frame.
        Assert.Equal(1, refreshes);
        Skip(TimeSpan.FromMinutes(1));
        Assert.Equal(2, refreshes);
    }

    [Fact]
    public void A_recipes_badge_goes_when_a_vehicle_that_it_needs_is_recycled()
    {
        string path = BadgePaths.Blueprint(ItemType.Chassis, "merge_vehicle_coyote");
        // Two of one vehicle and one of the other fill the recipe's three jars, which raises its
        // badge.
        PlayerScript.Give("vehicle_journey", 2);
        PlayerScript.Give("vehicle_splitter");
        Assert.Equal(1, BadgeCount(path));

        // Recycles the splitters and leaves the two other vehicles, so the recipe lacks one
        // component.
        Game.Get<DisassemblingService>().Disassemble([.. Items.GetItemStates("vehicle_splitter").Select(Items.GetItemDescriptor)]);

        Assert.Equal(0, BadgeCount(path));
    }

    [Fact]
    public void A_recipes_badge_survives_a_battle_until_the_recipe_is_opened()
    {
        string path = BadgePaths.Blueprint(ItemType.Chassis, "merge_vehicle_coyote");
        PlayerScript.Give("vehicle_journey", 2);
        PlayerScript.Give("vehicle_splitter");

        LoadMenuAgain();
        Assert.Equal(1, BadgeCount(path));

        // Marks the recipe as seen. Loading the menu again afterwards shows that the mark lasts
        // beyond the scene.
        Merging.BlueprintInteracted("merge_vehicle_coyote");
        LoadMenuAgain();
        Assert.Equal(0, BadgeCount(path));

        // Loads the menu scene anew, which stands for the return from a battle; no battle is
        // played.
        void LoadMenuAgain()
        {
            Game.Scenes.LoadScene(SceneType.Menu);
            Game.RunTo(SceneType.Menu);
        }
    }

    /// <summary>
    /// Single makes the test fail if the product is missing from the list or is listed twice.
    /// </summary>
    private void OpenRecipe(string productId)
    {
        Enter("Laboratory/Title");
        Click(The<InventoryItemScrollView>().Hosts.Single(host => host.CurrentData?.Descriptor.ItemDef.Id == productId));
    }

    /// <summary>
    /// Finds the jar by its slot number, not by its place on the screen.
    /// </summary>
    private InventoryItemHost Jar(int slot) => Game.World.FindAll<MergingRecipeComponentDisplay>()
        .Single(jar => jar.ComponentSlotId == slot).SceneObject.GetBelow<InventoryItemHost>()!;

    /// <summary>
    /// Picks a candidate by how it can be obtained, which is the type of its descriptor. Exactly
    /// one such host may be on the whole screen, or Single throws.
    /// </summary>
    private InventoryItemHost Candidate<T>() => Game.World.FindAll<InventoryItemHost>().Single(host => host.CurrentData?.Descriptor is T);
}
