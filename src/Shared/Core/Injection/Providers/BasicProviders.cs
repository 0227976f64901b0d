namespace EngineDI.Providers;

/// <summary>Lets the container keep a typed provider.</summary>
public sealed class ProviderWrapper<T>(IObjectProvider<T> provider) : IProviderWrapper
{
    public object? GetObject(Container container) => provider.GetObject(container);
}

/// <summary>Returns one given object, whose type need not be known before run time.</summary>
public sealed class InstanceProviderNonGeneric(object? instance) : IProviderWrapper
{
    public object? Instance { get; } = instance;

    public object? GetObject(Container container) => Instance;
}

/// <summary>Returns the result of a function.</summary>
public sealed class CustomProvider<T>(Func<T?> getter) : IObjectProvider<T>
{
    public T? GetObject(Container container) => getter();
}

/// <summary>Creates and builds up a new object each time.</summary>
public sealed class ActivatorObjectProvider<T> : IObjectProvider<T> where T : class, new()
{
    public T GetObject(Container container)
    {
        var created = new T();
        container.BuildUp(created);
        return created;
    }
}
