using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>A snapshot of an owned vehicle and its parts. The lists are indexed by slot; an empty slot is null.</summary>
public sealed record VehicleDescriptor(
    VehicleState State,
    ChassisDef Def,
    SuspensionState? SuspensionState,
    SuspensionDef? SuspensionDef,
    IReadOnlyList<WeaponState?> WeaponStates,
    IReadOnlyList<WeaponDef?> WeaponDefs,
    IReadOnlyList<AbilityState?> AbilitiesStates,
    IReadOnlyList<AbilityDef?> AbilitiesDefs)
{
    /// <summary>Without suspension a vehicle stands on bricks.</summary>
    public bool CanDrive => SuspensionState != null;
}
