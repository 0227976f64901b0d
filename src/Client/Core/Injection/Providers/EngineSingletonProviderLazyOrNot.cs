namespace EngineDI.Providers;

/// <summary>Provides one component, created from a template or from scratch whenever there is none. It is never injected.</summary>
public sealed class EngineSingletonProviderLazyOrNot<T>(bool persistent, string? fullPath) : IObjectProvider<T> where T : Component, new()
{
    private T? _instance;

    public T GetObject(Container container) => _instance = _instance.IfAlive() ?? Create(container.Require<World>());

    private T Create(World world)
    {
        if (!fullPath.IsNullOrEmpty())
        {
            if (world.Resources.Load<Template>(fullPath)?.Create().Get<T>() is { } fromTemplate)
            {
                Singletons.SceneFor(world, persistent).Add(fromTemplate);
                return fromTemplate;
            }

            EngineLog.Warning($"Cant load template from this path. New SceneObject with component {typeof(T).FullName} is creating.");
        }

        return Singletons.Place(world, new T(), persistent);
    }
}
