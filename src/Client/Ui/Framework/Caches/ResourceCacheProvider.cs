/*
 * Fills a dictionary from a resource folder in one pass and serves lookups from it. Load reads the
 * folder, lets the subclass turn each name and running index into a key, and stores the result.
 * Get, TryGet and the GetLoaded methods call Load first, while GetValue and ContainsKey see only
 * what is already there. Unload empties the cache, and the next loading call reads the folder
 * again.
 */
using System.Diagnostics.CodeAnalysis;
using GameServerProtocol.Sources.Extensions;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Every resource of one type below one folder, by key. It is filled on first use.</summary>
public abstract class ResourceCacheProvider<TKey, TValue>(string path) : CacheProvider<TKey, TValue>, IResourceCacheProvider
    where TKey : notnull
    where TValue : class
{
    public bool Loaded { get; private set; }

    public string Path => path;

    public void Load()
    {
        if (Loaded)
            return;

        int index = 0;
        foreach (var (name, value) in ReadFolder(ContainerHolder.World.Resources))
            Store(RestoreKey(name, index++), value);

        Loaded = true;
    }

    public void Unload()
    {
        _Cache.Clear();
        Loaded = false;
    }

    public override TValue Get(TKey key) =>
        TryGet(key, out var value) ? value : throw new KeyNotFoundException($"There is no key <b> {key} </b> in <b> {GetType().Name} </b>");

    public bool TryGet(TKey key, [NotNullWhen(true)] out TValue? value)
    {
        Load();
        // A resource that is no longer alive counts as missing, so Get throws for it even though
        // its key is still stored.
        value = GetValue(key).IfAlive();
        return value != null;
    }

    /// <summary>Returns the resource, or null if it is not loaded. Does not load.</summary>
    public virtual TValue? GetValue(TKey key) => _Cache.GetValueOrDefault(key);

    /// <summary>Checks the loaded resources only. Does not load.</summary>
    public bool ContainsKey(TKey key) => _Cache.ContainsKey(key);

    public IEnumerable<object> GetLoadedKeys() => LoadedKeys().Cast<object>();

    public IEnumerable<object> GetLoadedObjects() => GetLoadedElements();

    /// <summary>
    /// The keys are loaded at the call, but each value is looked up only as the result is
    /// enumerated.
    /// </summary>
    public IEnumerable<TValue> GetLoadedElements() => LoadedKeys().Select(key => _Cache[key]);

    protected abstract TKey RestoreKey(string name, int index);

    /// <summary>
    /// The name is the last path segment, so "a/x" and "b/x" both yield "x". Resources that do not
    /// load as TValue are dropped before they get an index.
    /// </summary>
    protected virtual IEnumerable<(string Name, TValue Value)> ReadFolder(ResourceStore resources) =>
        from resource in resources.PathsUnder(Path)
        let value = resources.Load<TValue>(resource)
        where value != null
        select (System.IO.Path.GetFileName(resource), value);

    /// <summary>
    /// Rejects a duplicate key; an override may let the later resource win instead.
    /// </summary>
    protected virtual void Store(TKey key, TValue value)
    {
        if (!_Cache.TryAdd(key, value))
            throw new InvalidOperationException($"already exists {key}");
    }

    protected override TValue ExtractFromCache(TKey key) => throw new NotSupportedException("Resources are loaded by the folder.");

    private ICollection<TKey> LoadedKeys()
    {
        Load();
        return _Cache.Keys;
    }
}
