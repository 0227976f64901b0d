using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogic.StateUpgrading;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class StateUpgraderTests
{
    [Theory]
    [InlineData(0, false, 2, 15, 48, uint.MaxValue, 1502)]
    [InlineData(1, true, 2, 15, 48, uint.MaxValue, 1502)]
    [InlineData(2, true, 3, 0, 48, uint.MaxValue, 1502)]
    [InlineData(3, true, 3, 0, 4, uint.MaxValue, 1502)]
    [InlineData(4, true, 3, 0, 4, -1, 1502)]
    [InlineData(5, true, 3, 0, 4, -1, 1502)]
    [InlineData(6, true, 3, 0, 4, -1, 1001)]
    public void A_profile_passes_through_the_steps_after_its_version_once(
        int version, bool armed, int tier, int hard, int megaKeys, long soft, int rating)
    {
        var old = new TestPlayer().WithBalance(CurrencyHard, 0).WithBalance(CurrencyMegaKeys, 4);
        old.Give("shard_vehicle_enterprise", 3);
        old.Give(LeagueRating, 1001);

        // It began at tier 2 before the rebalance, and begins at tier 1 now.
        string cobra = old.Acquire("vehicle_cobra");
        var upgraded = old
            .WithSaved<VehicleModuleState>(state => state.OwnedVehicles[^1].Tier = 3)
            .WithSaved<CurrencyModuleState>(state => state.CurrencyStates[CurrencySoft].Count = -1, version);

        Assert.All([upgraded, upgraded.Restarted()], player =>
        {
            var (garage, weapons) = (player.Module<VehicleModule>(), player.Module<WeaponModule>());
            Assert.Equal((armed, tier), (garage.GetWeaponEquippedInSlot(cobra, 0), garage.VehicleMap[cobra].Tier));
            Assert.Equal(armed, weapons.WeaponsMap.Keys.Any(weapons.IsEquipped));
            Assert.Equal((hard, hard > 0 ? 0 : 3), (player.Count(CurrencyHard), player.Count("shard_vehicle_enterprise")));
            Assert.Equal((megaKeys, soft), (player.Count(CurrencyMegaKeys), player.Count(CurrencySoft)));
            Assert.Equal(rating, player.Count(LeagueRating));
        });
        new TwinReplay(upgraded).Batch(client => client.FinishBattle(victory: true, performance: 9000));
    }

    [Fact]
    public void The_newest_upgrader_leads_to_the_current_version()
    {
        var upgraders = TypeScan.Implementing<IStateUpgrader>().Select(type => (IStateUpgrader)Activator.CreateInstance(type)!);

        Assert.Equal(SharedLogicCore.CurrentStateVersion, upgraders.Max(upgrader => upgrader.TargetStateId));
    }

    [Fact]
    public void The_oldest_profiles_may_lack_the_list_of_vehicles()
    {
        var player = new TestPlayer().WithSaved<VehicleModuleState>(state => state.OwnedVehicles = null!, version: 0);

        Assert.Equal(0, player.Module<VehicleModule>().VehicleCount);
    }

    [Fact]
    public void The_rebalance_moves_every_kind_of_equipment_and_skips_what_has_no_definition()
    {
        var old = new TestPlayer();
        string[] itemIds = ["weapon_lash", "suspension_legs_spider", "ability_shield", "weapon_widow"];
        var ownedIds = itemIds.Select(itemId => old.Acquire(itemId)).ToList();
        var tables = TestPlayer.TablesWith(tables =>
        {
            tables.WeaponDefs.RemoveAll(def => def.Id == "weapon_widow");
            tables.WeaponDefs.Change(_ => true, def => def with { MaxTier = 9 });
            tables.SuspensionDefs.Change(_ => true, def => def with { MaxTier = 9 });
            tables.AbilityDefs.Change(_ => true, def => def with { MaxTier = 9 });
        });

        old = old.Restarted(tables)
            .WithSaved<WeaponModuleState>(state => state.OwnedWeapons.ForEach(weapon => weapon.Tier = 5))
            .WithSaved<SuspensionModuleState>(state => state.OwnedSuspensions[^1].Tier = 5);

        var player = TestLog.Expect(
            ["weapon_widow keeps its old tier"],
            () => old.WithSaved<AbilityModuleState>(state => state.OwnedAbilities[^1].Tier = 5, version: 1));

        Assert.Equal([2, 3, 4, 5], ownedIds.Select(ownedId => player.Module<ItemRoutingModule>().GetInventoryState(ownedId)!.Tier));
    }

    [Fact]
    public void The_offers_of_an_upgraded_profile_come_alive_with_the_first_refresh()
    {
        var old = new TestPlayer();
        old.Give(Experience, 2000);
        old.Run(new OfferModule_RefreshOffers());
        var player = old.WithSaved<OfferModuleState>(_ => { }, version: 5);
        var offers = player.Module<OfferModule>();

        new TwinReplay(player).Batch(client => client.Run(new OfferModule_RefreshOffers()));

        var placed = offers.OffersSlotsCopy.Select(slot => slot.OfferId).OfType<string>().Where(id => id != "").ToList();
        Assert.NotEmpty(placed);
        Assert.All(placed, offerId => Assert.True(offers.GetOfferActive(offerId)));
    }
}
