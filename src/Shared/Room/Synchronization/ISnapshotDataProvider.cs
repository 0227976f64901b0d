namespace GameServerCommon.Services.Synchronization;

/// <summary>A room service that provides the snapshot part of this type.</summary>
public interface ISnapshotDataProvider<out T>
    where T : class
{
    /// <summary>An immutable copy of the current state. It may be the same object while nothing changes.</summary>
    T SnapshotData { get; }
}
