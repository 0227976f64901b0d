using System.Reflection;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Marks a property of a <see cref="ResourceCacheContainer"/> and names the folder of its cache.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ResourceCacheLoadAttribute(string path, bool loadOnInit) : Attribute
{
    public string Path => path;

    /// <summary>False fills the cache on first use.</summary>
    public bool LoadOnInit => loadOnInit;
}

/// <summary>A class whose properties are caches.</summary>
public abstract class ResourceCacheContainer
{
    /// <summary>Creates the caches that the properties declare.</summary>
    public void Init()
    {
        foreach (var property in GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.GetCustomAttribute<ResourceCacheLoadAttribute>() is not { } declared)
                continue;

            var cache = (IResourceCacheProvider)Activator.CreateInstance(property.PropertyType, declared.Path)!;
            if (declared.LoadOnInit)
                cache.Load();

            property.SetValue(this, cache);
        }
    }
}
