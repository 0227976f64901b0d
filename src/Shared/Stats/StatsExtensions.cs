/*
 * Evaluates a stat under different buff filters and returns its raw value beside the results. The
 * two display methods go through Split, which turns those running totals into increments;
 * ToStatsDescriptor stands apart and only copies the fields that name a config record.
 */
using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Stats;

/// <summary>Splits a stat into what the item has and what buffs add, for showing them side by side.</summary>
public static class StatsExtensions
{
    extension(StatsController statsController)
    {
        /// <returns>The raw value.</returns>
        public T GetBuffedValues<T>(StatId statId, out T withAbsolute, out T withPercentage)
        {
            // A replacing buff passes this filter too, so the result can differ from the raw value
            // even with no absolute buff present.
            withAbsolute = statsController.GetFilteredStatValue<T>(statId, buff => buff.BuffType == BuffValueType.NumericAbsolute);
            withPercentage = statsController.GetFilteredStatValue<T>(
                statId, buff => buff.BuffType is BuffValueType.NumericAbsolute or BuffValueType.NumericPercentage);
            return statsController.GetStatRawValue<T>(statId);
        }

        /// <returns>The raw value.</returns>
        public float GetFloatStatDisplayValues(StatId statId, out float absoluteIncrement, out float percentageIncrement) =>
            Split(statsController, statId, out absoluteIncrement, out percentageIncrement);

        /// <returns>The raw value.</returns>
        public int GetIntStatDisplayValues(StatId statId, out int absoluteIncrement, out int percentageIncrement) =>
            Split(statsController, statId, out absoluteIncrement, out percentageIncrement);
    }

    public static StatsDescriptor ToStatsDescriptor(this IInventoryState inventoryState) =>
        new(inventoryState.ItemId, inventoryState.ItemType, inventoryState.Tier, inventoryState.UpgradeLevel);

    private static T Split<T>(StatsController stats, StatId statId, out T absoluteIncrement, out T percentageIncrement) where T : INumber<T>
    {
        var raw = stats.GetBuffedValues<T>(statId, out var withAbsolute, out var withPercentage);
        // The percentage part is measured from withAbsolute, not from raw, or the absolute part
        // would count twice. Raw 100, withAbsolute 120 and withPercentage 150 give 20 and 30,
        // which add up to 150 again.
        absoluteIncrement = withAbsolute - raw;
        percentageIncrement = withPercentage - withAbsolute;
        return raw;
    }
}
