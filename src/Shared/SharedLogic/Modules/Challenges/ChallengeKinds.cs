namespace MorvelLib.SharedLogic.Modules;

/// <summary>The kinds of event that advance challenges.</summary>
public enum ChallengeType
{
    DestroyVehicle = 0,
    DestroyVehicleOneBattle = 1,
    EarnCurrency = 2,
    SpendCurrency = 3,
    UpgradeItemToMaximum = 4,
    ClaimDailyReward = 5,
    EndBattle = 6,
    PurchaseInapp = 7,
    CaptureControlPoint = 8,
    OpenChest = 9,
    DealDamage = 10,
    UseAbility = 11,
    GetFirstBlood = 12,
    GetKillStreak = 13,
    DriveTheDistance = 14,
    ReceiveShieldDamage = 15,
    EarnRating = 16,
    GetGarageWithRP = 17,
    UpgradeItem = 18,
    UpgradeWeapon = 19,
    UpgradeWeaponToMaximum = 20,
    ReachLeague = 21,
    ClaimItemOfRarity = 22,
    ClaimWeaponOfRarity = 23,
    TierUpItems = 24,
    TierUpWeapons = 25,
    CompleteWorkshopBlueprints = 26,
    StartWorkshopProductionTimes = 27,
    ReachLvl = 28,
}

/// <summary>Whether the amounts of events add up, or the largest one counts.</summary>
public enum CollectType
{
    Sum = 0,
    Max = 1,
}

/// <summary>The event parameters that a challenge can filter on.</summary>
public enum ChallengeParameterType
{
    None = 0,
    ItemId = 1,
    ItemType = 2,
    KillStreakAmount = 3,
    DestroyedFromInvisibility = 4,
    WeaponType = 5,
    LeagueId = 6,
}
