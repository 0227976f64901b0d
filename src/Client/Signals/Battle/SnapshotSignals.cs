using GameServerProtocol.Sources.Snapshots;

namespace Signals.Gameplay;

/// <summary>A control point has changed. Like all snapshot signals it carries the whole restored part, never a bare difference.</summary>
public readonly record struct CheckpointSnapshotUpdateSignal(CheckpointSnapshot Snapshot);

/// <summary>The state of several control points at once.</summary>
public readonly record struct FullCheckpointUpdateSignal(IEnumerable<CheckpointSnapshot> Snapshot);

/// <summary>The room's word on something's health, as of a room time. A part without health is a death.</summary>
public readonly record struct DamageableSnapshotUpdateSignal(DamageableSnapshot Snapshot, int Timestamp);

/// <summary>A team's points have changed.</summary>
public readonly record struct TeamPointsSnapshotUpdateSignal(TeamPointsSnapshot Snapshot);

/// <summary>The points that players have earned for themselves have changed.</summary>
public readonly record struct PlayerPerformanceSnapshoUpdateSignal(IEnumerable<PlayerPerformanceSnapshot> Spashots);

/// <summary>The room has put a vehicle on the field, or taken it off.</summary>
public readonly record struct SpawnableSnapshotUpdateSignal(SpawnableSnapshot Snapshot);

/// <summary>The match has moved on; the time part comes along whether it has changed or not.</summary>
public readonly record struct GameStateSnapshotUpdatedSignal(GameStateSnapshot Snapshot, TimeSnapshot? TimeSnapshot);

/// <summary>The room's start time has changed.</summary>
public readonly record struct TimeSnapshotUpdatedSignal(TimeSnapshot Snapshot);

/// <summary>Somebody's ability has become active or inactive.</summary>
public readonly record struct AbilitySnapshotUpdateSignal(AbilitySnapshot Snapshot);

/// <summary>Whether one player has loaded the map.</summary>
public readonly record struct PlayerLoadingStatusSnapshotSignal(PlayerLoadingStatusSnapshot Snapshot);

/// <summary>Who the master client is; comes with every snapshot, changed or not.</summary>
public readonly record struct MasterInfoSnapshotUpdateSignal(MasterInfoSnapshot Snapshot);

/// <summary>A passive effect on a vehicle has changed.</summary>
public readonly record struct EffectsSnapshotUpdatedSignal(PassiveAbilitySnapshot Snapshot);

/// <summary>Asks for every part of the next snapshot to be announced, changed or not.</summary>
public readonly record struct ForceFullSnapshotSignal;
