using GameServerProtocol;
using TarvexPlugin.Services;

namespace TarvexPlugin.MessageHandlers;

/// <summary>Starts an ability of the sender's.</summary>
public sealed class AbilityUsedMessageHandler : MessageHandler<AbilityUsed>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly AbilitiesService? _AbilitiesService = null;

    public override void MessageReceived(AbilityUsed message, MessageHeader header)
    {
        if (_ReportGuard.Accepts(message, header))
            _AbilitiesService?.OnAbilityUsed(message.Timestamp, message.AbilityId, message.Duration, message.DamageableHPMultiplier / 100f);
    }
}

/// <summary>Ends an ability of the sender's before its time.</summary>
public sealed class DisableAbilityMessageHandler : MessageHandler<DisableAbility>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly AbilitiesService? _AbilitiesService = null;

    public override void MessageReceived(DisableAbility message, MessageHeader header)
    {
        if (_ReportGuard.Accepts(message, header))
            _AbilitiesService?.OnCancelAbility(message.AbilityId);
    }
}

/// <summary>Records the state of a passive effect on one of the sender's vehicles.</summary>
public sealed class PassiveAbilityTriggeredMessageHandler : MessageHandler<PassiveAbilityUpdated>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly PassiveAbilitiesService? _PassiveAbilitiesService = null;

    public override void MessageReceived(PassiveAbilityUpdated message, MessageHeader header)
    {
        if (!_ReportGuard.Accepts(message, header))
            return;

        _PassiveAbilitiesService?.EffectUpdated(
            message.VehicleId, message.EffectId, message.StartTime, message.EndTime, message.Count, message.Timestamp);
    }
}
