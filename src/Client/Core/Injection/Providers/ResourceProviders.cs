namespace EngineDI.Providers;

/// <summary>Provides one injected configuration: the asset "Singleton/" + its name, or else a new one.</summary>
public sealed class EngineConfigAssetProvider<T> : IObjectProvider<T> where T : class, new()
{
    private SingletonProvider<T>? _provider;

    public T GetObject(Container container)
    {
        _provider ??= new SingletonProvider<T>(() => container.Require<World>().Resources.Load<T>(Singletons.PathOf<T>()) ?? new T());
        return _provider.GetObject(container);
    }
}

/// <summary>Provides one configuration: the asset at a path, or else a new one. It is never injected.</summary>
public sealed class EngineConfigAssetProviderLazyOrNot<T>(string? fullPath) : IObjectProvider<T> where T : class, new()
{
    private T? _instance;

    public T GetObject(Container container) => _instance ??= Load(container.Require<World>()) ?? new T();

    private T? Load(World world)
    {
        if (fullPath.IsNullOrEmpty())
            return null;

        var asset = world.Resources.Load<T>(fullPath);
        if (asset == null)
            EngineLog.Warning($"Cant load config from this path. ConfigAsset instance type of {typeof(T).FullName} is creating.");

        return asset;
    }
}

/// <summary>Provides a new instance of a template each time, or an asset as it is.</summary>
public sealed class EngineResourceProvider<T>(string path) : IObjectProvider<T> where T : class
{
    public T? GetObject(Container container)
    {
        var world = container.Require<World>();
        object resource = world.Resources.Load<object>(path) ?? throw new ContainerException($"There is no resource \"{path}\".");
        return resource is Template template ? world.Add(template.Create()).As<T>() : (T)resource;
    }
}
