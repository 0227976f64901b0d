/*
 * Plays a chain of garage steps on one player while a TwinReplay checks every batch of commands
 * against a second engine. The steps share the player and build on each other: the first provides
 * the money, later ones buy, equip, upgrade, merge and take apart, and the last resets the
 * account. Around each step the test also reads a wide range of values, so that a read which
 * changes the state shows up as a difference. Random or time-based results are covered too, as
 * long as both sides reach the same state.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>A life in the garage on the shipped tables, which the backend must replay to the same state after every step.</summary>
public sealed class GarageLifeTests
{
    private const string Bench = "workshop_slot_3";

    private readonly TestPlayer _player = new();

    private VehicleModule Garage => _player.Module<VehicleModule>();

    /// <summary>
    /// Looked up anew at each use, so it follows the first vehicle in the list; once the starter is
    /// taken apart it means another one.
    /// </summary>
    private VehicleState Starter => Garage.OwnedVehiclesCopy[0];

    [Fact]
    public void Client_and_backend_agree_throughout_a_life_in_the_garage()
    {
        // The order matters: GetRich pays for what follows, Disassemble needs the starter still
        // owned, and StartOver wipes what the others built.
        Action[] life = [GetRich, MoveWeaponToNewVehicle, UpgradeToNextTier, OpenChests, ProduceAndAssemble, Merge, Disassemble, StartOver];
        var twin = new TwinReplay(_player);

        foreach (var step in life)
        {
            twin.Batch(_ =>
            {
                // Reading before and after the step covers both the state it finds and the one it
                // leaves.
                LookAtEverything();
                step();
                LookAtEverything();
            });
            // Time passes between batches, so the next step starts with production and cooldowns
            // five hours further on.
            _player.Clock.Advance(TimeSpan.FromHours(5));
        }
    }

    private void GetRich()
    {
        Assert.Equal(_player.Engine.Defs.ChassisDefs.Single(def => def.Default).Id, Starter.ItemId);
        Assert.All(Starter.WeaponsSlots, slot => Assert.NotEmpty(slot.EquippedWeaponId));

        _player.Give(CurrencySoft, 5_000_000);
        _player.Give(CurrencyHard, 50_000);
        _player.Give(CurrencyKeys, 1000);
        _player.Give(CurrencyGears, 100);
        // Owning all perks brings their effects into the later steps as well.
        foreach (var perk in _player.Engine.Defs.PerkDefs)
            _player.Give(perk.Id);
    }

    private void MoveWeaponToNewVehicle()
    {
        Buy(DeckSlotProductId);
        // A second vehicle of the starter's own kind can take over its weapon and suspension.
        Buy(Starter.ItemId);
        Buy("ability_shield");
        // The newest vehicle is the last in the list. The weapon's id has to be read now, because
        // the starter's slot is empty after the move.
        var (second, weapon) = (Garage.OwnedVehiclesCopy[^1], Starter.WeaponsSlots[1].EquippedWeaponId);
        var shield = _player.Module<AbilityModule>().OwnedAbilitiesCopy[^1];
        string wheels = Starter.EquippedSuspensionId;

        _player.Run(new VehicleModule_AddVehicleToDeck { ownedVehicleId = second.Id, deckId = 1 });
        _player.Run(new VehicleModule_EquipWeaponToVehicle { ownedVehicleId = second.Id, slotId = 0, weaponId = weapon });
        _player.Run(new VehicleModule_EquipAbilityToVehicle { ownedVehicleId = second.Id, slotId = 0, abilityId = shield.Id });
        _player.Run(new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = second.Id, suspensionOwnedId = wheels });

        // The vehicle fetched before the commands is expected to show their effect, so the list
        // may be a copy but its vehicles are not. An owned part sits on one vehicle at a time, so
        // equipping it here takes it off the starter.
        Assert.Equal(("", weapon), (Starter.WeaponsSlots[1].EquippedWeaponId, second.WeaponsSlots[0].EquippedWeaponId));
        Assert.Equal(("", wheels), (Starter.EquippedSuspensionId, second.EquippedSuspensionId));
    }

    private void UpgradeToNextTier()
    {
        // MaxLevel steps are one more than the levels to gain, and the last one changes the tier.
        // With a MaxLevel of 2, the first step reaches level 2 and the second reaches tier 2,
        // level 1.
        for (int step = 0; step < _player.Engine.Defs.ChassisDefDict[Starter.ItemId].MaxLevel; step++)
            _player.Run(new UpgradeModule_UpgradeItem { ownedId = Starter.Id });

        Assert.Equal((2, 1), (Starter.Tier, Starter.UpgradeLevel));
    }

    private void OpenChests()
    {
        Buy("product_chest_strongbox", 10);
        Assert.Equal(10, _player.Run<List<InventoryItemData>>(new ChestModule_OpenAllChests { chestId = "chest_strongbox" }).Count);

        // The ten strongboxes have to be opened first, as their points make the mega chest
        // available.
        Assert.True(_player.Module<ChestModule>().IsAvailableMegaChest(_player.Clock.Now));
        Buy(MegaChestId);
        Assert.Single(_player.Run<List<InventoryItemData>>(new ChestModule_OpenAllChests { chestId = "chest_mega" }));
    }

    private void ProduceAndAssemble()
    {
        var recipe = _player.Engine.Defs.WorkshopRecipeDefs[0];
        Buy(Bench);
        _player.Run(new WorkshopModule_StartProduction { slotId = Bench, recipeId = recipe.Id });
        // The clock stands still in this loop, so the two boosts have to finish the product before
        // it can be collected. Rounds go on until the shards suffice.
        while (!_player.Module<ShardsModule>().ReadyToAssemble(recipe.ShardId))
        {
            _player.Run(new WorkshopModule_BoostByAd { slotId = Bench });
            _player.Run(new WorkshopModule_BoostByHard { slotId = Bench });
            Assert.Equal(CollectProductResult.Ok, _player.Run<CollectProductResult>(new WorkshopModule_CollectProduct { slotId = Bench }));
            _player.Run(new WorkshopModule_RestartProduction { slotId = Bench });
        }

        // Each round ends with a restart, so one production is still running here and can be
        // cancelled.
        Assert.True(_player.Run<bool>(new WorkshopModule_CancelProduction { slotId = Bench }));
        Assert.True(_player.Run<bool>(new ShardsModule_TryAssembleShards { shardId = recipe.ShardId }));
    }

    private void Merge()
    {
        _player.Run(new MergingModule_RefreshActiveSets());
        // The week passes within the batch, so the second refresh deals with sets that have aged
        // since the first.
        _player.Clock.Advance(TimeSpan.FromDays(7));
        _player.Run(new MergingModule_RefreshActiveSets());
        string recipeId = _player.Engine.Defs.MergeRecipeGroupDefs[0].PecipyProductId;
        var components = new List<MergeComponentDesignation>();
        foreach (var def in _player.Engine.Defs.MergingRecipeComponentDefs.Where(def => def.MergeRecipeId == recipeId))
        {
            // Buying one component at a time makes the last vehicle in the list the one just
            // bought. This needs the first recipe to consist of vehicles alone.
            Buy(def.ComponentItemId);
            var bought = Garage.OwnedVehiclesCopy[^1];
            components.Add(new() { PositionId = def.ComponentDisplayPosition, ItemId = bought.ItemId, ItemOwnedId = bought.Id });
        }

        Assert.True(_player.Run<bool>(new MergingModule_Merge { recipeId = recipeId, designatedComponents = new() { List = components } }));
    }

    private void Disassemble()
    {
        // Both values are kept from before the command: afterwards Starter means another vehicle,
        // and the gears must have grown.
        var (starter, gears) = (Starter, _player.Count(CurrencyGears));

        _player.Run(new DisassembleModule_DisassembleItems
        {
            itemIds = [starter.ItemId],
            transactionDataContainer = new TransactionDataContainer().Add(starter.ItemId, new OwnedItemIdData(starter.Id)),
        });

        Assert.False(Garage.HaveOwnedId(starter.Id));
        Assert.True(_player.Count(CurrencyGears) > gears);
    }

    private void StartOver()
    {
        _player.Run(new AccountInfoModule_SetAllModulesToDefaultState());

        // Owned ids count from "0" again, and the only vehicle is a new starter. Its slots must
        // name the owned weapons in the same order, with nothing left over from before.
        Assert.Equal(("0", 1), (Starter.Id, Garage.VehicleCount));
        Assert.Empty(_player.Module<ShardsModule>().ShardsLibrary);
        Assert.Equal(Starter.WeaponsSlots.Select(slot => slot.EquippedWeaponId), _player.Module<WeaponModule>().WeaponsMap.Keys);
    }

    /// <summary>What the menu reads between commands; the backend never does.</summary>
    private void LookAtEverything()
    {
        // The results are thrown away; what counts is that asking for them leaves no trace in the
        // state.
        var (tables, now) = (_player.Engine.Defs, _player.Clock.Now.Ticks);
        foreach (var item in tables.ItemDefs)
        {
            _player.Count(item.Id);
            _player.Module<ItemRoutingModule>().ItemCanBeAdded(new(item.Id, 1));
            _player.Module<ItemAvailabilityModule>().GetItemAvailability(item.Id);
            // For an item without shards this asks for a new state, which must not end up among
            // the saved ones.
            _player.Module<ShardsModule>().GetShardState(item.Id, newIfNone: true);
        }

        var workshop = _player.Module<WorkshopModule>();
        foreach (string slotId in workshop.GetOrderedSlotsList(now))
        {
            workshop.AdBoostSummary(slotId, now);
            workshop.GetBoostPrice(slotId, now);
        }

        foreach (var group in tables.UserGroupDefs)
            _player.Module<UserGroupModule>().IsInUserGroup(group.GroupId);
    }

    /// <summary>
    /// Stops the test at a failed purchase, before a later step picks up the wrong item as the
    /// newest.
    /// </summary>
    private void Buy(string productId, int count = 1) => Assert.True(_player.Buy(productId, count));
}
