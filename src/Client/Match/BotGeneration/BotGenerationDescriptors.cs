namespace Common.Core.Features.BotGeneration;

// What a bot's parts are drawn from. The levels are the lowest and the highest that the human players' parts have.

/// <param name="TemplatePlayerChassisTier">The tier of the player's chassis that this one is modelled on.</param>
public readonly record struct BotChassisGenerationDescriptor(int TemplatePlayerChassisTier, int MinLevel, int MaxLevel);

public readonly record struct BotSuspensionGenerationDescriptor(int MinLevel, int MaxLevel);

public readonly record struct BotWeaponGenerationDescriptor(int MinWeaponsLevel, int MaxWeaponsLevel);

/// <param name="PlayerId">The bot's user id, with which its abilities' ids begin.</param>
public readonly record struct BotAbilityGenerationDescriptor(string PlayerId, int MinLevel, int MaxLevel);
