/*
 * Makes the rich player and the command mix that the benchmarks of this namespace share. `Create`
 * starts from a default state and adds every item of the tables through the item module of the
 * rules. `MixedCommands` then builds commands that fit one vehicle of such a player, without
 * running them.
 */
using CommonProtocol.Constants;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>A player who owns everything.</summary>
internal static class Collector
{
    private const string Bench = "workshop_slot_3";

    public static SharedLogicCore Create(Guid playerId, Definitions tables, int copies = 1)
    {
        var rules = new SharedLogicCore(new DefaultStateFactory().MakeDefaultState(playerId), tables, TimeProvider.System);
        // Currencies get ten million whatever `copies` says, so that the player can pay for the
        // commands. Of everything else there are `copies`.
        var items = tables.ItemDefs.Select(def => new InventoryItemData(def.Id, def.ItemType == ItemType.Currency ? 10_000_000 : copies));
        rules.GetModule<ItemRoutingModule>().AddItems(items);
        return rules;
    }

    /// <summary>Returns ten commands of different kinds. Enumerate them as dynamic: a command is known by its static type.</summary>
    public static object[] MixedCommands(VehicleState vehicle, Definitions tables)
    {
        // The vehicle needs at least one weapon slot. The equip command below puts the weapon of
        // this slot back where it already is.
        var gun = vehicle.WeaponsSlots[0];
        var victory = new BattleStatisticsPackage { IsVictory = true, BattlePerformanceValue = 7000, IsRating = true };
        // The order matters: production is started, boosted and collected in the same workshop
        // slot, and a reward is scheduled before it is given. `FullProfileBenchmarks` also counts
        // on the number of commands to reach its batch size exactly.
        return
        [
            new UpgradeModule_UpgradeItem { ownedId = vehicle.Id },
            new VehicleModule_EquipWeaponToVehicle { ownedVehicleId = vehicle.Id, slotId = gun.Id, weaponId = gun.EquippedWeaponId },
            new PurchaseModule_PurchaseProduct { productId = ItemsConstants.MegaChestId, purchaseCount = 1 },
            new ChestModule_OpenAllChests { chestId = "chest_mega" },
            new WorkshopModule_StartProduction { slotId = Bench, recipeId = tables.WorkshopRecipeDefs[0].Id },
            new WorkshopModule_BoostByHard { slotId = Bench },
            new WorkshopModule_CollectProduct { slotId = Bench },
            new BattleRewardModule_ScheduleReward { battleScore = victory },
            new BattleRewardModule_GiveReward(),
            new OfferModule_RefreshOffers(),
        ];
    }
}
