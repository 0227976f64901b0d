using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>A weapon has been mounted.</summary>
public readonly record struct WeaponEquippedSignal(WeaponState WeaponState, WeaponDef WeaponDef);

/// <summary>A weapon has been taken off.</summary>
public readonly record struct WeaponUnequippedSignal;

/// <summary>A weapon was equipped on a vehicle or removed from it.</summary>
public readonly record struct VehicleWeaponLoadoutChangedSignal(string VehicleOwnedId);

/// <summary>A suspension has been fitted.</summary>
public readonly record struct OnSuspensionEquippedSignal(SuspensionState SuspensionState, SuspensionDef SuspensionDef);

/// <summary>A suspension has been taken off.</summary>
public readonly record struct SuspensionUnequippedSignal;

/// <summary>A suspension was fitted to a vehicle or removed from it.</summary>
public readonly record struct VehicleEquippedSuspensionChangedSignal(string VehicleOwnedId);

/// <summary>An ability has been fitted.</summary>
public readonly record struct OnAbilityEquippedSignal(AbilityState AbilityState, AbilityDef AbilityDef, string VehicleOwnedId);

/// <summary>An ability has been taken off.</summary>
public readonly record struct AbilityUnequippedSignal;

/// <summary>An ability was equipped on a vehicle or removed from it.</summary>
public readonly record struct VehicleAbilityLoadoutChangedSignal(string VehicleOwnedId);

/// <summary>A vehicle has been put into the deck.</summary>
public readonly record struct VehicleAddedToDeckSignal;

/// <summary>A vehicle has been removed from a deck slot (zero-based).</summary>
public readonly record struct VehicleRemovedFromDeckSignal(string UniqueVehicleId, int DeckId);

/// <summary>A perk has taken effect.</summary>
public readonly record struct PerkAttachedSignal;

/// <summary>Fired last for any equip change, with a slot name such as "weapon_1" and the chassis id. A removed part has no id.</summary>
public readonly record struct ItemEquipChangedSignal(string ItemId, ItemType ItemType, bool Equipped, string Slot, string UnitId);
