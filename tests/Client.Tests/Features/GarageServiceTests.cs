/*
 * Checks how the services for items, vehicles, weapons and upgrades report a player's belongings
 * and the changes to them. `PlayerScript` grants items, the service under test acts, and the
 * result is read from descriptors, recorded signals or the command serial number, which shows
 * whether a command was sent. `FirstVehicle` is looked up anew at each use, so it follows changes
 * that a test makes.
 */
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Features;

public sealed class GarageServiceTests : PlayerTest
{
    private const string Chassis = "vehicle_mongoose", Weapon = "weapon_vector", Ability = "ability_shield";

    private ItemsService Items => Game.Get<ItemsService>();

    private VehicleManagementService Vehicles => Game.Get<VehicleManagementService>();

    private UpgradesManagementService Upgrades => Game.Get<UpgradesManagementService>();

    private VehicleState FirstVehicle => Vehicles.OwnedVehicles[0];

    [Fact]
    public void A_new_part_is_announced_with_its_owned_id_and_one_who_waits_for_it_hears_it_once()
    {
        var heard = Listen<ItemAddedSignal>();
        List<string> awaited = [];
        Game.Get<WeaponManagementService>().Notify(Weapon, awaited.Add);
        // Invoking the returned delegate at once withdraws this second request, so just the first
        // one may add an id.
        Game.Get<WeaponManagementService>().Notify(Weapon, awaited.Add).Invoke();

        PlayerScript.Give("weapon_antler");
        string ownedId = PlayerScript.Acquire(Weapon);
        PlayerScript.Give(Weapon);

        // The second copy granted afterwards adds nothing, because a request is used up by its
        // first match.
        Assert.Equal([ownedId], awaited);
        Assert.Equal(new ItemAddedSignal(Weapon, Delta: 1, Count: 2, ownedId, ItemAddReason.Added, Source.Shop), heard[1]);
    }

    /// <summary>
    /// A weapon is shown as a single piece even for a delta of 3, a delta of 0 gives null, and
    /// currency shows its 500.
    /// </summary>
    [Theory, InlineData(Weapon, 3, 1), InlineData(Weapon, 0, null), InlineData(ItemsConstants.CurrencySoft, 500, 500)]
    public void Only_counted_items_are_shown_with_their_amount(string itemId, int delta, int? shown) =>
        Assert.Equal(shown, Items.CreateInventoryItemWidgetData(new ItemAddResult { Id = itemId, Delta = delta })?.Descriptor.Count);

    [Fact]
    public void A_descriptor_keeps_empty_slots_in_their_places_and_does_not_change_afterwards()
    {
        string id = FirstVehicle.Id;
        Vehicles.UnEquipWeapon(id, 0);
        Vehicles.EquipAbility(id, 1, PlayerScript.Acquire(Ability));

        var vehicle = Vehicles.GetVehicleDescriptor(id)!;
        // Changing the vehicle after the descriptor was taken shows that it is a snapshot: slot 1
        // must still name the weapon.
        Vehicles.UnEquipWeapon(id, 1);

        Assert.Equal([null, Weapon], vehicle.WeaponDefs.Select(def => def?.Id));
        Assert.Equal([null, Ability], vehicle.AbilitiesDefs.Select(def => def?.Id));
        Assert.Equal(vehicle.WeaponStates[1]?.Id, vehicle.State.WeaponsSlots[1].EquippedWeaponId);
        Assert.Null(Vehicles.GetVehicleDescriptor(""));
    }

    [Fact]
    public void What_newer_tables_no_longer_define_is_not_shown_and_leaves_its_place_empty()
    {
        string vehicleId = FirstVehicle.Id;

        // Deleting a definition while the player still owns the item imitates a save that is older
        // than the tables. The number of slots stays the same, so both weapon places read null.
        Game.Get<Dictionary<string, WeaponDef>>().Remove(Weapon);
        Assert.Equal([null, null], Vehicles.GetVehicleDescriptor(vehicleId)!.WeaponDefs);
        Assert.DoesNotContain(Game.Get<WeaponManagementService>().GetStates(_ => true), weapon => weapon.ItemId == Weapon);

        Game.Get<Dictionary<string, ChassisDef>>().Remove(Chassis);
        Assert.Empty(Vehicles.OwnedVehicles);
        Assert.Null(Vehicles.VehicleDeckState.VehiclesSlots[0].OwnedVehicleId);
    }

    [Fact]
    public void A_weapon_that_changes_vehicles_is_announced_as_removed_and_then_as_fitted()
    {
        string from = FirstVehicle.Id, weaponId = FirstVehicle.WeaponsSlots[0].EquippedWeaponId, to = PlayerScript.Acquire(Chassis);
        // Slot 1 of the target is freed first, so that fitting the weapon displaces nothing and
        // causes no further signals.
        Vehicles.UnEquipWeapon(to, 1);
        // Both signal types go into one list, so the assertion can check their order relative to
        // each other: the old vehicle first, then the new one.
        var heard = Listen<ItemEquipChangedSignal>(Listen<VehicleWeaponLoadoutChangedSignal>());

        Vehicles.EquipWeapon(to, 1, weaponId);

        object[] expected =
        [
            new VehicleWeaponLoadoutChangedSignal(from),
            new ItemEquipChangedSignal("", ItemType.Weapon, Equipped: false, "weapon_1", Chassis),
            new VehicleWeaponLoadoutChangedSignal(to),
            new ItemEquipChangedSignal(Weapon, ItemType.Weapon, Equipped: true, "weapon_2", Chassis),
        ];
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void Any_owned_item_can_be_taken_off_and_a_loose_part_sends_no_command()
    {
        // A fitted ability has to exist before the loop, or First would find none to take off.
        Vehicles.EquipAbility(FirstVehicle.Id, 1, PlayerScript.Acquire(Ability));
        foreach (var type in (ItemType[])[ItemType.Weapon, ItemType.Ability, ItemType.Suspension, ItemType.Chassis])
        {
            var state = Items.GetItemStates(type).First(owned => Items.IsItemEquipped(owned.ItemId, owned.Id));
            Vehicles.UnEquipItem(Items.GetItemDescriptor(state));
            Assert.False(Items.IsItemEquipped(state.ItemId, state.Id));

            // The serial number rises with each command. Taking off a part that is already loose
            // must leave it alone, while a chassis still sends one command.
            int serial = Rules.CommandSerialNumber;
            Vehicles.UnEquipItem(Items.GetItemDescriptor(state));
            Assert.Equal(type == ItemType.Chassis ? serial + 1 : serial, Rules.CommandSerialNumber);
        }
    }

    [Fact]
    public void An_item_that_is_gone_is_not_upgraded()
    {
        int serial = Rules.CommandSerialNumber;
        Upgrades.UpgradeItem("nothing");
        Assert.Equal(serial, Rules.CommandSerialNumber);
    }

    [Fact]
    public void An_upgrade_is_paid_and_shows_in_the_vehicles_stats()
    {
        var shown = Items.GetItemDescriptor(FirstVehicle);
        float before = Health();
        var price = Assert.Single(Upgrades.CalculateUpgradePrice(shown.Id)!);
        var paid = Listen<ItemRemovedSignal>();

        Upgrades.UpgradeItem(shown.Id);
        // `shown` was built before the upgrade and is refreshed here; its level then reads 2 while
        // the stored upgrade level is 1, as the displayed level counts from one.
        Items.UpdateDescriptorState(shown);

        Assert.Equal([new ItemRemovedSignal(price.ItemId, price.Count, Items.GetItemCount(price.ItemId))], paid);
        Assert.Equal((2, 1), (shown.Level, Upgrades.GetStockState(Chassis)?.UpgradeLevel));
        Assert.True(Health() > before);

        float Health() => Vehicles.GetOwnedVehicleStats(shown.Id).TryGetStatRawValue(StatId.Health, out float health) ? health : 0;
    }

    [Fact]
    public void A_refused_upgrade_says_why()
    {
        var toasts = Listen<EnqueueNotificationSignal>();

        // Upgrades repeat until the first toast; the limit of 30 ends the loop if no refusal
        // comes, and the assertion then fails on an empty list.
        for (int attempt = 0; attempt < 30 && toasts.Count == 0; attempt++)
            Upgrades.UpgradeItem(FirstVehicle.Id);

        string reason = Game.TextOf("Error/NotEnoughCurrency/Title");
        Assert.Equal([new EnqueueNotificationSignal(new(reason, MenuNotificationIconType.Fail))], toasts);
    }
}
