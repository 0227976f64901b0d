using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Attaches one passive ability to vehicles, and describes its permanent bonus to the menus.</summary>
public sealed class PassiveAbilityHandlerConstructor(PassiveAbilityDef def)
{
    public bool IsAlwaysOnStatBuff => TemplateTrigger is IAlwayOnTrigger && TemplateHandler is IStatBuffProvider;

    /// <summary>The buff of one stack, or null if the effect is not a stat buff.</summary>
    public BuffDescription? BuffDescription => (TemplateHandler as IStatBuffProvider)?.GetBuffDescription(def);

    private IPassiveAbilityTrigger? TemplateTrigger => field ??= PassiveAbilityRegistry.CreateTrigger(def.TriggerId);

    private IPassiveAbilityEffect? TemplateHandler => field ??= PassiveAbilityRegistry.CreateEffect(def.EffectId);

    public IPassiveAbilityHandler AttachHandler(VehicleController vehicle) => new AttachedPassiveAbilityHandler(vehicle, def);
}
