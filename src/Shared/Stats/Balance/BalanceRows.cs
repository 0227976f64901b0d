using Common.Core.Features.Stats;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Stats;

/// <summary>How items grow with their levels and tiers.</summary>
/// <param name="Power">Health and damage grow by this factor per step; a new tier counts as two steps.</param>
/// <param name="Speed">The same for driving speed.</param>
/// <param name="Recovery">The same for ability cooldowns.</param>
/// <param name="Duration">The same for the duration of speed boost and invisibility; a shield gains power instead.</param>
/// <param name="Firepower">Damage per second of a light common weapon at its first level.</param>
/// <param name="Classes">What light, medium and heavy mean, for vehicles and weapons alike.</param>
/// <param name="Upkeep">Factor on the upgrade prices of each kind of item.</param>
/// <param name="MergeParts">How many items of the rarity below make one new item in the laboratory.</param>
public sealed record Growth(
    int Levels, int Tiers, float Power, float Speed, float Recovery, float Duration, float Firepower, List<SizeClass> Classes,
    Dictionary<ItemType, float> Upkeep, int MergeParts);

/// <summary>What one of light, medium and heavy means.</summary>
/// <param name="Endurance">A vehicle's health, in seconds of its own full fire, so that duels stay equally long.</param>
/// <param name="Weapon">The default weapon for such a slot on a new vehicle.</param>
public sealed record SizeClass(WeaponSlotType Slot, float Endurance, float Firepower, int Energy, string Weapon);

/// <summary>What items of one rarity are worth and what they cost.</summary>
/// <param name="Power">Health and damage relative to a common item of the same level.</param>
/// <param name="Currency">The shop currency for this rarity; empty if the shop does not sell it.</param>
/// <param name="Pieces">Shards for a part; a chassis takes twice as many.</param>
/// <param name="Run">Shards of one workshop run, its hours and its price.</param>
public sealed record Rarity(
    int Id, float Power, int[] LevelSoft, int[] TierGears, string Currency, int ChassisPrice, int PartPrice, int Pieces,
    int PieceHard, int Run, int RunHours, int RunSoft, int RecycledSoft, int RecycledGears);

/// <summary>What all weapons of one kind share.</summary>
/// <param name="Strength">Factor on the damage that makes up for range, spread and flight time.</param>
/// <param name="Growing">A beam's gain in damage per shot, as a share of its first shot.</param>
public sealed record WeaponKind(
    string Id, float Strength, float Range, float MinSpread, float MaxSpread, float Flight, float Delay, float Critical,
    float Growing, bool FullReload);

/// <summary>A weapon: its magazine, the pause between its shots and its reload, in seconds.</summary>
public sealed record WeaponRow(string Id, string Kind, WeaponSlotType Class, int Rarity, int Shots, float Pause, float Reload);

/// <summary>A chassis and what a new one comes with.</summary>
/// <param name="Weapons">One letter a slot: L, M or H.</param>
/// <param name="Passive">The chassis's own passive ability.</param>
/// <param name="Tier2">The passive ability that it gains at tier 2.</param>
public sealed record ChassisRow(
    string Id, ChassisType Type, int Rarity, string Weapons, int Abilities, float Health, string Suspension, string Passive,
    string Tier2, string Ability = "");

/// <summary>Wheels, tracks or legs.</summary>
public sealed record SuspensionRow(string Id, SuspensionType Type, int Rarity, float Speed, float Health, float Bonus, string Tier2);

/// <summary>An ability that the player activates.</summary>
/// <param name="Strength">The shield's health, or metres per second of a speed boost.</param>
public sealed record AbilityRow(string Id, int Rarity, float Cooldown, float Time, float Strength = 0);

/// <summary>A passive ability: a lasting buff, or a trigger and its effect.</summary>
public sealed record PassiveRow(
    string Id, StatId Stat, BuffType Buff, float Amount, string Trigger = "", string Parameters = "", string Effect = "",
    int Icon = 0, int Stacks = 0, int Seconds = 0, string Weapon = "");
