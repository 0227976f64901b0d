/*
 * Registers a service and takes it through its life cycle: the generic overloads all end in the
 * one that takes a Type, and unregistering runs the reverse way.
 */
using EngineDI.Providers;

namespace EngineDI;

/// <summary>Drives the life cycle of services: registered, built up, initialized, loaded; unregistered, unloaded.</summary>
public static class ServiceInitializationExtensions
{
    public static T RegisterAndLoadNewService<T>(this Container container) where T : class, new() =>
        container.RegisterAndLoadService(new T());

    /// <summary>The service is found under its interface only.</summary>
    public static T RegisterAndLoadNewService<TInterface, T>(this Container container) where T : class, TInterface, new()
    {
        var service = new T();
        container.RegisterAndLoadService(typeof(TInterface), service);
        return service;
    }

    public static T RegisterAndLoadService<T>(this Container container, T instance) where T : class
    {
        container.RegisterAndLoadService(typeof(T), instance);
        return instance;
    }

    public static void RegisterAndLoadService(this Container container, Type type, object instance)
    {
        // Registered before it is built up, so that a dependency created on the way can already
        // find this service.
        container.RegisterTypeProvider(type, new InstanceProviderNonGeneric(instance));
        container.BuildUp(instance.GetType(), instance);
        (instance as IInitialized)?.Initialize();
        (instance as ILoadableService)?.Load();
    }

    /// <summary>
    /// T must be the type under which the service was registered, such as its interface.
    /// </summary>
    public static void UnregisterAndUnloadService<T>(this Container container)
    {
        // Resolved first, since the instance must be in hand before its registration goes.
        var service = container.Resolve<T>();
        container.Unregister<T>();
        (service as IUnloadableService)?.Unload();
    }
}
