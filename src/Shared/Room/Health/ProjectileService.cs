/*
 * Holds back the damage of a reported projectile until its hit time and then hands it to
 * HealthService. A report borrows a PendingHit from the pool, fills it and schedules it; landing
 * applies the damage and returns the instance.
 */
using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace TarvexPlugin.Services;

/// <summary>Applies a projectile's damage at its hit time, not when its report arrives.</summary>
public sealed class ProjectileService : IService
{
    [Dependency] private readonly HealthService _HealthService = null!;
    [Dependency] private readonly IScheduledActionsProvider _ScheduledActionsProvider = null!;

    private readonly Stack<PendingHit> _landed = [];

    public void Initialize() { }

    public void SetProjectileStatus(ProjectileStatus status)
    {
        // A status with no damage, whether the list is null or empty, schedules nothing.
        if (status.Damage is not { Count: > 0 } damage)
            return;

        var hit = _landed.TryPop(out var spare) ? spare : new PendingHit(this);
        // The entries are copied because the hit outlives this call and clears its own list later.
        hit.Damage.AddRange(damage);
        _ScheduledActionsProvider.ScheduleTimestampAction(hit.Land, status.HitTimestamp, predictive: true);
    }

    private void Land(PendingHit hit)
    {
        // The hit returns to the pool last and empty. If it went back earlier, a report arriving
        // while the damage is applied could refill the list being read.
        _HealthService.ApplyDamagePack(hit.Damage);
        hit.Damage.Clear();
        _landed.Push(hit);
    }

    /// <summary>Scheduled damage. Instances are pooled.</summary>
    private sealed class PendingHit(ProjectileService service)
    {
        public List<DamageInfoData> Damage { get; } = [];

        /// <summary>
        /// The delegate is created once per instance and kept, so reusing a hit allocates no new
        /// closure.
        /// </summary>
        public Action Land => field ??= () => service.Land(this);
    }
}
