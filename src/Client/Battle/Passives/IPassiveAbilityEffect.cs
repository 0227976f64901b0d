using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>What a passive ability does when its trigger fires.</summary>
public interface IPassiveAbilityEffect
{
    void SetTarget(VehicleController vehicle, PassiveAbilityDef parameters);

    /// <param name="triggerData">Ends a lasting firing; null for an instant one.</param>
    void Triggered(IStopableTrigger? triggerData);

    void Kill();
}

/// <summary>An effect that the menus can show as a plain stat buff.</summary>
public interface IStatBuffProvider
{
    BuffDescription GetBuffDescription(PassiveAbilityDef def);
}

/// <summary>Registers an effect class under the id that the definitions use.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PassiveAbilityEffectTracker(string effectId) : Attribute
{
    public string EffectId => effectId;
}
