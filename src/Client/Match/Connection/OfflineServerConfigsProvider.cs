using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;

namespace Common.Network.Configuration;

/// <summary>What a server's installation would tell a room that runs inside the game.</summary>
public sealed class OfflineServerConfigsProvider : IServerConfigurationService
{
    public void LoadAndRegisterConfigs(Container container) =>
        container.RegisterInstance(new SynchronizationConfig { SyncRateMs = 1000, StoredSnapshotsAmount = 1 });
}
