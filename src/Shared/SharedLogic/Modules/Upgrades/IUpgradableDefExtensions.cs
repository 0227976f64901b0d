/*
 * Computes the starting price of level and tier upgrades for a given tier. The specific methods
 * ask the row itself if it implements IDetailedUpdradeDef and otherwise use the generic formulas,
 * which multiply the first price by a growth factor per tier.
 */
using CommonProtocol.Sources.CommonProtocol.Utils;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>The prices from which the upgrades of each tier start.</summary>
public static class IUpgradableDefExtensions
{
    private const decimal LevelPriceGrowthPerTier = 1.3m;
    private const decimal TierPriceGrowth = 2m;

    public static decimal LvlSpecificUpgradeStartPriceSoft(this IUpgradableDef def, int tier) =>
        (def as IDetailedUpdradeDef)?.LvlSpecificUpgradeStartPriceSoft(tier) ?? def.LvlGenericUpgradeStartPriceSoft(tier);

    public static decimal TierSpecificUpgradeStartPriceGears(this IUpgradableDef def, int tier) =>
        (def as IDetailedUpdradeDef)?.TierSpecificUpgradeStartPriceGears(tier) ?? def.TierGenericUpgradeStartPriceGears(tier);

    /// <summary>
    /// The tier must be at least 1, as the exponent is unsigned. A first price of 100 stays 100 at
    /// tier 1 and becomes 130 at tier 2 and 169 at tier 3.
    /// </summary>
    public static decimal LvlGenericUpgradeStartPriceSoft(this IUpgradableDef def, int tier) =>
        def.LvlUpgradeStartPriceSoft * MathUtils.PowUint(LevelPriceGrowthPerTier, (uint)(tier - 1));

    /// <summary>
    /// Doubles per tier: 10 gears at tier 1 become 20 at tier 2 and 40 at tier 3.
    /// </summary>
    public static decimal TierGenericUpgradeStartPriceGears(this IUpgradableDef def, int tier) =>
        def.TierUpgradeStartPriceGears * MathUtils.PowUint(TierPriceGrowth, (uint)(tier - 1));
}
