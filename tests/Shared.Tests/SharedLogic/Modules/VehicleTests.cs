/*
 * Checks the garage: which equipment sits on which vehicle, which vehicles stand in the deck, and
 * what becomes of saved items when the tables change. A new player owns one equipped vehicle with
 * the id 0, and most tests alter that arrangement through commands. The handlers set up in the
 * constructor write equipment changes as text into one list, so their order can be compared as
 * well. Changed tables take effect through a restart, which loads the saved state against the new
 * rows.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static Brakmoor.Shared.Tests.SharedLogic.TestGarage;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class VehicleTests
{
    private readonly TestPlayer _player = new(Tables());
    private readonly List<string> _events = [];

    public VehicleTests()
    {
        // Events raised while the player was created are delivered before anyone listens, so the
        // list holds only what a test causes.
        _player.DeliverEvents();
        Garage.WeaponEquippedToVehicle.Subscribe((vehicle, slot, weapon) => _events.Add($"weapon {weapon} on {vehicle}/{slot}"));
        Garage.WeaponRemovedFromVehicle.Subscribe((vehicle, slot) => _events.Add($"weapon off {vehicle}/{slot}"));
        Garage.AbilityEquippedToVehicle.Subscribe((vehicle, slot, ability) => _events.Add($"ability {ability} on {vehicle}/{slot}"));
        Garage.AbilityRemovedFromVehicle.Subscribe((vehicle, slot) => _events.Add($"ability off {vehicle}/{slot}"));
        Garage.SuspensionEquippedToVehicle.Subscribe((vehicle, suspension) => _events.Add($"suspension {suspension} on {vehicle}"));
        Garage.SuspensionRemovedFromVehicle.Subscribe(vehicle => _events.Add($"suspension off {vehicle}"));
    }

    private VehicleModule Garage => _player.Module<VehicleModule>();

    /// <summary>
    /// Read from the module on each access, so a check made after a command sees the deck as it is
    /// then.
    /// </summary>
    private List<VehiclesDeckSlotState> Deck => Garage.VehiclesDecksCopy[0].VehiclesSlots;

    [Fact]
    public void A_new_player_has_the_default_vehicle_fully_equipped_in_the_one_open_slot()
    {
        var cart = Assert.Single(Garage.OwnedVehiclesCopy);

        Assert.Equal((FirstCart, Cart, 1, 1, Wheels), (cart.Id, cart.ItemId, cart.Tier, cart.UpgradeLevel, cart.EquippedSuspensionId));
        // An empty weapon slot holds an empty string, whereas an empty deck slot holds null.
        Assert.Equal(
            [(Gun30, true), (Gun50, true), ("", false), ("", true)],
            cart.WeaponsSlots.Select(slot => (slot.EquippedWeaponId, slot.Unlocked)));
        Assert.Equal(Shield, Assert.Single(cart.AbilitiesSlots).EquippedAbilityOwnedId);
        Assert.Equal(
            [(FirstCart, true), (null, false), (null, false), (null, false), (null, false)],
            Deck.Select(slot => (slot.OwnedVehicleId, slot.Unlocked)));
    }

    [Fact]
    public void Equipment_moves_from_one_vehicle_to_another_and_displaces_what_was_there()
    {
        string other = _player.Acquire(Cart);
        // The id has to be noted before the move, because afterwards the slot no longer names the
        // displaced weapon.
        string displaced = Garage.VehicleMap[other].WeaponsSlots[0].EquippedWeaponId;

        _player.Run(Equip(Gun50, other, slot: 0));
        _player.Run(new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = other, suspensionOwnedId = Wheels });
        _player.Run(new VehicleModule_EquipAbilityToVehicle { ownedVehicleId = other, abilityId = Shield });

        // A move takes the part off its old vehicle, then clears the target, and only then mounts
        // it. Listeners can rely on the target being empty when the last event arrives.
        Assert.Equal(
            [
                "weapon off 0/1", "weapon off 5/0", "weapon 3 on 5/0",
                "suspension off 0", "suspension off 5", "suspension 1 on 5",
                "ability off 0/0", "ability off 5/0", "ability 4 on 5/0",
            ],
            _events);
        // The restarted player shows that the new places were saved and are found again on
        // loading, not just held in memory.
        Assert.All([_player, _player.Restarted()], player =>
        {
            Assert.Equal(other, player.Module<WeaponModule>().GetWeaponEquippedInfo(Gun50).VehicleId);
            Assert.False(player.Module<WeaponModule>().IsEquipped(displaced));
            Assert.Equal(other, player.Module<SuspensionModule>().GetSuspensionEquippedVehicle(Wheels));
            Assert.False(player.Module<VehicleModule>().GetAbilityEquippedInSlot(FirstCart, 0));
        });
    }

    /// <summary>
    /// The numbers fit an energy of 100, of which the mounted guns use 30 and 50. Adding 40 ends at
    /// -20 and is refused; adding 20 ends at 0, which is still allowed. In slot 1 the 40 replaces
    /// the 50, leaving 30.
    /// </summary>
    [Theory]
    [InlineData("gun_40", 2, -20)]
    [InlineData("gun_20", 2, 0)]
    [InlineData("gun_40", 1, 30)]
    public void A_weapon_is_mounted_only_within_the_energy(string itemId, byte slot, int energyLeft)
    {
        string weapon = _player.Acquire(itemId);
        Garage.EnoughEnergyToEquip(FirstCart, slot, itemId, out int left);

        _player.Run(Equip(weapon, FirstCart, slot));

        Assert.Equal((energyLeft, energyLeft >= 0), (left, _player.Module<WeaponModule>().IsEquipped(weapon)));
    }

    [Fact]
    public void A_weapon_that_moves_within_its_vehicle_needs_its_energy_twice()
    {
        // The gun still counts in its old slot while the new one is checked: 100 - 80 - 30 is
        // below zero, so even a move that would not change the total is refused.
        _player.Refused(Equip(Gun30, FirstCart, slot: 2));

        Assert.Empty(_events);
    }

    [Fact]
    public void What_does_not_fit_or_exist_fails_before_anything_is_taken_off()
    {
        // The checks run before the first removal, since a failure halfway would leave a part
        // taken off and mounted nowhere.
        Assert.Equal(
            "you are trying to equip weapon to wrong slot type. weapon type: Light slot type: Heavy",
            _player.Fails<ArgumentException>(Equip(Gun30, FirstCart, slot: 3)));
        Assert.Contains("slot 9", _player.Fails<InvalidOperationException>(Equip(Gun30, FirstCart, slot: 9)));
        Assert.Contains("77", _player.Fails<KeyNotFoundException>(Equip("77", FirstCart, slot: 0)));
        Assert.Contains("77", _player.Fails<KeyNotFoundException>(
            new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = FirstCart, suspensionOwnedId = "77" }));
        Assert.Contains("77", _player.Fails<KeyNotFoundException>(
            new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = "77", suspensionOwnedId = Wheels }));
    }

    [Fact]
    public void An_active_ability_does_not_go_into_a_passive_slot()
    {
        // A second slot is added for passive abilities only, so the type is the one thing that can
        // be wrong.
        var passiveSlot = new AbilitySlotDef { ChassisId = Cart, SlotIndex = 1, SlotType = AbilitySlotType.Passive };
        var tables = Tables(tables => tables.AbilitySlotDefs.Add(passiveSlot));
        var equip = new VehicleModule_EquipAbilityToVehicle { ownedVehicleId = FirstCart, slotId = 1, abilityId = Shield };

        Assert.Equal(
            "you are trying to equip ability to wrong slot type. ability type: Active slot type: Passive",
            new TestPlayer(tables).Fails<ArgumentException>(equip));
    }

    [Fact]
    public void A_mounted_weapon_that_is_removed_leaves_its_slot_empty()
    {
        _player.Module<ItemRoutingModule>().RemoveInstance("gun_50", Gun50);
        // The removal is called on the module and not run as a command, so its events must be
        // delivered here.
        _player.DeliverEvents();

        Assert.Equal(["weapon off 0/1"], _events);
        // Only the 30 of the remaining gun still counts towards the energy.
        Assert.Equal((0, 30), (_player.Count("gun_50"), Garage.GetVehicleWeaponsSumEnergy(FirstCart)));
    }

    [Fact]
    public void A_removed_vehicle_leaves_every_deck_slot_and_its_parts_stay_owned()
    {
        // The vehicle now stands in deck slots 0 and 3, so clearing just the first would leave a
        // slot naming a vehicle that is gone.
        _player.Run(new VehicleModule_AddVehicleToDeck { ownedVehicleId = FirstCart, deckId = 3 });

        _player.Module<ItemRoutingModule>().RemoveInstance(Cart, FirstCart);
        _player.DeliverEvents();

        Assert.Equal(["suspension off 0", "ability off 0/0", "weapon off 0/0", "weapon off 0/1"], _events);
        Assert.All(Deck, slot => Assert.Null(slot.OwnedVehicleId));
        // The vehicle is gone, but its gun is still owned and free to be mounted elsewhere.
        Assert.Equal((0, 1, false), (_player.Count(Cart), _player.Count("gun_30"), _player.Module<WeaponModule>().IsEquipped(Gun30)));
    }

    [Fact]
    public void Taking_a_vehicle_out_of_the_deck_empties_its_first_slot_only()
    {
        _player.Run(new VehicleModule_AddVehicleToDeck { ownedVehicleId = FirstCart, deckId = 3 });

        _player.Run(new VehicleModule_RemoveVehicleFromDeck { ownedVehicleId = FirstCart });

        // Slot 0 is emptied while slot 3 keeps the vehicle, unlike the removal of the vehicle
        // itself, which clears both.
        Assert.Equal([null, null, null, FirstCart, null], Deck.Select(slot => slot.OwnedVehicleId));
    }

    [Fact]
    public void A_bought_deck_slot_is_the_named_one_or_else_the_first_locked()
    {
        var opened = new List<int>();
        Garage.DeckSlotOpened.Subscribe((_, slot) => opened.Add(slot));
        // The transaction data names the slot to open. Without it, as with the items given below,
        // the first locked slot is taken.
        var buyLast = new PurchaseModule_PurchaseProduct
        {
            productId = DeckSlotProductId,
            purchaseCount = 1,
            transactionDataContainer = new TransactionDataContainer().Add(DeckSlotProductId, new SlotTransactionData(slotId: 4, deckId: 0)),
        };

        Assert.True(_player.Run<bool>(buyLast));
        Assert.Equal(false, _player.Refused(buyLast));
        _player.Give(DeckSlotItemId, 7);

        // Slot 4 opens by name, then 1, 2 and 3 in order. Only three of the 7 given items find a
        // locked slot; the rest open nothing, and after that no further one can be added.
        Assert.Equal([4, 1, 2, 3], opened);
        Assert.False(_player.Module<ItemRoutingModule>().ItemCanBeAdded(new(DeckSlotItemId, 1)));
    }

    [Fact]
    public void A_chassis_has_the_passive_ability_that_its_row_names()
    {
        // An existing row is picked by its position, so the test does not depend on a particular
        // id.
        var passive = _player.Engine.Defs.PassiveAbilityDefs[^1];
        var tables = Tables(tables =>
        {
            tables.ChassisDefs.Change(def => def.Id == Cart, def => def with { DefaultPassiveAbilityId = passive.Id });
            // The other vehicles are pointed at a missing ability, so a lookup has to fail and
            // name the id that was not found.
            tables.ChassisDefs.Change(def => def.Id != Cart, def => def with { DefaultPassiveAbilityId = "passive_lost" });
        });
        var passives = new TestPlayer(tables).Module<PassiveAbilityModule>();

        Assert.Equal(passive, passives.GetChassisPassiveAbility(Cart));
        Assert.Equal([new(passive.Id, 0, 0, "CarPassiveAbility", IsUnlocked: true)], tables.ChassisDefDict[Cart].AbilityInfos);
        var failure = Assert.Throws<KeyNotFoundException>(() => passives.GetChassisPassiveAbility("vehicle_cobra"));
        Assert.Contains("passive_lost", failure.Message);
    }

    [Fact]
    public void Saved_items_follow_changed_tables()
    {
        var tables = Tables(tables =>
        {
            tables.WeaponSlotDefs.Add(new() { ChassisId = Cart, SlotIndex = 7, UnlockUpgradeLevel = 3, DefaultWeaponId = "gun_20" });
            tables.ChassisDefs.Change(def => def.Id == Cart, def => def with { StartTier = 2 });
        });

        // The first owned weapon is saved with a tier above what its row allows; loading brings it
        // down from 9 to 3. The vehicle goes the other way, from tier 1 up to the new start tier
        // of 2.
        var player = _player.WithSaved<WeaponModuleState>(state => state.OwnedWeapons[0].Tier = 9).Restarted(tables);

        var cart = player.Module<VehicleModule>().VehicleMap[FirstCart];
        // A slot added to a vehicle already owned stays empty: its default weapon is not handed
        // out afterwards.
        Assert.Equal("Id 7 Unlocked True EquippedWeaponOwnedId ", cart.WeaponsSlots[^1].ToString());
        Assert.Equal((2, 3), (cart.Tier, player.Module<WeaponModule>().WeaponsMap[Gun30].Tier));
    }

    [Fact]
    public void What_no_longer_fits_changed_tables_becomes_a_spare_part()
    {
        var tables = Tables(tables =>
        {
            // Each part loses its place in its own way: one gun's slot disappears, the other gun's
            // slot turns Heavy, and the ability slots are all gone. The parts must come loose
            // without being lost.
            tables.WeaponSlotDefs.RemoveAll(def => def.ChassisId == Cart && def.SlotIndex == 0);
            tables.WeaponSlotDefs.Change(
                def => def.ChassisId == Cart && def.SlotIndex == 1, def => def with { SlotType = WeaponSlotType.Heavy });
            tables.AbilitySlotDefs.RemoveAll(def => def.ChassisId == Cart);
            tables.ChassisDefs.Change(def => def.Id == Cart, def => def with { MaxLevel = 4 });
            tables.WeaponDefs.Change(def => def.Id == "gun_30", def => def with { MaxLevel = 5 });
        });
        var player = _player
            .WithSaved<VehicleModuleState>(state => state.OwnedVehicles[0].UpgradeLevel = 9)
            .WithSaved<WeaponModuleState>(state => state.OwnedWeapons[0].UpgradeLevel = 9)
            .Restarted(tables);

        var (cart, weapons) = (player.Module<VehicleModule>().VehicleMap[FirstCart], player.Module<WeaponModule>());
        Assert.Equal([(1, ""), (2, ""), (3, "")], cart.WeaponsSlots.Select(slot => ((int)slot.Id, slot.EquippedWeaponId)));
        Assert.Empty(cart.AbilitiesSlots);
        Assert.All([Gun30, Gun50], weapon => Assert.False(weapons.IsEquipped(weapon)));
        Assert.False(player.Module<AbilityModule>().IsEquipped(Shield));
        // Saved levels of 9 are cut to the new maximums of 4 for the vehicle and 5 for the gun.
        Assert.Equal((4, 5), (cart.UpgradeLevel, weapons.WeaponsMap[Gun30].UpgradeLevel));
    }

    [Fact]
    public void Items_whose_rows_are_gone_are_kept_and_do_not_lock_the_player_out()
    {
        // The vehicle is acquired under the old tables, because after the restart it has no row to
        // be created from.
        string retired = _player.Acquire("vehicle_reaper");
        var tables = Tables(tables =>
        {
            tables.WeaponDefs.RemoveAll(def => def.Id == "gun_50");
            tables.ChassisDefs.RemoveAll(def => def.Id == "vehicle_reaper");
        });
        // Each missing definition is expected in the log, while the restart itself has to succeed.
        var player = TestLog.Expect(["gun_50 has no definition", "vehicle_reaper has no definition"], () => _player.Restarted(tables));

        player.Run(Equip(player.Acquire("gun_20"), FirstCart, slot: 2));

        Assert.True(player.Module<VehicleModule>().GetWeaponEquippedInSlot(FirstCart, 2));
        Assert.True(player.Module<VehicleModule>().HaveOwnedId(retired));
        Assert.True(player.Module<WeaponModule>().HaveOwnedId(Gun50));
        // The condition looks through owned vehicles, so it must pass over the one without a row
        // and answer false instead of throwing.
        Assert.False(player.Module<ConditionModule>().IsConditionMet("HaveChassisOfTypeOfTierMoreThan", "Heavy,0"));
    }

    private static VehicleModule_EquipWeaponToVehicle Equip(string weapon, string vehicle, byte slot) =>
        new() { weaponId = weapon, ownedVehicleId = vehicle, slotId = slot };
}
