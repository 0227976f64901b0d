/*
 * Supplies an in-process room with fixed synchronization settings by registering a single config
 * instance in the container it is given.
 */
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;

namespace Common.Network.Configuration;

/// <summary>The server configuration of an in-process room.</summary>
public sealed class OfflineServerConfigsProvider : IServerConfigurationService
{
    public void LoadAndRegisterConfigs(Container container) =>
        container.RegisterInstance(new SynchronizationConfig { SyncRateMs = 1000, StoredSnapshotsAmount = 1 });
}
