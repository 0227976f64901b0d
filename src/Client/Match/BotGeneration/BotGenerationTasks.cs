/*
 * Brings the bot generator into the container and takes it out again. The load task reads the
 * settings asset, registers the setup settings built from it, and then registers and loads the
 * service; the unload task removes both by type.
 */
namespace Common.Core.Features.BotGeneration;

/// <summary>Registers the bot generator and its settings.</summary>
public sealed class BotGenerationLoadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    protected override void AutoCompletedRun()
    {
        // A missing asset ends the load here, before anything has been registered.
        var storage = _ResourceLoaderService.LoadResource<BotGenerationSettingsStorage>(BotGenerationSettingsStorage.Path)
            ?? throw new MissingResourceException(BotGenerationSettingsStorage.Path);
        _Container.RegisterInstance(storage.BotGenerationSetupSettings);
        _Container.RegisterAndLoadNewService<BotGenerationService>();
    }
}

/// <summary>Unregisters the bot generator and its settings.</summary>
public sealed class BotGenerationUnloadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.Unregister<BotGenerationSetupSettings>();
        _Container.UnregisterAndUnloadService<BotGenerationService>();
    }
}
