namespace EngineDI.Providers;

/// <summary>Provides one component: the one in the scene, else one from the template "Singleton/" + its name, else a new one.</summary>
/// <remarks>A new one is injected at once, the other two at the second look-up; one that replaces a destroyed one never is.</remarks>
public sealed class EngineSingletonProvider<T>(bool persistent) : IObjectProvider<T> where T : Component, new()
{
    private T? _instance;
    private bool _isBuiltUp;

    public T GetObject(Container container)
    {
        var world = container.Require<World>();
        if (!_instance.IsAlive())
        {
            _instance = FindInScene(world) ?? CreateFromTemplate(world);
            if (_instance != null)
                return _instance;

            _instance = Singletons.Place(world, new T(), persistent);
        }

        if (!_isBuiltUp)
            BuildUp(container, _instance);

        if (persistent && _instance.SceneObject.Scene != world.Scenes.Lasting)
            world.Scenes.Lasting.Add(_instance);

        return _instance;
    }

    private void BuildUp(Container container, T instance)
    {
        // Set first, so that its dependencies may depend on it in turn.
        _isBuiltUp = true;
        try
        {
            container.BuildUp(instance);
        }
        catch
        {
            _isBuiltUp = false;
            throw;
        }
    }

    private static T? FindInScene(World world)
    {
        var found = world.FindAll<T>();
        if (found.Count > 1)
        {
            EngineLog.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton with type "
                + $"{typeof(T).Name} Reopenning the scene might fix it.");
        }

        return found.FirstOrDefault();
    }

    private T? CreateFromTemplate(World world) =>
        world.Resources.Load<Template>(Singletons.PathOf<T>()) is { } template
            ? Singletons.Place(world, template.Create<T>(), persistent)
            : null;
}
