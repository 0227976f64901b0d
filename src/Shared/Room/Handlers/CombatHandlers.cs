using GameServerCommon.Context;
using GameServerProtocol;
using TarvexPlugin.Services;

namespace TarvexPlugin.MessageHandlers;

/// <summary>Relays a shot or a hit to all clients, and schedules its damage.</summary>
public sealed class SetProjectileStatusMessageHandler : MessageHandler<SetProjectileStatus>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly IMessageBroadcaster _MessageBroadcaster = null!;
    [Dependency] private readonly ProjectileService? _ProjectileService = null;

    private readonly ProjectileStatusChanged _changed = new();

    public override void MessageReceived(SetProjectileStatus message, MessageHeader header)
    {
        if (_ProjectileService is null || !_ReportGuard.Accepts(message, header) || message.ProjectileStatus is not { } status)
            return;

        _changed.ProjectileStatus = status;
        _MessageBroadcaster.BroadcastMessage(_changed, receivers: null, reliable: false, MessageSettings.ProjectilesChannel);
        _ProjectileService.SetProjectileStatus(status);
    }
}

/// <summary>Applies damage at once.</summary>
public sealed class DamageDamageableMessageHandler : MessageHandler<DamageDamageable>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly HealthService? _HealthService = null;

    public override void MessageReceived(DamageDamageable message, MessageHeader header)
    {
        if (_ReportGuard.Accepts(message, header) && message.DamageInfos is { } damage)
            _HealthService?.ApplyDamagePack(damage);
    }
}

/// <summary>Heals a damageable that the sender controls.</summary>
public sealed class HealDamageableMessageHandler : MessageHandler<HealDamageable>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly HealthService? _HealthService = null;

    public override void MessageReceived(HealDamageable message, MessageHeader header)
    {
        if (_ReportGuard.Accepts(message, header))
            _HealthService?.HealDamageable(message.DamageableId, message.HealAmount);
    }
}
