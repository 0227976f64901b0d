using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerProtocol;

namespace TarvexPlugin.Services;

/// <summary>Lets a projectile's damage land when the projectile does, not when its report arrives.</summary>
public sealed class ProjectileService : IService
{
    [Dependency] private readonly HealthService _HealthService = null!;
    [Dependency] private readonly IScheduledActionsProvider _ScheduledActionsProvider = null!;

    public void Initialize() { }

    public void SetProjectileStatus(ProjectileStatus status)
    {
        if (status.Damage is not { Count: > 0 } damage)
            return;

        _ScheduledActionsProvider.ScheduleTimestampAction(
            () => _HealthService.ApplyDamagePack(damage), status.HitTimestamp, predictive: true);
    }
}
