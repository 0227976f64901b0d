namespace MorvelLib.SharedLogic.Modules;

/// <summary>Looks up the passive ability of a chassis.</summary>
public sealed class PassiveAbilityModule : SharedLogicModule<PassiveAbilityModuleState>
{
    [Dependency] private readonly Dictionary<string, PassiveAbilityDef> _passiveAbilityDefs = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _chassisDefs = null!;

    public PassiveAbilityDef GetChassisPassiveAbility(string chassisId) =>
        _passiveAbilityDefs[_chassisDefs[chassisId].DefaultPassiveAbilityId];
}
