namespace MorvelLib.SharedLogic.Modules;

/// <summary>The kind of an item, which decides the module that stores it.</summary>
public enum ItemType
{
    None = 0,
    Chassis = 1,
    Weapon = 2,
    Suspension = 3,
    Currency = 4,
    Ability = 5,
    Bonus = 6,
    Experience = 7,
    DeckSlot = 8,
    Deck = 9,
    Chest = 10,
    Rating = 11,
    BattlePassExperience = 12,
    BattlePass = 13,
    PassiveAbility = 14,
    Shard = 15,
    Ticket = 16,
    WorkshopSlot = 17,
    Perk = 18,
    BoostStatEffect = 19,
    BoostWeaponStatEffect = 20,
}
