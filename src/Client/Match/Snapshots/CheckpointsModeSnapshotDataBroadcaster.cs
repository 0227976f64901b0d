/*
 * Splits a restored snapshot into signals, one kind of part after another, in a fixed order. Parts
 * that did not change are null and fire nothing, while a full snapshot arrives as both arguments
 * and so announces all it contains. Keep the order of the calls when adding a part, since services
 * react to one signal with state that an earlier one has set.
 */
using TarvexPlugin.Services.Synchronization;

namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Fires one signal for each changed part. The battle's services rely on the order.</summary>
public sealed class CheckpointsModeSnapshotDataBroadcaster : SnapshotDataBroadcaster<CheckpointsModeSnapshot>
{
    public override void Broadcast(CheckpointsModeSnapshot snapshot, CheckpointsModeSnapshot restoredDiffSnapshot, int timestamp)
    {
        var changed = restoredDiffSnapshot;
        FireEach(changed.CheckpointSnapshots, part => new CheckpointSnapshotUpdateSignal(part));
        FireEach(changed.DamageablesSnapshots, part => new DamageableSnapshotUpdateSignal(part, timestamp));
        FireEach(changed.TeamPointsSnapshots, part => new TeamPointsSnapshotUpdateSignal(part));
        // Sent as one signal with the whole list, which PlayerScoreService searches for the local
        // player.
        Fire(changed.PlayerPerformanceSnapshots, parts => new PlayerPerformanceSnapshoUpdateSignal(parts));
        FireEach(changed.SpawnableSnapshots, part => new SpawnableSnapshotUpdateSignal(part));
        // The time comes from the complete snapshot, because it may be unchanged and so missing
        // from the difference. StateService needs it to work out when spawning began.
        Fire(changed.GameStateSnapshot, part => new GameStateSnapshotUpdatedSignal(part, snapshot.TimeSnapshot));
        Fire(changed.TimeSnapshot, part => new TimeSnapshotUpdatedSignal(part));
        FireEach(changed.AbilitiesSnapshots, part => new AbilitySnapshotUpdateSignal(part));
        FireEach(changed.PlayerLoadingStatusSnapshots, part => new PlayerLoadingStatusSnapshotSignal(part));
        // Taken from the complete snapshot, so the master is repeated even when unchanged.
        // MasterMigrationService relies on this after a reconnect and drops the repeats itself.
        Fire(snapshot.MasterInfoSnapshot, part => new MasterInfoSnapshotUpdateSignal(part));
        FireEach(changed.EffectsSnapshots, part => new EffectsSnapshotUpdatedSignal(part));
    }

    private void Fire<TPart, TSignal>(TPart? part, Func<TPart, TSignal> signal) where TPart : class
    {
        if (part != null)
            SignalBus.FireSignal(signal(part));
    }

    private void FireEach<TPart, TSignal>(List<TPart>? parts, Func<TPart, TSignal> signal) where TPart : class
    {
        // With a null list the comparison is false, so the loop does not run. Null entries are
        // skipped by Fire.
        for (int index = 0; index < parts?.Count; index++)
            Fire(parts[index], signal);
    }
}
