/*
 * Resolves a chassis id in two table lookups, first the chassis row, then the ability it names; an
 * id missing from either table throws KeyNotFoundException.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Looks up the passive ability of a chassis.</summary>
public sealed class PassiveAbilityModule : SharedLogicModule<PassiveAbilityModuleState>
{
    [Dependency] private readonly Dictionary<string, PassiveAbilityDef> _PassiveAbilityDefs = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    public PassiveAbilityDef GetChassisPassiveAbility(string chassisId) =>
        _PassiveAbilityDefs[_ChassisDefs[chassisId].DefaultPassiveAbilityId];
}
