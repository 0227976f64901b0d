namespace Brakmoor.Client.Core;

/// <summary>Creates a pool for the template at a path.</summary>
public sealed class RegisterResourcePoolTask<T>(string key, string resourcePath) : AutoCompletedTask where T : Component
{
    [Dependency] private readonly ResourcePoolProviderService _PoolProviderService = null!;

    protected override void AutoCompletedRun() => _PoolProviderService.RegisterPool<T>(key, resourcePath);
}

/// <summary>Removes a pool, so that the next battle can create it again.</summary>
public sealed class UnregisterResourcePoolTask<T>(string key) : AutoCompletedTask where T : Component
{
    [Dependency] private readonly ResourcePoolProviderService _PoolProviderService = null!;

    protected override void AutoCompletedRun() => _PoolProviderService.UnregisterPool<T>(key);
}
