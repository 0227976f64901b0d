using System.Collections.Concurrent;

namespace GameServerProtocol.Sources.Extensions;

/// <summary>Computes the value for a key on first request and caches it. Thread-safe.</summary>
public abstract class CacheProvider<TKey, TValue>
    where TKey : notnull
{
    protected readonly ConcurrentDictionary<TKey, TValue> _Cache = new();

    public virtual TValue Get(TKey key) => _Cache.GetOrAdd(key, static (key, self) => self.ExtractFromCache(key), this);

    protected abstract TValue ExtractFromCache(TKey key);
}

/// <summary>A cache whose values come from a function.</summary>
public sealed class FuncCacheProvider<TKey, TValue>(Func<TKey, TValue> funcProvider) : CacheProvider<TKey, TValue>
    where TKey : notnull
{
    protected override TValue ExtractFromCache(TKey key) => funcProvider(key);
}
