namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Takes the room's snapshots, whatever the game mode.</summary>
public interface ISnapshotReceiver
{
    /// <param name="sourceSnapshotId">The snapshot over which this one is to be laid; none for a whole one.</param>
    void ReceiveSnapshot(object? snapshot, int snapshotId, int? sourceSnapshotId, int messageTimestamp);
}
