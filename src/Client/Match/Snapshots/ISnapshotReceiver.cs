namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Receives the room's snapshots in any game mode.</summary>
public interface ISnapshotReceiver
{
    /// <param name="sourceSnapshotId">The snapshot that this difference applies to; null for a full snapshot.</param>
    void ReceiveSnapshot(object? snapshot, int snapshotId, int? sourceSnapshotId, int messageTimestamp);
}
