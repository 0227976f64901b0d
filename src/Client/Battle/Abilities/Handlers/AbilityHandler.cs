using Common.Core.Features.Stats;
using Gameplay.Abilities;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>Carries out one activation of an ability on this client. The remote forms run for other players' abilities.</summary>
public abstract class AbilityHandler : IDependent
{
    private AbilityDescriptor _ability = null!;

    public StatsController Stats => _ability.Stats;
    public string OwnerId => _ability.OwnerId;
    public string AbilityId => _ability.AbilityId;
    public string TypeId => _ability.AbilityTypeId;

    /// <summary>The compact id of the vehicle that carries the ability.</summary>
    public int VehicleId => _ability.VehicleId;

    public string ChassisId { get; private set; } = "";
    public IReadOnlyList<AbilityDamageableDescriptor> DamageableDescriptors { get; private set; } = [];

    /// <summary>Call before the dependencies are injected.</summary>
    public void Setup(AbilityDescriptor ability, string chassisId, IReadOnlyList<AbilityDamageableDescriptor> damageables)
    {
        _ability = ability;
        ChassisId = chassisId;
        DamageableDescriptors = damageables;
    }

    /// <summary>Returns false, and changes nothing, if the ability cannot start now.</summary>
    public abstract bool UseAbility();

    public abstract void UseAbilityRemote();

    /// <summary>Called once when the room's snapshots describe this activation rather than an earlier one.</summary>
    public virtual void FollowSnapshots() { }

    public abstract void DisableAbility();

    public abstract void DisableAbilityRemote();

    public virtual void Init() { }

    public virtual void DeInit() { }

    void IDependent.OnInjected() => Init();
}

/// <summary>Registers a handler class under the item id of its ability.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AbilityHandlerAttribute(string handledAbility) : Attribute
{
    public string HandledAbility => handledAbility;
}
