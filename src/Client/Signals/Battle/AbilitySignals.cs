using MorvelLib.SharedLogic.Modules;

namespace Signals.Gameplay;

/// <summary>Requests the use of an ability, by its id in the match.</summary>
public readonly record struct UseAbilitySignal(string AbilityId);

/// <summary>An ability of the local player has started; the id is that of its item.</summary>
public readonly record struct AbilityUsedSignal(string AbilityItemId);

/// <summary>The seconds that a running ability of the local player has left; 0 when it ends.</summary>
public readonly record struct AbilityDurationUpdatedSignal(string AbilityId, float DurationValue);

/// <summary>The seconds until an ability of the local player is ready; 0 or less means ready.</summary>
public readonly record struct AbilityCooldownUpdatedSignal(string AbilityId, float CooldownValue);

/// <summary>Any player's ability has ended.</summary>
public readonly record struct AbilityDisabledSignal(string AbilityTypeId, string OwnerId);

/// <summary>An upgrade has unlocked an item's passive ability.</summary>
public readonly record struct PassiveAbilityUnlockedSignal(string ItemOwnedId, PassiveAbilityDef Ability);
