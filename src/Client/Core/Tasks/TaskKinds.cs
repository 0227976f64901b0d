namespace Brakmoor.Client.Core;

/// <summary>Shorthands for the most common entries of task lists.</summary>
public static class TaskKinds
{
    public static Task Load<T>() where T : class, new() => new RegisterAndLoadServiceTask<T>();

    public static Task Unload<T>() => new UnregisterAndUnloadServiceTask<T>();

    /// <summary>A service that is created on first use.</summary>
    public static Task OnDemand<TBase, TDerived>() where TDerived : class, TBase, new() =>
        new BaseServiceInitializationTask<TBase, TDerived>();

    public static Task OneComponent<T>(bool persistent, bool lazyInit) where T : Component, new() =>
        new BaseEngineServiceInitializationTask<T, T>(persistent, lazyInit);

    public static Task LoadConfig<T>(string? path = null) where T : class => new BaseConfigInitializationTask<T>(path);

    public static Task Step(string name) => new FireSignalTask<LoadingStepSignal>(new LoadingStepSignal(name));
}
