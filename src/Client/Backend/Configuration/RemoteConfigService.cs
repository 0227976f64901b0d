using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Backend;

/// <summary>The values by which the tables switch and tune features, such as the level that opens the workshop.</summary>
public sealed class RemoteConfigService
{
    [Dependency] private readonly RemoteConfigModule _RemoteConfigModule = null!;

    /// <summary>Returns the type's default if the key has no value.</summary>
    public T? GetValue<T>(string key) => _RemoteConfigModule.GetValue<T>(key);
}
