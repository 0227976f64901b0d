/*
 * Plays through the hangar and the garage as a user would: buying, fitting, upgrading and removing
 * parts and vehicles. Most steps are clicks on real controls, found by their text, type or slot,
 * followed by checks of the game's services or of what the screen shows. PlayerScript hands out
 * money and items so that a test can start at the point of interest. The private helpers at the
 * end bundle steps that need an order, such as accepting a purchase and closing the windows that
 * follow it.
 */
using System.Globalization;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;
using QV.UI.Menu.Widgets;
using UI.Menu.Stats.Widgets;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class GarageTests : MenuTest
{
    private VehicleManagementService Vehicles => Game.Get<VehicleManagementService>();

    private ItemsService Items => Game.Get<ItemsService>();

    /// <summary>
    /// Looked up anew on each use, so it follows changes of slot and equipment; the slot must hold
    /// a vehicle.
    /// </summary>
    private VehicleDescriptor Observed => Hangar.GetVehicleDescriptorFromSlotPoint(Hangar.ObservedSlotIndex)!;

    [Fact]
    public void A_new_player_buys_a_bay_and_a_vehicle_fits_and_upgrades_a_weapon_and_takes_both_vehicles_into_battle()
    {
        PlayerScript.Give(ItemsConstants.CurrencySoft, 500_000);
        Click(The<HomeLinks>().ShopButton);
        Buy("vehicle_cobra");
        Escape();
        ObserveNextSlot();
        // The next slot is still locked for a new player: it has to be bought before a vehicle can
        // be added.
        Click("Menu/UI/Hangar/Unlock");
        Accept();
        Click("Menu/UI/Hangar/Add");
        Click("UI/Menu/ItemSelect/Choose");
        // Choosing a vehicle for the slot leads straight to the garage.
        Assert.Equal(VehicleManagementPanel.PanelName, CurrentPanel);

        Click(Slot(ItemType.Weapon));
        // The type picks the offer for sale, not an owned item of the same id.
        ClickListed<PurchasableInventoryItemDescriptor>("weapon_nocturne");
        Click("Menu/UI/Interaction/Purchase");
        Accept();
        Click("Menu/UI/Interaction/SeeDetail");
        Click("Menu/UI/Upgrade/LevelUp");
        // What is checked below must have been saved, not just held in memory.
        Restart();

        Assert.Equal(("vehicle_cobra", "weapon_nocturne"), (Observed.Def.Id, Observed.WeaponDefs.First()?.Id));
        // One purchase and one step up give a single item at level 2.
        Assert.Equal(2, Assert.Single(Items.GetItemStates("weapon_nocturne")).UpgradeLevel);
        var battle = RunningBattle.Enter(Game).RunToStart();
        Assert.Equal(2, battle.Own.Vehicles.Count());
    }

    [Fact]
    public void A_heavy_slot_lists_heavy_weapons_only_and_says_how_much_energy_is_missing()
    {
        var weapons = Game.Get<Dictionary<string, WeaponDef>>();
        // The costliest heavy weapon is used so that the energy of the chassis does not suffice.
        var hungriest = weapons.Values.Where(weapon => weapon.WeaponType == WeaponSlotType.Heavy).MaxBy(weapon => weapon.EnergyCost)!;
        string spare = PlayerScript.Acquire(hungriest.Id);
        Game.FillSlot(1, "vehicle_buffalo");
        ObserveNextSlot();
        OpenGarage();
        Click(Slot(ItemType.Weapon));

        // An offer may stand for shards, so each one is resolved to the item it leads to before
        // the types are compared.
        var listed = Listed().Select(host => Game.Get<ShardsService>().ResolveShard(host.CurrentData!.Descriptor).ItemDef.Id);
        Assert.All(listed, id => Assert.Equal(WeaponSlotType.Heavy, weapons[id].WeaponType));

        var energy = Game.Get<EnergyService>();
        // The fitted weapon is taken out of the sum because the new one replaces it. With 30 in
        // use, 12 for the old weapon, 25 for the new one and a chassis of 35, 8 would be missing.
        int missing = energy.GetVehicleWeaponsSumEnergy(Observed.State) - Observed.WeaponDefs.First()!.EnergyCost + hungriest.EnergyCost
            - energy.GetChassisEnergyDef(Observed.State).Energy;
        Click(The<SlotContentsSelectionWidget>().OwnedItems.Hosts[0]);
        Click(TextOf("Menu/UI/Interaction/NotEnoughEnergy", missing));
        // Fails if the click has not opened the explanation.
        The<InformationWindow>();
        // The service has to refuse as well, independently of the button.
        Assert.False(Vehicles.EquipWeapon(Observed.State.Id, slotId: 0, spare));
    }

    [Fact]
    public void Escape_closes_the_sliding_panel_and_only_the_next_press_leaves_the_garage()
    {
        OpenGarage();
        Click(Slot(ItemType.Suspension));
        Escape();
        Assert.Equal((VehicleManagementPanel.PanelName, false), (CurrentPanel, The<GenericSlidingPanel>().IsOpen));
        // The frame around the slot must go together with the panel it belongs to.
        Assert.False(Slot(ItemType.Suspension).InventoryItemHost.IsSelected);
        Escape();
        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
    }

    [Fact]
    public void A_click_on_the_vehicle_opens_the_garage_and_a_part_is_fitted_by_keyboard()
    {
        PlayerScript.Give("suspension_legs_spider");
        // The observed vehicle stands in the middle of the screen.
        Player.ClickAt(Game.World.Screen.Size / 2);
        Settle();
        Activate(Slot(ItemType.Suspension));
        Activate(The<SlotContentsSelectionWidget>().OwnedItems.Hosts[0]);
        Activate(Game.World.FindAll<LabeledButtonWidget>().First());
        Assert.Equal("suspension_legs_spider", Observed.SuspensionDef?.Id);

        // Reaches an element by Tab alone, then presses Enter. Having no focus counts as not being
        // there yet. The limit keeps an unreachable element from causing an endless loop; the part
        // is then not fitted, and the test fails at its last check.
        void Activate(SceneObject element)
        {
            const int MaxPresses = 80;
            for (int presses = 0; presses < MaxPresses && Game.World.Screen.Keyboard.Focus?.IsWithin(element) != true; presses++)
                Player.Press(Key.Tab);
            Player.Press(Key.Enter);
            Settle();
        }
    }

    [Fact]
    public void The_frame_and_the_list_name_the_same_slot_after_hasty_clicks()
    {
        OpenGarage();
        // No pause between the clicks, so each one arrives while the panel is still reacting to
        // the one before.
        foreach (var type in (ItemType[])[ItemType.Weapon, ItemType.Suspension, ItemType.Ability, ItemType.Suspension])
            Player.Click(Slot(type));
        Settle();

        var framed = Assert.Single(Game.World.FindAll<ItemSlotWidget>(), slot => slot.InventoryItemHost.IsSelected);
        var listed = Listed().Select(host => Game.Get<ShardsService>().ResolveShard(host.CurrentData!.Descriptor).ItemDef.ItemType);
        // Distinct leaves one type if the list is consistent; an empty or mixed list fails.
        Assert.Equal([framed.RelevantItemType], listed.Distinct());
    }

    [Fact]
    public void A_part_taken_off_in_its_own_panel_is_a_spare_on_return_and_can_be_fitted_again()
    {
        int rating = Hangar.GetObservedVehicleRP;
        OpenGarage();
        Click(Slot(ItemType.Weapon));
        Click("Menu/UI/Interaction/SeeDetail");
        Click("Menu/UI/Interaction/Unequip");
        // Leaves the weapon's own panel, so the garage has to show the change on return.
        Escape();
        Assert.Null(Slot(ItemType.Weapon).InventoryItemHost.CurrentData);
        Assert.True(Hangar.GetObservedVehicleRP < rating);

        Click(Assert.Single(The<SlotContentsSelectionWidget>().OwnedItems.Hosts));
        Click("Menu/UI/Interaction/Equip");
        Assert.NotNull(Slot(ItemType.Weapon).InventoryItemHost.CurrentData);
        // The same weapon in the same slot must give back exactly the old rating.
        Assert.Equal(rating, Hangar.GetObservedVehicleRP);
    }

    [Fact]
    public void The_gain_shown_is_what_the_stat_grows_by_at_every_level_and_tier()
    {
        // Enough for the whole way up, so the loop is not stopped by a refused purchase.
        PlayerScript.Give(ItemsConstants.CurrencySoft, 100_000_000);
        PlayerScript.Give(ItemsConstants.CurrencyGears, 1_000_000);
        OpenGarage();
        Click(Slot(ItemType.Weapon));
        var button = The<SelectedItemWidget>().SceneObject.GetBelow<UpgradeButtonContainerWidget>()!;
        var damage = The<SelectedItemWidget>().SceneObject.GetBelow<DisplayStatWidget>()!;
        HashSet<UpgradeButtonStateName> looks = [];
        while (button.CurrentState != UpgradeButtonStateName.MaxLvlAndTier)
        {
            // Read before the click: the promise is the present value plus the gain shown beside
            // it.
            int expected = Digits(damage.Value) + Digits(damage.Gain);
            Click(button);
            // An upgrade may open a window that would cover the button.
            Game.CloseWindows();
            Assert.Equal(expected, Digits(damage.Value));
            looks.Add(button.CurrentState);
        }

        // The final state is one of them, so the way there must have shown two others.
        Assert.Equal(3, looks.Count);

        // Keeps the digits only, which drops signs and group separators: "+1 250" becomes 1250.
        static int Digits(Text text) => int.Parse(string.Concat(text.Value.Where(char.IsDigit)), CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Quick_clicks_buy_levels_but_the_next_tier_takes_a_click_after_a_rest()
    {
        PlayerScript.Give(ItemsConstants.CurrencySoft, 1_000_000);
        PlayerScript.Give(ItemsConstants.CurrencyGears, 1000);
        OpenGarage();
        var button = The<UpgradeButtonContainerWidget>();
        for (int clicks = 0; clicks < 20; clicks++)
        {
            // Clicks at a fixed point every 0.15 seconds, whatever state the button is in at that
            // moment.
            Player.ClickAt(button.Box.ScreenRect.Centre);
            Game.RunFor(.15f);
        }

        // Twenty clicks are more than the levels need. The surplus must not buy the tier, so the
        // level stops at 10 and no gears are spent.
        Assert.Equal((1000, 10), (Items.GetItemCount(ItemsConstants.CurrencyGears), Observed.State.UpgradeLevel));
        Click(button);
        Assert.True(Items.GetItemCount(ItemsConstants.CurrencyGears) < 1000);
    }

    [Fact]
    public void A_refused_level_opens_the_store_and_a_refused_tier_explains_gears()
    {
        OpenGarage();
        var button = The<UpgradeButtonContainerWidget>();
        // Spends the money on weapons until a purchase is refused, so that soon no level can be
        // paid for.
        while (Game.Get<PurchaseService>().PurchaseProduct("weapon_vector"))
            Game.CloseWindows();
        UpgradeUntil<InappWindow>(button);

        Game.CloseWindows();
        // Money but no gears: the levels go through now, and the tier is what gets refused.
        PlayerScript.Give(ItemsConstants.CurrencySoft, 100_000_000);
        UpgradeUntil<SlotWindow>(button);
        Assert.Equal(UpgradeButtonStateName.TierUp, button.CurrentState);
        Assert.Contains(TextOf("Menu/UI/Disassembling/NotEnoughAtomsHeader"), Words);
    }

    [Fact]
    public void An_emptied_deck_stays_in_the_hangar_from_where_the_shop_can_be_reached()
    {
        Click("Menu/UI/Hangar/Change");
        Click(The<SingleSelectInventoryItemScrollView>().Hosts[0]);
        Click(The<ItemSelectionWindow>().EquipButtonRoot);
        Assert.Equal((nameof(MenuMainPanel), 0), (CurrentPanel, Hangar.TotalCarCount));
        // Without a vehicle there is nothing to show in the garage, yet the way to the shop must
        // stay open.
        Assert.True(The<HomeLinks>().GarageButton.IsDisabled);

        Click(The<HomeLinks>().ShopButton);
        Assert.Equal(nameof(InventoryPanel), CurrentPanel);
    }

    [Fact]
    public void Parts_and_vehicles_are_refused_where_they_do_not_belong()
    {
        string vehicle = Observed.State.Id;
        // The weapon is really owned, so the refusal comes from the slot and not from a missing
        // item.
        Assert.False(Vehicles.EquipWeapon(vehicle, slotId: 0, PlayerScript.Acquire("weapon_hammer")));
        // Here the weapon would fit, but the vehicle has no slot 9.
        Assert.False(Vehicles.EquipWeapon(vehicle, slotId: 9, PlayerScript.Acquire("weapon_vector")));
        Assert.False(Vehicles.EquipSuspension(vehicle, "nothing"));
        Assert.False(Vehicles.EquipAbility(vehicle, slotId: 0, "nothing"));
        Assert.False(Vehicles.AddVehicleToDeck(PlayerScript.Acquire("vehicle_cobra"), deckId: 1));
    }

    [Theory]
    [InlineData(ItemType.Weapon)]
    [InlineData(ItemType.Suspension)]
    public void A_vehicle_without_a_kind_of_part_goes_through_a_whole_battle(ItemType missing)
    {
        // The list is copied first because taking a part off changes item states during the loop.
        foreach (var part in Items.GetItemStates(missing).ToList())
            Vehicles.UnEquipItem(Items.GetItemDescriptor(part));

        // A battle needs one vehicle that can drive.
        Game.FillSlot(1, "vehicle_coyote");
        var battle = RunningBattle.Enter(Game).RunToStart();
        // Driving and firing are held down so that both run for ten seconds with the part missing.
        Game.Hold(Key.W, isHeld: true);
        Game.Hold(Key.MouseLeft, isHeld: true);
        Game.RunFor(10);
        Game.Hold(Key.MouseLeft, isHeld: false);
        battle.RunToEnd().Leave();
    }

    private void OpenGarage() => Click(The<HomeLinks>().GarageButton);

    /// <summary>
    /// Clicks until the wanted window appears, at most twelve times, and fails if it does not. A
    /// window of that type left open would end the loop before the first click, so callers close
    /// windows first.
    /// </summary>
    private void UpgradeUntil<TWindow>(UpgradeButtonContainerWidget button) where TWindow : Component
    {
        const int MaxClicks = 12;
        for (int clicks = 0; clicks < MaxClicks && !Game.World.FindAll<TWindow>().Any(); clicks++)
        {
            Game.CloseWindows();
            Settle();
            Click(button);
        }

        The<TWindow>();
    }

    private void ObserveNextSlot()
    {
        Fire(new ChangeObservedSlotSignal(1));
        Settle();
    }

    /// <summary>
    /// A vehicle can have several slots of a type; this takes the first one found.
    /// </summary>
    private ItemSlotWidget Slot(ItemType type) => Game.World.FindAll<ItemSlotWidget>().First(slot => slot.RelevantItemType == type);

    private IEnumerable<InventoryItemHost> Listed() =>
        The<SlotContentsSelectionWidget>().SceneObject.GetBelow<ScrollPane>()!.SceneObject.AllBelow<InventoryItemHost>();

    /// <summary>
    /// The descriptor must be both of the wanted type and an inventory item, since only the latter
    /// gives access to the item's id.
    /// </summary>
    private void ClickListed<T>(string itemId) =>
        Click(Listed().First(host => host.CurrentData?.Descriptor is T and InventoryItemDescriptor item && item.ItemDef.Id == itemId));

    private void Buy(string itemId)
    {
        var host = The<InventoryPanel>().ItemList.Hosts.First(host => host.CurrentData?.Descriptor.ItemDef.Id == itemId);
        Click(host.SceneObject.GetBelow<PurchaseInteractionItemHostAttachment>()!.BuyButtonRoot);
        Accept();
    }

    /// <summary>
    /// Enter answers the question. The purchase may then open windows of its own, which have to
    /// appear before they can be closed, hence the two waits.
    /// </summary>
    private void Accept()
    {
        Player.Press(Key.Enter);
        Settle();
        Game.CloseWindows();
        Settle();
    }
}
