namespace GameServerCommon.Services.Synchronization;

/// <summary>A room service that gives the snapshot's part of this type.</summary>
public interface ISnapshotDataProvider<out T>
    where T : class
{
    /// <summary>The present state, as a value that later changes do not touch. While nothing changes, it may be the same object.</summary>
    T SnapshotData { get; }
}
