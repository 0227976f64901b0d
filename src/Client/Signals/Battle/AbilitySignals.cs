using MorvelLib.SharedLogic.Modules;

namespace Signals.Gameplay;

/// <summary>The player asks for an ability, by its id in the match.</summary>
public readonly record struct UseAbilitySignal(string AbilityId);

/// <summary>An ability of the local player has started; the id is that of its item.</summary>
public readonly record struct AbilityUsedSignal(string AbilityItemId);

/// <summary>The seconds that a running ability of the local player has left; 0 when it ends.</summary>
public readonly record struct AbilityDurationUpdatedSignal(string AbilityId, float DurationValue);

/// <summary>The seconds until an ability of the local player is ready; at 0 or less it is.</summary>
public readonly record struct AbilityCooldownUpdatedSignal(string AbilityId, float CooldownValue);

/// <summary>Somebody's ability has ended.</summary>
public readonly record struct AbilityDisabledSignal(string AbilityTypeId, string OwnerId);

/// <summary>An upgrade has switched on a passive ability of an item.</summary>
public readonly record struct PassiveAbilityUnlockedSignal(string ItemOwnedId, PassiveAbilityDef Ability);
