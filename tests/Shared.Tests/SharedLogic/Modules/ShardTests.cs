/*
 * Checks that assembling shards trades the required amount for the item, and that a refused
 * attempt leaves the shards alone. Both the answer of the command and the announced outcome are
 * compared.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using Outcome = MorvelLib.SharedLogic.Modules.ShardsModule.AseembleAttemptOutcome;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ShardTests
{
    private const string Shard = "shard_weapon_lash";

    /// <summary>
    /// Ten shards are required: 12 leave 2 and make one weapon, while 9 are too few. The bonus
    /// cannot be added as an item, so all 12 shards stay although there were enough.
    /// </summary>
    [Theory]
    [InlineData(12, "weapon_lash", Outcome.Success, 2, 1)]
    [InlineData(9, "weapon_lash", Outcome.NotEnoughShards, 9, 0)]
    [InlineData(12, "bonus", Outcome.AddItemFailed, 12, 0)]
    public void A_full_shard_set_becomes_its_item_and_a_refusal_costs_none(int held, string product, Outcome outcome, int left, int made)
    {
        var player = new TestPlayer(TestPlayer.TablesWith(tables =>
        {
            tables.ItemDefs.Add(new ItemDef { Id = "bonus", ItemType = ItemType.Bonus });
            tables.ShardDefs.Change(def => def.Id == Shard, def => def with { AmountRequired = 10, AssembledItemId = product });
        }));
        var outcomes = new List<Outcome>();
        player.Module<ShardsModule>().AssembleAttempted.Subscribe((_, attempt) => outcomes.Add(attempt));
        player.Give(Shard, held);

        bool assembled = player.Run<bool>(new ShardsModule_TryAssembleShards { shardId = Shard });

        Assert.Equal([outcome], outcomes);
        Assert.Equal((made == 1, left, made), (assembled, player.Count(Shard), player.Count(product)));
    }
}
