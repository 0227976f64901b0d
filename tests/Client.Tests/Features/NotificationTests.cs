/*
 * Checks which events lead to toasts in the menu, and how many. A test changes the loadout or
 * fires signals on the bus, then CountToasts lets the game run a few steps and counts the widgets
 * present at that moment, not those shown over time.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Features;

public sealed class NotificationTests : WholeGameTest
{
    private SignalBus Bus => Game.Get<SignalBus>();

    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void A_change_of_the_loadout_gives_a_toast_unless_the_menu_is_silent(bool isSilent, int toasts)
    {
        var vehicles = Game.Get<VehicleManagementService>();
        Game.Get<NotificationService>().SilentMode = isSilent;

        vehicles.UnEquipWeapon(vehicles.OwnedVehicles[0].Id, 0);

        Assert.Equal(toasts, CountToasts());
    }

    [Fact]
    public void A_purchase_gives_a_toast_unless_a_window_shows_it()
    {
        var shown = new TransactionDataContainer().Add("product", new ShowReceivedItemData { ShowReceivedItems = true });
        Bus.FireSignal(new ProductPurchasedSignal("product", 1, shown));
        Assert.Equal(0, CountToasts());

        Bus.FireSignal(new ProductPurchasedSignal("product", 1, TransactionData: null));
        Assert.Equal(1, CountToasts());
    }

    [Fact]
    public void Many_rewards_claimed_at_once_give_one_toast_of_each_kind()
    {
        // Six signals of two kinds end in two toasts, so repeats of one kind merge even though
        // their reward ids differ.
        for (int i = 0; i < 3; i++)
        {
            Bus.FireSignal(new BattlePassRewardClaimedSignal($"reward_{i}", "perk", 1, true));
            Bus.FireSignal(new PerkAttachedSignal());
        }

        Assert.Equal(2, CountToasts());
    }

    [Fact]
    public void A_toast_after_the_menu_has_gone_is_logged_and_lost()
    {
        // Destroying the manager first leaves the service nowhere to put the toast; the error must
        // be logged once, without an exception.
        Game.World.Find<MenuNotificationsManager>()!.SceneObject.DestroyNow();

        Bus.FireSignal(new PerkAttachedSignal());

        Assert.Equal(["can't enqueue notification, manager not exists"], Game.Log.TakeErrors());
    }

    private int CountToasts()
    {
        // Toasts appear only as the game advances, so counting straight after a signal could miss
        // them.
        Game.Step(5);
        return Game.World.FindAll<MenuNotificationWidget>().Count;
    }
}
