using System.Globalization;
using System.Reflection;
using GameServerProtocol.Sources.Extensions;

namespace Common.Core.Features.Stats;

/// <summary>Makes buffs from records that mark one of their figures as a buff.</summary>
public sealed class BuffsService
{
    private readonly FuncCacheProvider<Type, PropertyInfo[]> _FieldsCache = new(type => type.GetProperties());

    /// <summary>From the first marked figure; none if there is no such.</summary>
    public BuffValue? GetBuffFromConfig(object config)
    {
        foreach (var figure in _FieldsCache.Get(config.GetType()))
        {
            if (figure.GetCustomAttribute<BuffAttribute>() is not { } mark)
                continue;

            float value = Convert.ToSingle(figure.GetValue(config), CultureInfo.InvariantCulture);
            return (BuffValue?)Activator.CreateInstance(mark.BuffType, value);
        }
        return null;
    }
}
