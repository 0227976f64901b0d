using System.Globalization;

namespace Brakmoor.Client.Core;

/// <summary>Pools by component type and template. Idle instances are deactivated in place.</summary>
public sealed class SceneObjectPoolContainer
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    private readonly Dictionary<PoolKey, SceneObjectPool> _pools = [];

    public static string TemplateUniqueId(Component template) => template.SceneObject.Id.ToString(CultureInfo.InvariantCulture);

    public string RegisterType<T>(string resourcesFullPath, int prewarmSize = 0) where T : Component
    {
        var template = _ResourceLoaderService.LoadResource<T>(resourcesFullPath)
            ?? throw new ArgumentException($"There is no template of {typeof(T).Name} at \"{resourcesFullPath}\".");
        return RegisterType(template, prewarmSize);
    }

    public string RegisterType<T>(T template, int prewarmSize = 0) where T : Component => RegisterType(template, typeof(T), prewarmSize);

    /// <summary>Returns the id of the pool.</summary>
    public string RegisterType(Component template, Type type, int prewarmSize = 0)
    {
        string id = TemplateUniqueId(template);
        var pool = new SceneObjectPool(template.SceneObject.Components.First(type.IsInstanceOfType));
        if (_pools.TryAdd(new PoolKey(type, id), pool))
            pool.Prewarm(prewarmSize);
        else
            EngineLog.Warning($"type {type.FullName} with id {id} already registered");

        return id;
    }

    /// <param name="type">The type that the pool was registered with, if it is not <typeparamref name="T"/>.</param>
    public T? Pop<T>(string id, bool enableOnPop = true, Type? type = null) where T : Component
    {
        if (!_pools.TryGetValue(new PoolKey(type ?? typeof(T), id), out var pool))
        {
            EngineLog.Error($"pool not exists for type {typeof(T).FullName} and id {id}");
            return null;
        }

        var instance = (T)pool.Fetch();
        if (enableOnPop)
            instance.SceneObject.IsActive = true;

        return instance;
    }

    public void Push<T>(T poolObject, string poolId) where T : Component => Push(poolObject, typeof(T), poolId);

    public void Push(Component poolObject, Type type, string poolId)
    {
        if (_pools.TryGetValue(new PoolKey(type, poolId), out var pool))
            pool.Keep(poolObject);
        else
            EngineLog.Error($"pool not exists for type {type.FullName}");
    }

    private readonly record struct PoolKey(Type Type, string Id);
}
