/*
 * Turns a pool's rows into a list of rewards. GenerateLoot looks the pool up in a map built on
 * first use, keeps the rows whose items are available, draws among them with numbers from the
 * random module, and grants each reward only if transferReward is set. An unknown pool or a count
 * below 1 gives an empty list.
 */
using MorvelLib.ServerShared;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Draws items from loot pools by weight, never one row twice in one draw.</summary>
public class LootModule : SharedLogicModule<LootModuleState>
{
    [Dependency] protected readonly List<LootPoolItemDef> LootPoolItemDefs = null!;
    [Dependency] protected readonly RandomModule Random = null!;
    [Dependency] protected readonly ItemRoutingModule Items = null!;
    [Dependency] protected readonly ItemAvailabilityModule Availability = null!;

    private Dictionary<string, List<LootPoolItemDef>> LootPools =>
        field ??= LootPoolItemDefs.GroupBy(row => row.PoolId).ToDictionary(pool => pool.Key, pool => pool.ToList());

    public IReadOnlyDictionary<string, List<LootPoolItemDef>> GetLootPools() => LootPools;

    /// <summary>Returns no loot if the pool has fewer available rows than requested; a refused grant still uses up its draw.</summary>
    public List<InventoryItemData> GenerateLoot(string lootPoolId, int itemCount, bool transferReward)
    {
        if (itemCount < 1 || !LootPools.TryGetValue(lootPoolId, out var pool))
            return [];

        // FindAll makes a new list, so removing drawn rows below leaves the cached pool whole.
        var candidates = pool.FindAll(row => Availability.GetItemAvailability(row.ItemId));
        if (candidates.Count < itemCount)
            return [];

        var loot = new List<InventoryItemData>();
        for (int draw = 0; draw < itemCount; draw++)
        {
            if (candidates.ChooseByPredefinedRandom(row => row.LootChance, Random.Random()) is not { } picked)
                continue;

            var reward = GenerateReward(picked);
            if (transferReward && !Items.AddItem(reward).Success)
                continue;

            loot.Add(reward);
            // Reached only for a reward that counts; a row whose grant was refused stays in and
            // can be drawn again.
            candidates.Remove(picked);
        }

        return loot;
    }

    protected virtual InventoryItemData GenerateReward(LootPoolItemDef rewardDef) => new(rewardDef.ItemId, rewardDef.Count);
}
