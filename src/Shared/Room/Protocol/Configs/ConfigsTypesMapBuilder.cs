/*
 * Finds the record types marked with a ConfigKey by scanning the attribute's own assembly once,
 * and offers the pairs as a list or as a lookup in either direction.
 */
using System.Reflection;

namespace GameServerProtocol.Sources.Data.Configs;

/// <summary>Pairs the room properties' keys with their record types.</summary>
public static class ConfigsTypesMapBuilder
{
    private static readonly (object Key, Type Type)[] Bindings =
    [
        .. from type in typeof(ConfigKeyAttribute).Assembly.GetTypes()
           let attribute = type.GetCustomAttribute<ConfigKeyAttribute>()
           where attribute is not null
           select (attribute.Key, type),
    ];

    public static IReadOnlyList<(object Key, Type Type)> GetTypesKeysBinding() => Bindings;

    /// <summary>
    /// Throws if two records share a key, so keys must be unique.
    /// </summary>
    public static Dictionary<object, Type> BuildConfigsKeysTypesMap() => Bindings.ToDictionary(pair => pair.Key, pair => pair.Type);

    public static Dictionary<Type, object> BuildConfigsTypesKeysMap() => Bindings.ToDictionary(pair => pair.Type, pair => pair.Key);
}
