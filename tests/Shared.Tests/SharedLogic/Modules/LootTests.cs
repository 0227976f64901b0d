/*
 * Checks which rows a loot pool yields and how many random numbers that costs. A fixed seed makes
 * the draws known, and AddPools supplies small pools for single cases: uneven weights, a zero
 * weight and an item that cannot be granted.
 */
using MorvelLib.SharedLogic.Modules;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class LootTests
{
    /// <summary>The next fractions are 0.21 and 0.71.</summary>
    private readonly TestPlayer _player =
        new TestPlayer(TestPlayer.TablesWith(AddPools)).WithSaved<RandomModuleState>(state => state.RandomSeed = 0);

    /// <summary>
    /// In pair the holiday row is unavailable, so the weights are 1 and 3: 0.21 of 4 is 0.84 and
    /// falls to gears. Asking for 3 of 2 available rows gives nothing and draws nothing.
    /// </summary>
    [Theory]
    [InlineData("pair", 1, new[] { CurrencyGears }, 1)]
    [InlineData("pair", 2, new[] { CurrencyGears, CurrencyKeys }, 2)]
    [InlineData("pair", 3, new string[0], 0)]
    [InlineData("weightless", 1, new string[0], 1)]
    [InlineData("refused", 1, new string[0], 1)]
    [InlineData("unknown", 1, new string[0], 0)]
    public void Loot_is_drawn_by_weight_from_the_available_rows_without_repetition(string pool, int count, string[] itemIds, int draws)
    {
        var loot = _player.Module<LootModule>().GenerateLoot(pool, count, transferReward: true);

        Assert.Equal(itemIds, loot.Select(item => item.ItemId));
        Assert.Equal(itemIds.Count(id => id == CurrencyGears), _player.Count(CurrencyGears));
        // The next number reveals how many draws were used: 21 after none, 70 after one, 54 after
        // two.
        Assert.Equal(((int[])[21, 70, 54])[draws], _player.Module<RandomModule>().RandomInt(100));
    }

    private static void AddPools(Definitions tables)
    {
        tables.ItemDefs.Add(new ItemDef { Id = "bonus", ItemType = ItemType.Bonus });
        var row = new LootPoolItemDef { PoolId = "pair", LootChance = 1, Count = 1 };
        tables.LootPoolItemDefs.AddRange(
            row with { ItemId = CurrencyHoliday, LootChance = 100 },
            row with { ItemId = CurrencyGears },
            row with { ItemId = CurrencyKeys, LootChance = 3 },
            row with { PoolId = "weightless", ItemId = CurrencyGears, LootChance = 0 },
            row with { PoolId = "refused", ItemId = "bonus" });
    }
}
