using Common.Core.Features.Stats;
using Gameplay.PassiveAbilities;

namespace Common.Configs.Stats;

/// <summary>The fields common to all item configs: id, level and tier.</summary>
public abstract record UpgradableConfigData : IUpgradableConfigData
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public int UpgradeLevel { get; init; }
    [Key(2)] public int Tier { get; init; }
}

/// <summary>Invisibility.</summary>
[Record]
public sealed record AbilityInvisibilityConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.AbilityCooldown)] public float Cooldown { get; init; }
    [Key(4), Stat(StatId.AbilityDuration)] public float Time { get; init; }
    [Key(5), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 250;
}

/// <summary>The shield.</summary>
[Record]
public sealed record AbilityShieldConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.AbilityCooldown)] public float Cooldown { get; init; }
    [Key(4), Stat(StatId.AbilityDuration)] public float Time { get; init; }
    [Key(5), Stat(StatId.ShieldDurability)] public float Durability { get; init; }
    [Key(6), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 250;
}

/// <summary>The speed boost.</summary>
[Record]
public sealed record AbilitySpeedBoostConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.AbilityCooldown)] public float Cooldown { get; init; }
    [Key(4), Stat(StatId.AbilityDuration)] public float Time { get; init; }
    [Key(5), Stat(StatId.SpeedBoost)] public float SpeedBoost { get; init; }
    [Key(6), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 250;
}

/// <summary>A chassis.</summary>
[Record]
public sealed record ChassisConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.Health)] public float Health { get; init; }
    [Key(4), Stat(StatId.Energy)] public float Energy { get; init; }
    [Key(5), Stat(StatId.EnergyRegeneration)] public float EnergyRegeneration { get; init; }
    [Key(6), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 100;
    [Key(7), Stat(StatId.HealCap)] public float HealCap { get; init; }
    [Key(8), Stat(StatId.HealCapCoeff)] public float HealCapCoeff { get; init; }
}

/// <summary>A passive ability that permanently modifies one stat.</summary>
[Record]
public sealed record PassiveAbilityClassConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.BuffedStatId)] public StatId BuffedStatId { get; init; }
    [Key(4), Stat(StatId.BuffType)] public BuffType BuffType { get; init; }
    [Key(5), Stat(StatId.BuffAmount)] public float BuffAmount { get; init; }
}

/// <summary>Wheels, tracks or legs.</summary>
[Record]
public sealed record SuspensionConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.Speed)] public float Speed { get; init; }
    [Key(4), Stat(StatId.Health)] public float Health { get; init; }
    [Key(5), Stat(StatId.HealthPercentBonus)] public float HealthPercentBonus { get; init; }
    [Key(6), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 250;
}

/// <summary>A weapon.</summary>
[Record]
public sealed record WeaponConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.WeaponReloadTime)] public float WeaponReloadTime { get; init; }
    [Key(4), Stat(StatId.ProjectilesAmount)] public int ProjectilesAmount { get; init; }
    [Key(5), Stat(StatId.WeaponCooldownTime)] public float WeaponCooldownTime { get; init; }
    [Key(6), Stat(StatId.Damage)] public float Damage { get; init; }
    [Key(7), Stat(StatId.OnlyFullReload)] public bool OnlyFullReload { get; init; }
    [Key(8), Stat(StatId.MaxShootRange)] public float MaxShootRange { get; init; }
    [Key(9), Stat(StatId.MinShootRange)] public float MinShootRange { get; init; }
    [Key(10), Stat(StatId.WeaponCooldownTimeDispersion)] public float WeaponCooldownTimeDispersion { get; init; }
    [Key(11), Stat(StatId.MinSpread)] public float MinSpread { get; init; }
    [Key(12), Stat(StatId.MaxSpread)] public float MaxSpread { get; init; }
    [Key(13), Stat(StatId.ProjectilesMoveSpeed)] public float ProjectilesMoveSpeed { get; init; }
    [Key(14), Stat(StatId.BattleForce)] public float BattleForce { get; init; } = 250;
    [Key(15), Stat(StatId.BulletType)] public string? BulletType { get; init; }
    [Key(16), Stat(StatId.WeaponType)] public string? Type { get; init; }
    [Key(17), Stat(StatId.ShotDelay)] public float ShotDelay { get; init; }
    [Key(18), Stat(StatId.CumulativeDamage)] public float CumulativeDamage { get; init; }
    [Key(19), Stat(StatId.CriticalHitChance)] public float CriticalHitChance { get; init; }
}

/// <summary>An effect that modifies one stat for a while, and may stack.</summary>
[Record]
public record StatBoostConfigData : UpgradableConfigData
{
    [Key(3), Stat(StatId.BuffedStatId)] public StatId BuffedStatId { get; init; }
    [Key(4), Stat(StatId.BuffType)] public BuffType BuffType { get; init; }
    [Key(5), Stat(StatId.BuffAmount)] public float BuffAmount { get; init; }
    [Key(6), Stat(StatId.StackAmount)] public int StackAmount { get; init; }
    [Key(7), Stat(StatId.Duration)] public int Duration { get; init; }
}

/// <summary>A boost for the weapons of one type.</summary>
[Record]
public sealed record WeaponsStatBoostEffectConfigData : StatBoostConfigData
{
    [Key(8), Stat(StatId.WeaponType)] public string? WeaponType { get; init; }
}
