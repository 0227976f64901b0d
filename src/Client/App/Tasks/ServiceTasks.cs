namespace Brakmoor.Client.App;

/// <summary>Makes a service and loads it into the application's container.</summary>
public sealed class RegisterAndLoadServiceTask<T> : AutoCompletedTask where T : class, new()
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterAndLoadNewService<T>();
}

/// <summary>Makes a service and loads it into the application's container under its interface.</summary>
public sealed class RegisterAndLoadServiceTask<TInterface, T> : AutoCompletedTask where T : class, TInterface, new()
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterAndLoadNewService<TInterface, T>();
}

/// <summary>Takes a service out of the application's container and unloads it.</summary>
public sealed class UnregisterAndUnloadServiceTask<T> : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.UnregisterAndUnloadService<T>();
}
