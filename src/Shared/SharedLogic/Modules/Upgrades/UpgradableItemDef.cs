/*
 * Gives upgradable rows their shared limits and prices. A price column set for a certain tier
 * wins; otherwise the generic formulas of IUpgradableDefExtensions apply, and these never call
 * back into the methods here, so the fallback cannot loop.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>The columns that the rows of vehicles, weapons, suspensions and abilities share.</summary>
public abstract record UpgradableItemDef : IUpgradableDef, IDetailedUpdradeDef, IAvailable
{
    public string Id { get; init; } = "";
    public string Available { get; init; } = "";
    public int MaxLevel { get; init; }
    public int StartTier { get; init; }
    public int MaxTier { get; init; }
    public int LvlUpgradeStartPriceSoft { get; init; }
    public int TierUpgradeStartPriceGears { get; init; }

    // Each of these three overrides the general formula when it is above zero.
    public int T2LvlUpgradeStartPriceSoft { get; init; }
    public int T3LvlUpgradeStartPriceSoft { get; init; }
    public int Tier3UpgradeStartPriceGears { get; init; }

    public int ClampTier(int tier) => MorvelMathf.Clamp(tier, StartTier, MaxTier);

    /// <summary>
    /// Levels count from 1, so a level of 0 becomes 1.
    /// </summary>
    public int ClampLevel(int level) => MorvelMathf.Clamp(level, 1, MaxLevel);

    /// <summary>
    /// With a first price of 100, tier 2 costs 130 while its column is 0, and exactly 150 once the
    /// column says 150. Other tiers than 2 and 3 have no column.
    /// </summary>
    public decimal LvlSpecificUpgradeStartPriceSoft(int tier) => tier switch
    {
        2 when T2LvlUpgradeStartPriceSoft > 0 => T2LvlUpgradeStartPriceSoft,
        3 when T3LvlUpgradeStartPriceSoft > 0 => T3LvlUpgradeStartPriceSoft,
        _ => this.LvlGenericUpgradeStartPriceSoft(tier),
    };

    /// <summary>
    /// The argument is the tier that is being left, while the column is named after the tier that
    /// is reached, hence the comparison with 2.
    /// </summary>
    public decimal TierSpecificUpgradeStartPriceGears(int tier) =>
        tier == 2 && Tier3UpgradeStartPriceGears > 0 ? Tier3UpgradeStartPriceGears : this.TierGenericUpgradeStartPriceGears(tier);
}
