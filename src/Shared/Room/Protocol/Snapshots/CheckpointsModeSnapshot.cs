/*
 * Holds the whole match state as optional lists and parts, which travel either complete or as a
 * difference. SnapshotDifference leaves out what is unchanged and SnapshotOverlay puts it back;
 * both reach the members by reflection through SnapshotWalk, so neither names them. A public
 * property added here therefore has to be settable, and be an optional value, a DiffData class or
 * a list of such classes, or compiling the walk throws.
 */
using GameServerProtocol.Sources.Extensions;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services.Synchronization;

/// <summary>All that clients know of a match at one moment, or the difference between two such moments.</summary>
/// <remarks>Snapshots share lists and parts with each other: never modify one.</remarks>
[Record, DiffData]
public sealed class CheckpointsModeSnapshot
{
    [Key(0), DiffData] public List<CheckpointSnapshot>? CheckpointSnapshots { get; init; }
    [Key(1), DiffData] public List<DamageableSnapshot>? DamageablesSnapshots { get; init; }
    [Key(2), DiffData] public List<TeamPointsSnapshot>? TeamPointsSnapshots { get; init; }
    /// <summary>
    /// In a difference, an unchanged part is an instance without any values, whereas an unchanged
    /// list is null; both leave the client's stored copy as it was.
    /// </summary>
    [Key(3), DiffData] public GameStateSnapshot? GameStateSnapshot { get; init; }
    [Key(4), DiffData] public List<SpawnableSnapshot>? SpawnableSnapshots { get; init; }
    [Key(5), DiffData] public TimeSnapshot? TimeSnapshot { get; init; }
    [Key(6), DiffData] public List<AbilitySnapshot>? AbilitiesSnapshots { get; init; }
    [Key(7), DiffData] public List<PlayerLoadingStatusSnapshot>? PlayerLoadingStatusSnapshots { get; init; }
    [Key(8), DiffData] public MasterInfoSnapshot? MasterInfoSnapshot { get; init; }
    [Key(9), DiffData] public List<PlayerPerformanceSnapshot>? PlayerPerformanceSnapshots { get; init; }
    [Key(10), DiffData] public List<PassiveAbilitySnapshot>? EffectsSnapshots { get; init; }

    public override string ToString() =>
        $"CheckpointSnapshots \n{CheckpointSnapshots.ToStringInternal(false)}"
        + $"\nDamageablesSnapshots \n{DamageablesSnapshots.ToStringInternal(false)}"
        + $"\nTeamPointsSnapshots \n{TeamPointsSnapshots.ToStringInternal(false)}"
        + $"GameStateSnapshot \n{GameStateSnapshot}\n"
        + $"SpawnableSnapshots \n{SpawnableSnapshots.ToStringInternal(false)}"
        + $"TimeSnapshot \n{TimeSnapshot}\n"
        + $"AbilitySnapshots \n{AbilitiesSnapshots.ToStringInternal(false)}"
        + $"\nLoadingSnapshots \n{PlayerLoadingStatusSnapshots.ToStringInternal(false)}"
        + $"MasterInfoSnapshot \n{MasterInfoSnapshot}\n"
        + $"PlayerPerformanceSnapshots \n{PlayerPerformanceSnapshots.ToStringInternal(false)}";
}
