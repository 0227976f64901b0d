using Brakmoor.Shared.Stats;
using Common.Configs;
using Common.Configs.Stats;

namespace Brakmoor.Client.Content;

/// <summary>Registers the configuration of every item, tier and level as a resource.</summary>
public static class StatConfigs
{
    private static readonly Lazy<(string Path, IUpgradableConfigData Record)[]> Records =
        new(() => [.. StatBook.Shipped.All().Select(record => (PathOf(record), record))]);

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var (path, record) in Records.Value)
            resources.AddAsset(path, () => record);
    }

    private static string PathOf(IUpgradableConfigData record)
    {
        Func<string, int, int, string> findPath = record switch
        {
            ChassisConfigData => Path.FindVehicleConfig,
            SuspensionConfigData => Path.FindSuspensionConfig,
            WeaponConfigData => Path.FindWeaponConfig,
            PassiveAbilityClassConfigData => Path.FindPassiveAbilityConfig,
            WeaponsStatBoostEffectConfigData => Path.FindBoostWeaponStatEffectConfig,
            StatBoostConfigData => Path.FindBoostStatEffectConfig,
            _ => Path.FindAbilityConfig,
        };
        return findPath(record.Id, record.Tier, record.UpgradeLevel);
    }
}
