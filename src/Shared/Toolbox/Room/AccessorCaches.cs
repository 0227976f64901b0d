using System.Reflection;

namespace GameServerProtocol.Sources.Extensions;

/// <summary>For each type, a function that makes an empty instance.</summary>
public sealed class ConstructorCacheProvider : CacheProvider<Type, Func<object>>
{
    protected override Func<object> ExtractFromCache(Type key) => () => Activator.CreateInstance(key)!;
}

/// <summary>For each field, a function that reads it.</summary>
public sealed class FieldGetterCacheProvider : CacheProvider<FieldInfo, Func<object, object?>>
{
    protected override Func<object, object?> ExtractFromCache(FieldInfo key) => key.GetValue;
}

/// <summary>For each field, a function that writes it.</summary>
public sealed class FieldSetterCacheProvider : CacheProvider<FieldInfo, Action<object, object?>>
{
    protected override Action<object, object?> ExtractFromCache(FieldInfo key) => key.SetValue;
}

/// <summary>For each property, a function that reads it.</summary>
public sealed class PropertyGetterCacheProvider : CacheProvider<PropertyInfo, Func<object, object?>>
{
    protected override Func<object, object?> ExtractFromCache(PropertyInfo key) => key.GetValue;
}

/// <summary>For each property, a function that calls its setter, public or not.</summary>
public sealed class PropertySetterCacheProvider : CacheProvider<PropertyInfo, Action<object, object?>>
{
    protected override Action<object, object?> ExtractFromCache(PropertyInfo key) => key.SetValue;
}
