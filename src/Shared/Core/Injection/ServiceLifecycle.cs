namespace EngineDI;

/// <summary>A service that prepares itself after it is built up and before it is loaded.</summary>
public interface IInitialized
{
    void Initialize();
}

/// <summary>A service that starts its work once it is registered, built up and initialized.</summary>
public interface ILoadableService
{
    void Load();
}

/// <summary>A service that ends its work after it has left the container.</summary>
public interface IUnloadableService
{
    void Unload();
}
