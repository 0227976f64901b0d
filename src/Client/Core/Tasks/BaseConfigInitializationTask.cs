namespace Brakmoor.Client.Core;

/// <summary>Loads a configuration asset, by default "Config/" + the name of its class, and makes it a service.</summary>
public sealed class BaseConfigInitializationTask<T>(string? path = null) : Task where T : class
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    public string Path { get; } = path ?? $"Config/{typeof(T).Name}";

    public override void Run() => Attempt(() => _ResourceLoader.LoadResourceAsync<T>(Path, OnLoaded));

    private void OnLoaded(T? config)
    {
        if (Attempt(() => ContainerHolder.Container.RegisterAndLoadService(config ?? throw new MissingResourceException(Path))))
            Complete();
    }
}
