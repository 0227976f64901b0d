using Common.Core.Features.Stats;
using Gameplay.PassiveAbilities;

namespace Common.Configs.Stats;

/// <summary>What the figures of every kind of item begin with: whose they are.</summary>
public abstract record UpgradableConfigData : IUpgradableConfigData
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public int UpgradeLevel { get; init; }
    [Key(2)] public int Tier { get; init; }
}

/// <summary>The cloak.</summary>
[Record]
public sealed record AbilityInvisibilityConfigData : UpgradableConfigData
{
    [Key(3)] public float Cooldown { get; init; }
    [Key(4)] public float Time { get; init; }
    [Key(5)] public float BattleForce { get; init; } = 250;
}

/// <summary>The shield.</summary>
[Record]
public sealed record AbilityShieldConfigData : UpgradableConfigData
{
    [Key(3)] public float Cooldown { get; init; }
    [Key(4)] public float Time { get; init; }
    [Key(5)] public float Durability { get; init; }
    [Key(6)] public float BattleForce { get; init; } = 250;
}

/// <summary>The speed boost.</summary>
[Record]
public sealed record AbilitySpeedBoostConfigData : UpgradableConfigData
{
    [Key(3)] public float Cooldown { get; init; }
    [Key(4)] public float Time { get; init; }
    [Key(5)] public float SpeedBoost { get; init; }
    [Key(6)] public float BattleForce { get; init; } = 250;
}

/// <summary>A chassis.</summary>
[Record]
public sealed record ChassisConfigData : UpgradableConfigData
{
    [Key(3)] public float Health { get; init; }
    [Key(4)] public float Energy { get; init; }
    [Key(5)] public float EnergyRegeneration { get; init; }
    [Key(6)] public float BattleForce { get; init; } = 100;
    [Key(7)] public float HealCap { get; init; }
    [Key(8)] public float HealCapCoeff { get; init; }
}

/// <summary>A passive ability that raises one figure for good.</summary>
[Record]
public sealed record PassiveAbilityClassConfigData : UpgradableConfigData
{
    [Key(3)] public StatId BuffedStatId { get; init; }
    [Key(4)] public BuffType BuffType { get; init; }
    [Key(5)] public float BuffAmount { get; init; }
}

/// <summary>Wheels, tracks or legs.</summary>
[Record]
public sealed record SuspensionConfigData : UpgradableConfigData
{
    [Key(3)] public float Speed { get; init; }
    [Key(4)] public float Health { get; init; }
    [Key(5)] public float HealthPercentBonus { get; init; }
    [Key(6)] public float BattleForce { get; init; } = 250;
}

/// <summary>A weapon.</summary>
[Record]
public sealed record WeaponConfigData : UpgradableConfigData
{
    [Key(3)] public float WeaponReloadTime { get; init; }
    [Key(4)] public int ProjectilesAmount { get; init; }
    [Key(5)] public float WeaponCooldownTime { get; init; }
    [Key(6)] public float Damage { get; init; }
    [Key(7)] public bool OnlyFullReload { get; init; }
    [Key(8)] public float MaxShootRange { get; init; }
    [Key(9)] public float MinShootRange { get; init; }
    [Key(10)] public float WeaponCooldownTimeDispersion { get; init; }
    [Key(11)] public float MinSpread { get; init; }
    [Key(12)] public float MaxSpread { get; init; }
    [Key(13)] public float ProjectilesMoveSpeed { get; init; }
    [Key(14)] public float BattleForce { get; init; } = 250;
    [Key(15)] public string? BulletType { get; init; }
    [Key(16)] public string? Type { get; init; }
    [Key(17)] public float ShotDelay { get; init; }
    [Key(18)] public float CumulativeDamage { get; init; }
    [Key(19)] public float CriticalHitChance { get; init; }
}

/// <summary>An effect that raises one figure for a while, and may stack.</summary>
[Record]
public record StatBoostConfigData : UpgradableConfigData
{
    [Key(3)] public StatId BuffedStatId { get; init; }
    [Key(4)] public BuffType BuffType { get; init; }
    [Key(5)] public float BuffAmount { get; init; }
    [Key(6)] public int StackAmount { get; init; }
    [Key(7)] public int Duration { get; init; }
}

/// <summary>A boost for the weapons of one type.</summary>
[Record]
public sealed record WeaponsStatBoostEffectConfigData : StatBoostConfigData
{
    [Key(8)] public string? WeaponType { get; init; }
}
