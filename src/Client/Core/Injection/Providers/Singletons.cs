namespace EngineDI.Providers;

/// <summary>Where the providers of singleton components and assets look for them and put them.</summary>
internal static class Singletons
{
    public static string PathOf<T>() => $"Singleton/{typeof(T).Name}";

    public static T Place<T>(World world, T component, bool persistent) where T : Component
    {
        component.SceneObject.Name = typeof(T).FullName ?? typeof(T).Name;
        SceneFor(world, persistent).Add(component);
        return component;
    }

    public static Scene SceneFor(World world, bool persistent) => persistent ? world.Scenes.Lasting : world.Scenes.Active;
}
