using EngineDI.Finders;

namespace EngineDI.Providers;

/// <summary>Provides the object at a mask path, its transform or one of its components.</summary>
public sealed class EngineScenePathProvider<T>(string path) : IObjectProvider<T> where T : class
{
    public T GetObject(Container container)
    {
        var found = new EngineMaskFinder(container.Require<World>()).Find(path);
        return found as T ?? found.Transform as T ?? found.Get<T>() ?? throw NotFound.Component<T>($" of scene object \"{path}\"");
    }
}

/// <summary>Provides the first component of its type among the active objects with a tag.</summary>
public sealed class EngineSearchByTagProvider<T>(string? tag) : IObjectProvider<T> where T : class
{
    public T GetObject(Container container)
    {
        var tagged = container.Require<World>().ActiveObjects().Where(candidate => candidate.Tag == tag).ToList();
        if (tagged.Count == 0)
            throw new ContainerException($"Can't find scene object with tag \"{tag}\"");

        return tagged.SelectMany(candidate => candidate.All<T>()).FirstOrDefault()
            ?? throw NotFound.Component<T>($" of scene object with tag \"{tag}\"");
    }
}

/// <summary>Provides the first active component of its type, or null without an error.</summary>
public sealed class EngineSearchByTypeProvider<T> : IObjectProvider<T> where T : class
{
    public T? GetObject(Container container) => container.Require<World>().Find<T>();
}
