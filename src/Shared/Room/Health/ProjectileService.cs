using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace TarvexPlugin.Services;

/// <summary>Lets a projectile's damage land when the projectile does, not when its report arrives.</summary>
public sealed class ProjectileService : IService
{
    [Dependency] private readonly HealthService _HealthService = null!;
    [Dependency] private readonly IScheduledActionsProvider _ScheduledActionsProvider = null!;

    public void Initialize() { }

    public void SetProjectileStatus(ProjectileStatus status)
    {
        if (status.Damage is { Count: > 0 } damage)
            ScheduleHit(damage, status.HitTimestamp);
    }

    // Apart, so that a shot which hits nothing makes no closure.
    private void ScheduleHit(List<DamageInfoData> damage, int hitTimestamp) =>
        _ScheduledActionsProvider.ScheduleTimestampAction(() => _HealthService.ApplyDamagePack(damage), hitTimestamp, predictive: true);
}
