using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>The recycler: turns owned items into their base return plus a share of what their upgrades cost.</summary>
public sealed class DisassembleModule : SharedLogicModule<DisassembleModuleState>, IPerkAttackPoint<DisassemblyBonusPerk>
{
    private const float SoftShare = 0.1f;
    private const float GearsShare = 0.25f;

    [Dependency] private readonly List<ItemDisassemblePriceDef> _ItemDisassemblePriceDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly UpgradeModule _UpgradeModule = null!;

    private float _GearsBoost = 1;

    private ILookup<string, InventoryItemData> BaseReturns =>
        field ??= _ItemDisassemblePriceDefs
            .SelectMany(RewardsOf, (def, reward) => (def.ItemId, reward))
            .ToLookup(row => row.ItemId, row => row.reward);

    /// <summary>What one instance returns. A share of the upgrades is added only to a currency that its base return has.</summary>
    public List<InventoryItemData> GetDisassemblePrice(string itemOwnedId)
    {
        if (_ItemRoutingModule.GetInventoryState(itemOwnedId) is not { } item || !BaseReturns.Contains(item.ItemId))
            return [];

        var spent = PricesPaidFor(item).ToLookup(line => line.ItemId, line => line.Count);
        return [.. BaseReturns[item.ItemId].Select(reward => reward with { Count = ReturnOf(reward, spent[reward.ItemId].Sum()) })];
    }

    public void AttachPerk(DisassemblyBonusPerk perk) => _GearsBoost = 1 + perk.Bonus;

    public void DetachPerk(DisassemblyBonusPerk perk) => _GearsBoost = 1;

    /// <summary>The instances are listed in the transaction data under their item ids; unknown owned ids are skipped.</summary>
    [SharedCommand]
    private bool DisassembleItems(string[] itemIds, TransactionDataContainer? transactionDataContainer)
    {
        var returns = new List<InventoryItemData>();
        foreach (string itemId in itemIds.Distinct().Where(itemId => _ItemRoutingModule.GetItemCount(itemId) > 0))
        {
            foreach (string ownedId in transactionDataContainer.GetSafe<OwnedItemIdData>(itemId)?.MultipleOwnedIds ?? [])
            {
                if (_ItemRoutingModule.GetInventoryState(ownedId) is not { } instance)
                    continue;

                // Removed by its real item id: if it was listed under another one, it would be paid for but not removed.
                returns.AddRange(GetDisassemblePrice(ownedId));
                _ItemRoutingModule.RemoveInstance(instance.ItemId, ownedId);
            }
        }

        var sums = returns.GroupBy(line => line.ItemId, (id, lines) => new InventoryItemData(id, lines.Sum(line => line.Count))).ToList();
        _ItemRoutingModule.AddItems(sums, ReceivedItems.Mark(sums, show: true));
        return true;
    }

    private int ReturnOf(InventoryItemData reward, int spent) => reward.ItemId switch
    {
        ItemsConstants.CurrencySoft => reward.Count + MorvelMathf.FloorToInt(SoftShare * spent),
        ItemsConstants.CurrencyGears => MorvelMathf.FloorToInt(_GearsBoost * (reward.Count + MorvelMathf.FloorToInt(GearsShare * spent))),
        _ => reward.Count,
    };

    private IEnumerable<InventoryItemData> PricesPaidFor(IInventoryState item)
    {
        if (_ItemRoutingModule.GetUpgradableDef(item.ItemId) is not { } def)
            yield break;

        for (int tier = def.StartTier; tier <= item.Tier; tier++)
        {
            // The step from a tier's last level is the one to the next tier.
            int stepsTaken = tier < item.Tier ? def.MaxLevel : item.UpgradeLevel - 1;
            for (int level = 1; level <= stepsTaken; level++)
            {
                foreach (var line in _UpgradeModule.CalculateUpgradePrice(def, tier, level) ?? [])
                    yield return line;
            }
        }
    }

    private static IEnumerable<InventoryItemData> RewardsOf(ItemDisassemblePriceDef def)
    {
        InventoryItemData[] rewards =
            [new(def.FirstRewardItemId, def.FirstRewardItemCount), new(def.SecondRewardItemId, def.SecondRewardItemCount)];
        return rewards.Where(reward => reward.ItemId != "" && reward.Count > 0);
    }
}
