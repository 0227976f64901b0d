using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Pools of template instances by key. Idle instances are kept below an inactive root that survives scene loads.</summary>
public sealed class ResourcePoolProviderService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly EngineEventProvider _EngineEvents = null!;

    private readonly Dictionary<string, PooledInstanceCollection> _pools = [];
    private readonly SceneObject _root = new("PooledResourcesRoot") { IsActive = false };

    public void Load() => _EngineEvents.World.Scenes.Lasting.Add(_root);

    public void Unload() => _root.Destroy();

    public void RegisterPool<T>(string key, string resourcePath) where T : Component => RegisterPool(typeof(T), key, resourcePath);

    public void RegisterPool(Type type, string key, string resourcePath)
    {
        string failure = $"ERROR: Attempting to register pool for key {key} failed.";
        if (_pools.ContainsKey(key))
        {
            throw new InvalidOperationException(
                $"{failure} Pool already registered. Please check if you forgot to unregister. Potential missing unregisterring task.");
        }

        var template = _ResourceLoader.LoadResource<SceneObject>(resourcePath)?.Components.FirstOrDefault(type.IsInstanceOfType)
            ?? throw new InvalidOperationException($"{failure} Resource template of type {type.Name} not found at {resourcePath}");
        var stashRoot = _root.AddChild(new SceneObject($"{type.Name} ({key}): {resourcePath}:"));
        _pools.Add(key, new PooledInstanceCollection(type, stashRoot, new SceneObjectPool(template)));
    }

    /// <summary>Destroys the idle instances with the pool.</summary>
    public void UnregisterPool<T>(string key) where T : Component
    {
        if (Find<T>(key) is not { } pool)
            return;

        pool.StashRoot.Destroy();
        _pools.Remove(key);
    }

    /// <summary>The instance is neither moved nor activated. Attach it at once: a reused one is still below the pool's root.</summary>
    public T Pop<T>(string key) where T : Component => (T?)Find<T>(key)?.Idle.Fetch()
        ?? throw new InvalidOperationException($"Can't return instance of {typeof(T).Name} from {key}. Pool not registered or broken");

    /// <summary>The item stays where it is until the frame has been drawn. Without a pool it is destroyed.</summary>
    public void Push<T>(string key, T item) where T : Component
    {
        if (Find<T>(key) is { } pool)
            _EngineEvents.StartRoutine(StashAtEndOfFrame(key, pool, item));
        else
            item.Destroy();
    }

    private PooledInstanceCollection? Find<T>(string key) => _pools.TryGetValue(key, out var pool) && pool.Type == typeof(T) ? pool : null;

    private IEnumerator StashAtEndOfFrame(string key, PooledInstanceCollection pool, Component item)
    {
        yield return Wait.EndOfFrame;
        if (!item.IsAlive())
            yield break;

        if (_pools.GetValueOrDefault(key) != pool || !pool.StashRoot.IsAlive())
        {
            item.SceneObject.DestroyNow();
            yield break;
        }

        pool.Idle.Instances.Push(item);
        pool.StashRoot.AddChild(item);
    }

    private sealed record PooledInstanceCollection(Type Type, SceneObject StashRoot, SceneObjectPool Idle);
}
