using System.ComponentModel.DataAnnotations;
using GameServerCommon.Services.Configuration;

namespace GameServerCommon.Services.Synchronization;

/// <summary>How often a room sends snapshots, and how many it keeps to send differences against.</summary>
[ServerConfiguration("SynchronizationConfig.json")]
public sealed class SynchronizationConfig
{
    [Range(1, int.MaxValue)] public int SyncRateMs { get; set; } = 100;
    [Range(1, int.MaxValue)] public int StoredSnapshotsAmount { get; set; } = 30;

    public override string ToString() => $"SyncRateMs {SyncRateMs} StoredSnapshotsAmount {StoredSnapshotsAmount}";
}
