using GameServerProtocol.Sources.Snapshots;

namespace Signals.Gameplay;

/// <summary>The state of several control points at once.</summary>
public readonly record struct FullCheckpointUpdateSignal(IEnumerable<CheckpointSnapshot> Snapshot);
