namespace MorvelLib.SharedLogic.Modules;

/// <summary>How far an item can be upgraded, and what its first steps cost.</summary>
public interface IUpgradableDef
{
    int MaxLevel { get; }
    int StartTier { get; }
    int MaxTier { get; }
    int LvlUpgradeStartPriceSoft { get; }
    int TierUpgradeStartPriceGears { get; }
}
