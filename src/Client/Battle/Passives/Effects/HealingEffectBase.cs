using GameServerProtocol;

namespace Gameplay.PassiveAbilities;

/// <summary>An effect that asks the room to heal its vehicle.</summary>
public abstract class HealingEffectBase : StackableAbilityEffectControllerBase
{
    /// <summary>Seconds between two heals.</summary>
    protected const float TickRate = 0.5f;

    private IMessageSender MessageSender => field ??= ContainerHolder.Container.Require<IMessageSender>();

    /// <summary>Does nothing on a client that does not control the vehicle.</summary>
    protected void Heal(float amount)
    {
        if (IsLocallyControlled)
            MessageSender.SendMessage(new HealDamageable { DamageableId = TargetId, HealAmount = amount }, reliable: true);
    }
}
