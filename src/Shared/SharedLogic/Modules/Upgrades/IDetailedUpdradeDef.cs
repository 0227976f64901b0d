namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row that names the prices of single tiers instead of leaving them to the general formulas.</summary>
public interface IDetailedUpdradeDef
{
    /// <summary>The unrounded soft price of the step from level 1 to level 2 of a tier.</summary>
    decimal LvlSpecificUpgradeStartPriceSoft(int tier);

    /// <summary>The gears that the step from a tier to the next costs.</summary>
    decimal TierSpecificUpgradeStartPriceGears(int tier);
}
