namespace EngineDI.Providers;

/// <summary>Creates and builds up one object on first use.</summary>
public sealed class SingletonProvider<T>(Func<T>? create = null) : IObjectProvider<T> where T : class, new()
{
    private T? _instance;

    public T GetObject(Container container)
    {
        if (_instance != null)
            return _instance;

        // Stored before it is built up, so that its dependencies may depend on it in turn.
        _instance = create?.Invoke() ?? new T();
        try
        {
            container.BuildUp(_instance);
            return _instance;
        }
        catch
        {
            _instance = null;
            throw;
        }
    }
}
