namespace Brakmoor.Client.Core;

/// <summary>Creates a service and loads it into the application's container.</summary>
public sealed class RegisterAndLoadServiceTask<T> : AutoCompletedTask where T : class, new()
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterAndLoadNewService<T>();
}

/// <summary>Creates a service and loads it into the application's container under its interface.</summary>
public sealed class RegisterAndLoadServiceTask<TInterface, T> : AutoCompletedTask where T : class, TInterface, new()
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterAndLoadNewService<TInterface, T>();
}

/// <summary>Takes a service out of the application's container and unloads it.</summary>
public sealed class UnregisterAndUnloadServiceTask<T> : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.UnregisterAndUnloadService<T>();
}

/// <summary>Registers a service that is created and injected on first use, and is never loaded.</summary>
public sealed class BaseServiceInitializationTask<TBase, TDerived> : AutoCompletedTask where TDerived : class, TBase, new()
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterSingleton<TBase, TDerived>();
}

/// <summary>Registers a singleton component, on an object of its own or from a template.</summary>
public sealed class BaseEngineServiceInitializationTask<TBase, TDerived>(bool persistent, bool lazyInit, string? fullPath = null)
    : AutoCompletedTask where TDerived : Component, TBase, new()
{
    protected override void AutoCompletedRun() =>
        ContainerHolder.Container.RegisterEngineSingletonLazyOrNot<TBase, TDerived>(null, persistent, lazyInit, fullPath);
}

/// <summary>Registers an existing object without injecting it.</summary>
public sealed class BaseRegisterInstanceTask<TInstance>(TInstance instance) : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun() => _Container.RegisterInstance(instance);
}

/// <summary>Removes a registration without unloading the service.</summary>
public sealed class BaseUnregisterTask<T> : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun() => _Container.Unregister<T>();
}

/// <summary>Registers an existing service under a second type.</summary>
public sealed class MapRegisteredServiceTo<TService, TTargetType> : AutoCompletedTask
{
    protected override void AutoCompletedRun()
    {
        var container = ContainerHolder.Container;
        object service = container.Resolve(typeof(TService))
            ?? throw new InvalidOperationException($"service not exists in container {typeof(TService).FullName}");
        container.RegisterInstance((TTargetType)service);
    }
}
