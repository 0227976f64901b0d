namespace GameServerCommon.Services.Synchronization;

/// <summary>Remembers which snapshot each player holds.</summary>
public interface ISnapshotReceivedTracker
{
    void OnPlayerReceivedSnapshot(string playerId, int snapshotId);
}
