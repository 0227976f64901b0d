using GameServerProtocol.Sources.Snapshots;

namespace Signals.Gameplay;

/// <summary>A control point has changed. Like all snapshot signals, it carries the full state rather than a delta.</summary>
public readonly record struct CheckpointSnapshotUpdateSignal(CheckpointSnapshot Snapshot);

/// <summary>The authoritative health of a damageable at a room time. A snapshot without health means death.</summary>
public readonly record struct DamageableSnapshotUpdateSignal(DamageableSnapshot Snapshot, int Timestamp);

/// <summary>A team's points have changed.</summary>
public readonly record struct TeamPointsSnapshotUpdateSignal(TeamPointsSnapshot Snapshot);

/// <summary>The points that players have earned for themselves have changed.</summary>
public readonly record struct PlayerPerformanceSnapshoUpdateSignal(IEnumerable<PlayerPerformanceSnapshot> Spashots);

/// <summary>The room has spawned or despawned a vehicle.</summary>
public readonly record struct SpawnableSnapshotUpdateSignal(SpawnableSnapshot Snapshot);

/// <summary>The match state has changed. The time snapshot is included whether it changed or not.</summary>
public readonly record struct GameStateSnapshotUpdatedSignal(GameStateSnapshot Snapshot, TimeSnapshot? TimeSnapshot);

/// <summary>The room's start time has changed.</summary>
public readonly record struct TimeSnapshotUpdatedSignal(TimeSnapshot Snapshot);

/// <summary>Any player's ability has become active or inactive.</summary>
public readonly record struct AbilitySnapshotUpdateSignal(AbilitySnapshot Snapshot);

/// <summary>Whether one player has loaded the map.</summary>
public readonly record struct PlayerLoadingStatusSnapshotSignal(PlayerLoadingStatusSnapshot Snapshot);

/// <summary>The current master client. Fired for every snapshot, changed or not.</summary>
public readonly record struct MasterInfoSnapshotUpdateSignal(MasterInfoSnapshot Snapshot);

/// <summary>A passive effect on a vehicle has changed.</summary>
public readonly record struct EffectsSnapshotUpdatedSignal(PassiveAbilitySnapshot Snapshot);

/// <summary>Requests signals for every part of the next snapshot, changed or not.</summary>
public readonly record struct ForceFullSnapshotSignal;
