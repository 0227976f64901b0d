using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>One owned vehicle with its parts, as it was when this was made. The lists go by slot; an empty slot holds null.</summary>
public sealed record VehicleDescriptor(
    VehicleState State,
    ChassisDef Def,
    SuspensionState? SuspensionState,
    SuspensionDef? SuspensionDef,
    IReadOnlyList<WeaponState?> WeaponStates,
    IReadOnlyList<WeaponDef?> WeaponDefs,
    IReadOnlyList<AbilityState?> AbilitiesStates,
    IReadOnlyList<AbilityDef?> AbilitiesDefs);
