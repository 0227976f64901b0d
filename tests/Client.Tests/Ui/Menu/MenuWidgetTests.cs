/*
 * Checks single widgets of the menu rather than whole panels: notices, a price, the upgrade button
 * and a backdrop. Notices go through the manager that the menu already has, and the price and the
 * button are built here and put on the overlay by AddToScreen. The backdrop is tested without
 * being on the screen at all, since only the active state of its pieces matters.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Toolbox;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using QV.UI.Menu.Widgets;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class MenuWidgetTests : MenuTest
{
    [Fact]
    public void Notices_start_a_frame_apart_leave_in_real_time_and_are_used_again()
    {
        var manager = The<MenuNotificationsManager>();
        // Stops the game clock, so notices that still come and go must be running on real time.
        Game.World.Clock.Scale = 0;
        manager.EnqueueNotification(new("First"));
        manager.EnqueueNotification(new("Second"));
        Game.Step();
        // The also asserts that there is exactly one notice, so the second has not started yet.
        Assert.Equal("First", The<MenuNotificationWidget>().Text.Value);

        Game.RunFor(2.2f);
        Assert.Contains("Second", Words);
        // Makes 2.7 seconds in all, by which time both notices have left.
        Game.RunFor(.5f);
        Assert.Empty(Game.World.FindAll<MenuNotificationWidget>());

        manager.EnqueueNotification(new("Third"));
        Game.Step();
        var notices = manager.NotificationsViewport.SceneObject.AllBelow<MenuNotificationWidget>(includeInactive: true);
        // Two widgets, not three, so the third notice took over one that had left. The one in use
        // stands last, behind the idle one.
        Assert.Equal([false, true], notices.Select(notice => notice.IsActive));
    }

    [Fact]
    public void A_notice_that_is_repeated_stays_longer_instead_of_filling_the_screen()
    {
        // Three equal notices, 1.5 seconds apart, last 4.5 seconds in all, which is longer than a
        // lone notice stays. A single widget must be there after each of them.
        for (int upgrade = 0; upgrade < 3; upgrade++)
        {
            The<MenuNotificationsManager>().EnqueueNotification(new("Upgraded"));
            Game.RunFor(1.5f);
            Assert.Single(Game.World.FindAll<MenuNotificationWidget>());
        }

        Game.RunFor(1);
        Assert.Empty(Game.World.FindAll<MenuNotificationWidget>());
    }

    [Fact]
    public void A_price_sums_its_currencies_and_is_empty_without_one_that_it_can_show()
    {
        // Has places for two currencies only, and an element to show when neither has an amount.
        var price = AddToScreen(new PriceDisplayWidget(new(CurrencyType.Soft), new(CurrencyType.Hard)) { NoContent = new SceneObject() });

        price.Setup([new InventoryItemData(ItemsConstants.CurrencySoft, 100), new InventoryItemData(ItemsConstants.CurrencySoft, 23)]);
        // 100 and 23 are added up in one text, and the currency without an amount shows none.
        Assert.Equal(["123"], price.SceneObject.AllBelow<Text>().Select(text => text.Value));
        Assert.False(price.NoContent!.IsActive);

        // Keys have no place in this widget, so it hides itself and shows NoContent instead.
        price.Setup([new InventoryItemData(ItemsConstants.CurrencyKeys, 5)]);
        Assert.False(price.IsActive);
        Assert.True(price.NoContent.IsActive);
    }

    [Fact]
    public void The_upgrade_button_leads_through_levels_and_tiers_to_its_end()
    {
        PlayerScript.Give(ItemsConstants.CurrencySoft, 100_000_000);
        PlayerScript.Give(ItemsConstants.CurrencyGears, 1_000_000);
        var weapon = Game.Get<WeaponManagementService>().OwnedWeaponsCopy[0];
        var button = AddToScreen(new UpgradeButtonContainerWidget { Width = 400 });
        List<UpgradeButtonStateName> looks = [];

        // Refreshes, notes the look and clicks, with the weapon's state fetched anew in each
        // round. The look is noted before the check, so the final one is in the list too; the
        // limit of 100 ends the loop if the last state never comes.
        do
        {
            var state = Game.Get<WeaponManagementService>().GetWeapon(weapon.Id);
            button.Refresh(state, Game.Get<UpgradesManagementService>().GetUpgradableDef(weapon.ItemId)!);
            looks.Add(button.CurrentState);
            Player.Click(button);
        }
        while (looks[^1] != UpgradeButtonStateName.MaxLvlAndTier && looks.Count < 100);

        // Enum.GetValues sorts by value, so each state must appear, and for the first time in that
        // order.
        Assert.Equal(Enum.GetValues<UpgradeButtonStateName>(), looks.Distinct());
    }

    [Fact]
    public void A_backdrop_shows_only_the_pieces_for_its_item_type()
    {
        var backdrop = new BackgroundModeController();
        backdrop.SceneObject.Children = [new BackgroundModeToken(0), new BackgroundModeToken(1), new BackgroundModeToken(3)];

        backdrop.SetItemTypeMode(ItemType.Weapon);
        // One type may show several pieces: the weapon shows the first, the shard the other two.
        Assert.Equal([true, false, false], backdrop.SceneObject.Children.Select(piece => piece.IsActive));

        backdrop.SetItemTypeMode(ItemType.Shard);
        Assert.Equal([false, true, true], backdrop.SceneObject.Children.Select(piece => piece.IsActive));
    }

    private T AddToScreen<T>(T widget) where T : Element => Game.Get<UIManager>().OverlayPosition.SceneObject.AddChild(widget);
}
