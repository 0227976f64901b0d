using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>A passive ability that is running on a vehicle.</summary>
public interface IPassiveAbilityHandler
{
    void Detach();
}

/// <summary>Connects a trigger to its effect. With an unknown trigger or effect it logs an error and does nothing.</summary>
internal sealed class AttachedPassiveAbilityHandler : IPassiveAbilityHandler
{
    private readonly IPassiveAbilityTrigger? _Trigger;
    private readonly IPassiveAbilityEffect? _Handler;

    public AttachedPassiveAbilityHandler(VehicleController vehicle, PassiveAbilityDef def)
    {
        var trigger = PassiveAbilityRegistry.CreateTrigger(def.TriggerId);
        var effect = PassiveAbilityRegistry.CreateEffect(def.EffectId);
        if (trigger == null || effect == null)
        {
            EngineLog.Error($"Trying to attach passive ability failed {def.TriggerId} {trigger == null} {def.EffectId} {effect == null}");
            return;
        }

        _Trigger = trigger;
        _Handler = effect;

        // The effect comes first, because a trigger may fire as soon as it has its target.
        effect.SetTarget(vehicle, def);
        trigger.SetTarget(vehicle, def.TriggerParameters, effect.Triggered);
    }

    public void Detach()
    {
        _Trigger?.Kill();
        _Handler?.Kill();
    }
}
