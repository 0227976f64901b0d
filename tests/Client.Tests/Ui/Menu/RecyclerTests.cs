/*
 * Puts owned items on the recycler's belt, recycles them and compares what is gone and what was
 * paid. Items get onto the belt by clicks in the list or directly through AddItemToSlot, which
 * skips the questions that the list asks. Belt needs the panel on the screen, so Enter must come
 * first. Listed finds one owned item in the lists by its own id.
 */
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Disassembling;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class RecyclerTests : BuildingTest
{
    private DisassemblingService Recycler => Game.Get<DisassemblingService>();

    private DisassemblingPanel Belt => The<DisassemblingPanel>();

    private long Gears => Items.GetItemCount(ItemsConstants.CurrencyGears);

    [Fact]
    public void A_mixed_batch_with_a_fitted_part_returns_what_was_shown()
    {
        // A weapon that is fitted and a vehicle that is not, so the batch mixes types and takes
        // both ways onto the belt.
        string fitted = Vehicles.OwnedVehicles[0].WeaponsSlots[0].EquippedWeaponId, vehicle = PlayerScript.Acquire("vehicle_journey");
        var batches = Listen<ItemsDisassembledSignal>();
        long brass = Brass, gears = Gears;
        Enter("Recycler/Title");

        Click("Menu/UI/Disassembling/Choose");
        Click(Listed(vehicle));
        Click("Recycler/Insert");
        // An inserted item stays in the list and is greyed, instead of disappearing from it.
        Assert.True(Listed(vehicle).IsGreyed);
        Click(Listed(fitted));
        Click("Menu/UI/Interaction/Unequip");
        Click("Menu/Dialog/Ok");
        Escape();
        // Read before recycling, while the belt still holds the items and shows what they will
        // return.
        var shown = Words.Where(text => text.StartsWith('+')).ToList();
        Click("Menu/UI/Disassembling/Recycle");

        Assert.Contains(TextOf("Notification/ItemDisassembled"), Words);
        // The gain is the balance now less the balance before. Brass must be shown first, with its
        // digits spaced, and then gears.
        Assert.Equal([$"+{((int)(Brass - brass)).ToSpacedString()}", $"+{Gears - gears}"], shown);
        // One signal with two items: the batch was sent as a whole and not item by item.
        Assert.Equal(2, Assert.Single(batches).Items.Count);
        Assert.Null(Vehicles.GetVehicleState(vehicle));
        Assert.Empty(Belt.GetSelectedItems());
    }

    [Fact]
    public void An_epic_part_is_recycled_only_after_a_warning_that_Enter_declines()
    {
        Enter("Recycler/Title");
        Belt.AddItemToSlot(Acquire("weapon_hurricane"));

        Click("Menu/UI/Disassembling/Recycle");
        Assert.Contains(Words, text => text.Contains(TextOf("Rarity/4")));
        // Enter must choose the refusal here, so a hasty key press does not destroy the item; its
        // count is still 1.
        Player.Press(Key.Enter);
        Settle();
        Assert.Equal(1, Items.GetItemCount("weapon_hurricane"));
        Click("Menu/UI/Disassembling/Recycle");
        Click("Menu/Dialog/Ok");

        Assert.Equal(0, Items.GetItemCount("weapon_hurricane"));
    }

    [Fact]
    public void The_last_vehicle_goes_after_a_warning_and_the_game_starts_without_one()
    {
        var all = Items.GetItemStates(ItemType.Chassis).Select(Items.GetItemDescriptor).ToList();
        // Takes the vehicles out of use first, because a batch with a vehicle from the deck is
        // refused.
        all.ForEach(Vehicles.UnEquipItem);
        Enter("Recycler/Title");
        all.ForEach(Belt.AddItemToSlot);

        Click("Menu/UI/Disassembling/Recycle");
        Assert.Contains(TextOf("Menu/UI/Disassembling/Warning/LastVehicle"), Words);
        Click("Menu/Dialog/Ok");
        // Starting again shows that the game reaches the menu with no vehicle owned.
        Restart();

        Assert.Empty(Vehicles.OwnedVehicles);
    }

    [Fact]
    public void A_refused_batch_stays_on_the_belt()
    {
        var inDeck = Items.GetItemDescriptor(Vehicles.OwnedVehicles[0]);
        // A second vehicle, so that the one in the deck is not the last and the refusal has no
        // other cause.
        PlayerScript.Give("vehicle_journey");
        Enter("Recycler/Title");
        Belt.AddItemToSlot(inDeck);

        Click("Menu/UI/Disassembling/Recycle");

        Assert.Equal([inDeck.Id], Belt.GetSelectedItems());
        Assert.NotNull(Vehicles.GetVehicleState(inDeck.Id));
        Assert.Equal(DisassemblingWarning.NoWarning, Recycler.CheckDisassembleWarnings([]));
    }

    [Fact]
    public void A_full_belt_takes_nothing_more_until_an_item_is_taken_back()
    {
        var spares = Enumerable.Range(0, 6).Select(_ => Acquire("weapon_vector")).ToList();
        Enter("Recycler/Title");
        // Adds seven times: the first item twice, then the other five. The repeat is ignored and
        // the sixth item finds no room, so the first five remain.
        spares.Prepend(spares[0]).ToList().ForEach(Belt.AddItemToSlot);
        Assert.Equal(spares[..5].Select(item => item.Id), Belt.GetSelectedItems());

        Click(Game.World.FindAll<ClearableSlotWidget>().Single(slot => slot.InstalledItemId == spares[1].Id));
        // Clicking the slot has brought the item into view in the list, where the next click can
        // take it back.
        Assert.True(Player.CanReach(Listed(spares[1].Id)));
        Click("Recycler/TakeBack");
        Click(Listed(spares[5].Id));
        Click("Recycler/Insert");

        // The new item fills the gap at index 1 and is not added at the end.
        Assert.Equal(spares[5].Id, Belt.GetSelectedItems()[1]);
    }

    private InventoryItemDescriptor Acquire(string itemId) =>
        Items.GetItemDescriptor(Items.GetItemState(itemId, PlayerScript.Acquire(itemId))!);

    /// <summary>
    /// Compares the id of the owned item, because several copies of one part may be listed.
    /// </summary>
    private InventoryItemHost Listed(string ownedId) => Game.World.FindAll<InventoryItemScrollView>()
        .SelectMany(list => list.Hosts).Single(host => host.CurrentData?.Descriptor.Id == ownedId);
}
