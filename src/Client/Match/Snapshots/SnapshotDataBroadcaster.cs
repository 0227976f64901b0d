namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Turns a game mode's snapshots into signals.</summary>
public abstract class SnapshotDataBroadcaster<T>
{
    [Dependency] protected readonly SignalBus SignalBus = null!;

    /// <param name="restoredDiffSnapshot">Only the parts that changed, each of them complete.</param>
    public abstract void Broadcast(T snapshot, T restoredDiffSnapshot, int timestamp);

    public void BroadcastFullSnapshot(T snapshot, int timestamp) => Broadcast(snapshot, snapshot, timestamp);
}
