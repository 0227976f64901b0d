/*
 * Lets callers read the id, tier and upgrade level of a config record without knowing its class.
 * The union numbers identify the class in serialized data, so renumbering them breaks data already
 * written.
 */
using Common.Configs.Stats;

namespace Common.Configs;

/// <summary>The stats of one item at one tier and upgrade level.</summary>
[Union(0, typeof(AbilityInvisibilityConfigData))]
[Union(1, typeof(AbilityShieldConfigData))]
[Union(2, typeof(AbilitySpeedBoostConfigData))]
[Union(3, typeof(ChassisConfigData))]
[Union(4, typeof(PassiveAbilityClassConfigData))]
[Union(5, typeof(SuspensionConfigData))]
[Union(6, typeof(WeaponConfigData))]
[Union(7, typeof(StatBoostConfigData))]
[Union(8, typeof(WeaponsStatBoostEffectConfigData))]
public interface IUpgradableConfigData
{
    string Id { get; }

    int UpgradeLevel { get; }

    int Tier { get; }
}
