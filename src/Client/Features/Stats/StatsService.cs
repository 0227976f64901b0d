/*
 * Turns config records into a StatsController, for one item or for two merged. Create asks
 * ValuesOf for the stats of each descriptor; on a cache miss, LoadRecord finds the record by a
 * path that depends on the item type, and reflection reads the properties marked with
 * StatAttribute. One cache holds the marked properties of each record type, the other the values
 * of each descriptor, so neither reflection nor loading is repeated after a success.
 */
using System.Reflection;
using Common.Configs;
using GameServerProtocol.Sources.Extensions;
using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Stats;

/// <summary>Builds stats controllers from the items' config records, which it caches.</summary>
public sealed class StatsService : IStatsService
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    /// <summary>
    /// Also decides which item types are supported: GetItemTypeSupported looks only at these keys,
    /// and a type without an entry yields no stats and no log message.
    /// </summary>
    private readonly Dictionary<ItemType, Func<string, int, int, string>> _ConfigPathProviders = new()
    {
        [ItemType.Ability] = Path.FindAbilityConfig,
        [ItemType.Weapon] = Path.FindWeaponConfig,
        [ItemType.Chassis] = Path.FindVehicleConfig,
        [ItemType.Suspension] = Path.FindSuspensionConfig,
        [ItemType.PassiveAbility] = Path.FindPassiveAbilityConfig,
        [ItemType.BoostStatEffect] = Path.FindBoostStatEffectConfig,
        [ItemType.BoostWeaponStatEffect] = Path.FindBoostWeaponStatEffectConfig,
    };

    private readonly FuncCacheProvider<Type, StatProperty[]> _FieldsAttributesCache = new(FindStatProperties);
    private readonly Dictionary<StatsDescriptor, StatInitInfo[]> _ConfigStatsCache = [];

    public StatsController CreateStatsController(StatsDescriptor descriptor) => Create(descriptor);

    public StatsController CreateStatsController(StatsDescriptor descriptor, StatsDescriptor descriptor2) =>
        Create(descriptor, descriptor2);

    public bool GetItemTypeSupported(ItemType type) => _ConfigPathProviders.ContainsKey(type);

    private StatsController Create(params ReadOnlySpan<StatsDescriptor> descriptors)
    {
        Dictionary<StatId, StatBase> stats = [];
        foreach (var descriptor in descriptors)
        {
            var values = ValuesOf(descriptor);
            stats.EnsureCapacity(values.Length);
            // The first item to bring a stat creates it, and a later one combines its value with
            // the stat already present, so each id occurs once in the result.
            foreach (var value in values)
                stats[value.Id] = stats.TryGetValue(value.Id, out var present) ? value.Combine(present) : value.CreateStat();
        }
        return new StatsController(stats);
    }

    private StatInitInfo[] ValuesOf(StatsDescriptor descriptor)
    {
        if (_ConfigStatsCache.TryGetValue(descriptor, out var values))
            return values;

        // A failed load is not cached, so the next request for the same descriptor looks for the
        // record again.
        if (LoadRecord(descriptor) is not { } record)
            return [];

        return _ConfigStatsCache[descriptor] = [.. _FieldsAttributesCache.Get(record.GetType()).Select(property => property.Read(record))];
    }

    private IUpgradableConfigData? LoadRecord(StatsDescriptor descriptor)
    {
        if (!_ConfigPathProviders.TryGetValue(descriptor.Type, out var findPath))
            return null;

        var (id, _, tier, level) = descriptor;
        string path = findPath(id ?? "", tier, level);
        var record = _ResourceLoaderService.LoadResource<IUpgradableConfigData>(path);
        if (record == null)
            EngineLog.Error($"config for {id} of level {level} of tier {tier} is missing, path {path}");
        return record;
    }

    /// <summary>
    /// A property with several marks yields one entry for each, so one value can feed several
    /// stats.
    /// </summary>
    private static StatProperty[] FindStatProperties(Type recordType) =>
    [
        .. from property in recordType.GetProperties()
           from mark in property.GetCustomAttributes<StatAttribute>()
           select new StatProperty(mark.Id, property),
    ];

    private sealed class StatProperty(StatId id, PropertyInfo property)
    {
        private readonly Type _statType = typeof(DefaultStat<>).MakeGenericType(property.PropertyType);

        /// <summary>
        /// Stays null for property types other than float and int, which have no summing strategy
        /// here.
        /// </summary>
        private readonly Type? _sum =
            property.PropertyType == typeof(float) ? typeof(FloatStatSumStrat)
            : property.PropertyType == typeof(int) ? typeof(IntStatSumStrat)
            : null;

        public StatInitInfo Read(IUpgradableConfigData record) => new(id, property.GetValue(record), _statType, _sum);
    }
}
