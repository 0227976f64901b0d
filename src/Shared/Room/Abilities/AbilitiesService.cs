/*
 * Holds one state for each ability of the match's players; Initialize must fill them in first,
 * because unknown ids are ignored. OnAbilityUsed switches an ability on and schedules
 * OnCancelAbility for the time that is left. A cancellation from elsewhere takes the same path and
 * drops that schedule. Both handlers fire ForceSnapshotIterationSignal once they have written the
 * state that SnapshotData reads.
 */
using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.Services;

/// <summary>Tracks which active abilities are running; the clients simulate their effects.</summary>
public sealed class AbilitiesService : IService, ISnapshotDataProvider<List<AbilitySnapshot>>
{
    /// <summary>How far a client's reading of the room's clock may be ahead (ms). Every cooldown is much longer.</summary>
    private const int MaxClockLead = 1000;

    [Dependency] private readonly IScheduledActionsProvider _ScheduledActionsProvider = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly HealthService _HealthService = null!;

    private readonly OrderedDictionary<int, AbilityState> _AbilitiesStates = [];

    /// <summary>
    /// A change of Active replaces an ability's snapshot instead of altering it, so lists handed
    /// out earlier keep their values.
    /// </summary>
    public List<AbilitySnapshot> SnapshotData => [.. _AbilitiesStates.Values.Select(ability => ability.Snapshot)];

    public void Initialize()
    {
        var ids = _MatchDataConversionService.IdConverter;
        foreach (var player in _MatchData.PlayersData)
        {
            foreach (var ability in player.Vehicles.SelectMany(vehicle => vehicle.Abilities))
            {
                int id = ids.GetAbilityIntId(ability.AbilityId);
                // Add throws on a duplicate key, so ability ids must be unique across the whole
                // match.
                _AbilitiesStates.Add(id, new AbilityState(id, ids.GetBytePlayerId(player.UserId), ability));
            }
        }
    }

    /// <summary>The duration counts from the use, so the message's latency is subtracted.</summary>
    public void OnAbilityUsed(int timestamp, int abilityId, int durationMs, float damageableHealthScale)
    {
        // A repeated use neither extends the running one nor resets the damageables again.
        if (!_AbilitiesStates.TryGetValue(abilityId, out var ability) || ability.Active)
            return;

        // A use may arrive after its own cancellation: it is not sent in order, and may have been lost and resent.
        if (ability.CancelledAt is { } cancelledAt && timestamp.MillisecondsSince(cancelledAt) < MaxClockLead)
            return;

        int elapsedMs = timestamp.TimeStampsAbsIncrement(_TimeProvider.GetTickCount());
        if (elapsedMs >= durationMs)
            return;

        foreach (var damageable in ability.Data.Damageables)
            _HealthService.ResetDamageable(damageable.DamageableId, damageableHealthScale);

        ability.Active = true;
        // A use of 3000 ms that took 200 ms to arrive expires after 2800 ms.
        ability.Expiry = _ScheduledActionsProvider.ScheduleDelayedAction(
            () => OnCancelAbility(abilityId), durationMs - elapsedMs, predictive: true);
        _SignalBus.FireSignal(new ForceSnapshotIterationSignal());
    }

    public void OnCancelAbility(int abilityId)
    {
        if (!_AbilitiesStates.TryGetValue(abilityId, out var ability))
            return;

        // The use may still be on its way, and OnAbilityUsed compares its timestamp with this one:
        // after a cancellation at 50000, a use stamped 50900 is refused and one stamped 51000
        // passes.
        if (!ability.Active)
            ability.CancelledAt = _TimeProvider.GetTickCount();

        // Without this, the schedule of a use that was cancelled early could cut short the next
        // one.
        if (ability.Expiry is not null)
            _ScheduledActionsProvider.CancelScheduledAction(ability.Expiry);

        ability.Expiry = null;
        ability.Active = false;
        _SignalBus.FireSignal(new ForceSnapshotIterationSignal());
    }
}
