using System.Globalization;
using System.Reflection;
using GameServerProtocol.Sources.Extensions;

namespace Common.Core.Features.Stats;

/// <summary>Creates buffs from records that mark a property as a buff.</summary>
public sealed class BuffsService
{
    private readonly FuncCacheProvider<Type, PropertyInfo[]> _FieldsCache = new(type => type.GetProperties());

    /// <summary>Creates a buff from the first marked property, or returns null if there is none.</summary>
    public BuffValue? GetBuffFromConfig(object config)
    {
        foreach (var property in _FieldsCache.Get(config.GetType()))
        {
            if (property.GetCustomAttribute<BuffAttribute>() is not { } attribute)
                continue;

            float value = Convert.ToSingle(property.GetValue(config), CultureInfo.InvariantCulture);
            return (BuffValue?)Activator.CreateInstance(attribute.BuffType, value);
        }
        return null;
    }
}
