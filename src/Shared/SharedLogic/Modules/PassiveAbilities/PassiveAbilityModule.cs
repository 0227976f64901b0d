namespace MorvelLib.SharedLogic.Modules;

/// <summary>Tells which passive ability belongs to a chassis.</summary>
public sealed class PassiveAbilityModule : SharedLogicModule<PassiveAbilityModuleState>
{
    [Dependency] private readonly Dictionary<string, PassiveAbilityDef> _passiveAbilityDefs = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _chassisDefs = null!;

    public PassiveAbilityDef GetChassisPassiveAbility(string chassisId) =>
        _passiveAbilityDefs[_chassisDefs[chassisId].DefaultPassiveAbilityId];
}
