using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>A weapon has been mounted.</summary>
public readonly record struct WeaponEquippedSignal(WeaponState WeaponState, WeaponDef WeaponDef);

/// <summary>A weapon has been taken off.</summary>
public readonly record struct WeaponUnequippedSignal;

/// <summary>The weapons of a vehicle have changed, either way.</summary>
public readonly record struct VehicleWeaponLoadoutChangedSignal(string VehicleOwnedId);

/// <summary>A suspension has been fitted.</summary>
public readonly record struct OnSuspensionEquippedSignal(SuspensionState SuspensionState, SuspensionDef SuspensionDef);

/// <summary>A suspension has been taken off.</summary>
public readonly record struct SuspensionUnequippedSignal;

/// <summary>The suspension of a vehicle has changed, either way.</summary>
public readonly record struct VehicleEquippedSuspensionChangedSignal(string VehicleOwnedId);

/// <summary>An ability has been fitted.</summary>
public readonly record struct OnAbilityEquippedSignal(AbilityState AbilityState, AbilityDef AbilityDef, string VehicleOwnedId);

/// <summary>An ability has been taken off.</summary>
public readonly record struct AbilityUnequippedSignal;

/// <summary>The abilities of a vehicle have changed, either way.</summary>
public readonly record struct VehicleAbilityLoadoutChangedSignal(string VehicleOwnedId);

/// <summary>A vehicle has been put into the deck.</summary>
public readonly record struct VehicleAddedToDeckSignal;

/// <summary>A vehicle has left a deck slot, counted from 0.</summary>
public readonly record struct VehicleRemovedFromDeckSignal(string UniqueVehicleId, int DeckId);

/// <summary>A perk has taken effect.</summary>
public readonly record struct PerkAttachedSignal;

/// <summary>The last word on any of these changes: a slot such as "weapon_1", and the chassis. A removed part has no id.</summary>
public readonly record struct ItemEquipChangedSignal(string ItemId, ItemType ItemType, bool Equipped, string Slot, string UnitId);
