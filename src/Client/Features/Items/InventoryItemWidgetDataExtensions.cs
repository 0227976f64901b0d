using Common.Core.Features.Stats;
using QV.UI;
using QV.UI.Menu;

namespace Assets.Scripts.UI.Menu;

/// <summary>Measures and sorts the items of a list.</summary>
public static class InventoryItemWidgetDataExtensions
{
    /// <summary>A shard is measured by the item that it assembles into.</summary>
    public static StatsDescriptor GetStats(this InventoryItemDescriptor descriptor) =>
        descriptor is AssemblableInventoryItemDescriptor shard
            ? shard.AssembledDescriptor.GetStats()
            : new StatsDescriptor(descriptor.ItemDef.Id, descriptor.ItemDef.ItemType, descriptor.CurrentTier, descriptor.Level);

    /// <summary>The total over the controller and its children.</summary>
    public static float GetBattleForce(this StatsController stats) => stats.GetStatValuesInChildren<float>(StatId.BattleForce).Sum();

    /// <summary>Equipped items first, then the strongest.</summary>
    public static IEnumerable<InventoryItemWidgetData> DefaultSort(
        this IEnumerable<InventoryItemWidgetData> list, IStatsService statsService) => list
        .OrderBy(item => item.Descriptor.Equipped != true)
        .ThenByDescending(item => statsService.CreateStatsController(item.Descriptor.GetStats()).GetBattleForce())
        .ThenByDescending(item => item.Descriptor.ItemDef.Rarity)
        .ThenByDescending(item => item.Descriptor.ItemDef.Id, StringComparer.Ordinal)
        .ThenByDescending(item => item.Descriptor.Level);
}
