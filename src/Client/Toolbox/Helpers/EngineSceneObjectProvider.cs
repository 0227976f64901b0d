using EngineDI.Finders;

namespace EngineDI.Providers;

/// <summary>Provides the first active component of its type, and reports an error if there is none.</summary>
public sealed class EngineSceneObjectProvider<T> : IObjectProvider<T> where T : class
{
    public T GetObject(Container container) => container.Require<World>().Find<T>() ?? throw NotFound.Component<T>("!");
}
