namespace Brakmoor.Client.Core;

/// <summary>One pool for each template of a resource cache, by key. Idle instances are kept below this object.</summary>
public sealed class ResourceCachePool : Component
{
    private readonly Dictionary<string, SceneObjectPool> _pools = [];

    public void Initialize(IResourceCacheProvider source, int prewarmSize = 0)
    {
        foreach (var (key, template) in source.GetLoadedKeys().Zip(source.GetLoadedObjects()))
        {
            var pool = new SceneObjectPool((Component)template) { Host = new SceneObject($"{key}PoolHost") };
            _pools.Add($"{key}", pool);
            SceneObject.AddChild(pool.Host, keepWorldPlace: true);
            pool.Prewarm(prewarmSize);
        }
    }

    /// <summary>Logs an error and returns null for an unknown id or a wrong type.</summary>
    public T? Pop<T>(string id, bool enableOnPop = true) where T : class
    {
        if (!_pools.TryGetValue(id, out var pool))
        {
            EngineLog.Error($"pool not exists for type {typeof(T).FullName} and id {id}");
            return null;
        }

        var instance = pool.Fetch();
        if (enableOnPop)
            instance.SceneObject.IsActive = true;

        if (instance is not T)
            EngineLog.Error($"Invalid cast to {typeof(T).Name}");

        return instance as T;
    }

    public void Push(Component poolObject, string poolId, bool worldPositionStays = false)
    {
        if (!_pools.TryGetValue(poolId, out var pool))
        {
            EngineLog.Error($"pool not exists for id {poolId}");
            return;
        }

        if (!poolObject.IsAlive())
            return;

        if (!pool.Host.IsAlive())
        {
            poolObject.Destroy();
            return;
        }

        pool.Keep(poolObject);
        pool.Host.AddChild(poolObject, worldPositionStays);
    }

    /// <summary>Destroys every idle instance; the pools stay.</summary>
    public void ClearPools()
    {
        foreach (var pool in _pools.Values)
            pool.Clear();
    }
}
