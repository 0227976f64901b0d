using Common.Configs;
using Common.Configs.Stats;

namespace Brakmoor.Shared.Stats;

/// <summary>Computes the config record of every item, tier and level from the balance tables.</summary>
public sealed class StatBook(BalanceTables tables)
{
    /// <summary>The suspension id of a vehicle without a suspension.</summary>
    public const string NoSuspension = "suspension_none";

    private const float ChassisForce = 150, PartForce = 60, AbilityForce = 50;
    private const float CrawlSpeed = 3;

    private static readonly Lazy<StatBook> ShippedBook = new(() => new StatBook(new BalanceTables(BalanceTables.ShippedFolder)));

    /// <summary>The book built from the shipped tables.</summary>
    public static StatBook Shipped => ShippedBook.Value;

    public BalanceTables Tables => tables;

    private Growth Growth => tables.Growth;

    /// <summary>Every record that the garage or a battle can ask for. A missing suspension has neither tier nor level.</summary>
    public IEnumerable<IUpgradableConfigData> All()
    {
        string[] items =
        [
            .. tables.Chassis.Select(row => row.Id), .. tables.Weapons.Select(row => row.Id), .. tables.Abilities.Select(row => row.Id),
            .. tables.Suspensions.Select(row => row.Id), NoSuspension,
        ];
        var upgraded =
            from item in items
            from tier in Enumerable.Range(1, Growth.Tiers)
            from level in Enumerable.Range(1, Growth.Levels)
            select Find(item, tier, level);
        return [.. upgraded, Suspension(NoSuspension, 0, 0), .. tables.Passives.Select(row => Passive(row.Id))];
    }

    public IUpgradableConfigData Find(string id, int tier, int level) => id.Split('_')[0] switch
    {
        "vehicle" => Chassis(id, tier, level),
        "weapon" => Weapon(id, tier, level),
        "suspension" => Suspension(id, tier, level),
        "ability" => Ability(id, tier, level),
        _ => Passive(id),
    };

    public ChassisConfigData Chassis(string id, int tier, int level)
    {
        var row = tables.Chassis.First(row => row.Id == id);
        float power = Power(row.Rarity, tier, level);
        float firepower = Growth.Firepower * row.Weapons.Sum(slot => tables.Size(slot).Firepower);
        return new ChassisConfigData
        {
            Id = id, Tier = tier, UpgradeLevel = level,
            Health = Neat(firepower * tables.Size(row.Type).Endurance * row.Health * power),
            Energy = Energy(row, tier, level),
            BattleForce = Neat(ChassisForce * power),
            HealCap = 0.95f,
            HealCapCoeff = 0.5f,
        };
    }

    /// <summary>A vehicle that has lost its running gear still crawls.</summary>
    public SuspensionConfigData Suspension(string id, int tier, int level)
    {
        if (id is "" or NoSuspension)
            return new SuspensionConfigData { Id = NoSuspension, Tier = tier, UpgradeLevel = level, Speed = CrawlSpeed, BattleForce = 0 };

        var row = tables.Suspensions.First(row => row.Id == id);
        float power = Power(row.Rarity, tier, level);
        return new SuspensionConfigData
        {
            Id = id, Tier = tier, UpgradeLevel = level,
            Speed = Neat(row.Speed * MathF.Pow(Growth.Speed, Steps(tier, level))),
            Health = Neat(row.Health * power),
            HealthPercentBonus = row.Bonus,
            BattleForce = Neat(PartForce * power),
        };
    }

    public WeaponConfigData Weapon(string id, int tier, int level) => Weapon(tables.Weapons.First(row => row.Id == id), tier, level);

    /// <summary>
    /// A weapon's row gives its character: the magazine, the pause between shots, the reload. The damage follows, so that a full
    /// magazine and its reload together yield the damage per second of the weapon's class, rarity and level.
    /// </summary>
    public WeaponConfigData Weapon(WeaponRow row, int tier, int level)
    {
        var kind = tables.Kind(row.Kind);
        var size = tables.Size(row.Class);
        float power = Power(row.Rarity, tier, level);
        float perSecond = Growth.Firepower * size.Firepower * kind.Strength * power;
        float round = row.Pause * (row.Shots - 1) + MathF.Max(row.Reload, row.Pause);
        float criticals = 1 + kind.Critical + kind.Critical * kind.Critical;
        float growing = 1 + kind.Growing * (row.Shots + 1) / 2;
        float damage = perSecond * round / (row.Shots * criticals * growing);
        return new WeaponConfigData
        {
            Id = row.Id, Tier = tier, UpgradeLevel = level,
            Type = kind.Id,
            BulletType = kind.Id,
            Damage = Neat(damage),
            CumulativeDamage = Neat(damage * kind.Growing),
            CriticalHitChance = kind.Critical,
            ProjectilesAmount = row.Shots,
            ProjectilesMoveSpeed = kind.Flight,
            ShotDelay = kind.Delay,
            WeaponCooldownTime = row.Pause,
            WeaponCooldownTimeDispersion = Neat(row.Pause * 0.1f),
            WeaponReloadTime = row.Reload,
            OnlyFullReload = kind.FullReload,
            MaxShootRange = kind.Range,
            MinSpread = kind.MinSpread,
            MaxSpread = kind.MaxSpread,
            BattleForce = Neat(PartForce * size.Firepower * power),
        };
    }

    public IUpgradableConfigData Ability(string id, int tier, int level)
    {
        var row = tables.Abilities.First(row => row.Id == id);
        float power = Power(row.Rarity, tier, level);
        float force = Neat(AbilityForce * power);
        float cooldown = Neat(row.Cooldown * MathF.Pow(Growth.Recovery, Steps(tier, level)));
        float time = Neat(row.Time * MathF.Pow(Growth.Duration, Steps(tier, level)));
        UpgradableConfigData figures = id switch
        {
            "ability_invisibility" => new AbilityInvisibilityConfigData { Cooldown = cooldown, Time = time, BattleForce = force },
            "ability_shield" => new AbilityShieldConfigData
            {
                Cooldown = cooldown, Time = row.Time, Durability = Neat(row.Strength * power), BattleForce = force,
            },
            _ => new AbilitySpeedBoostConfigData { Cooldown = cooldown, Time = time, SpeedBoost = row.Strength, BattleForce = force },
        };
        return figures with { Id = id, Tier = tier, UpgradeLevel = level };
    }

    /// <summary>A chassis's own ability is read at tier 0 and level 0, the boosts of all others at tier 1 and level 1.</summary>
    public IUpgradableConfigData Passive(string id)
    {
        var row = tables.Passives.First(row => row.Id == id);
        if (row.Effect == "")
            return new PassiveAbilityClassConfigData { Id = id, BuffedStatId = row.Stat, BuffType = row.Buff, BuffAmount = row.Amount };

        var boost = row.Effect == "BoostWeaponStat"
            ? new WeaponsStatBoostEffectConfigData { WeaponType = row.Weapon }
            : new StatBoostConfigData();
        return boost with
        {
            Id = id,
            Tier = 1,
            UpgradeLevel = 1,
            BuffedStatId = row.Stat,
            BuffType = row.Buff,
            BuffAmount = row.Amount,
            StackAmount = row.Stacks,
            Duration = row.Seconds,
        };
    }

    /// <summary>A chassis starts with room for a fine weapon in every slot and ends with room for a fabled one.</summary>
    public int Energy(ChassisRow row, int tier, int level)
    {
        float progress = Steps(tier, level) / (float)Steps(Growth.Tiers, Growth.Levels);
        return row.Weapons.Sum(slot => tables.Size(slot).Energy) + (int)(row.Weapons.Length * (2 + 3 * progress));
    }

    /// <summary>A weapon costs its rarity and its class.</summary>
    public int EnergyCost(WeaponRow row) => row.Rarity + tables.Size(row.Class).Energy;

    private float Power(int rarity, int tier, int level) => tables.Rarity(rarity).Power * MathF.Pow(Growth.Power, Steps(tier, level));

    private int Steps(int tier, int level) => (tier - 1) * (Growth.Levels + 1) + level - 1;

    /// <summary>Rounds to three significant digits, which is enough for a player to compare.</summary>
    private static float Neat(float value)
    {
        if (value == 0)
            return 0;

        double unit = Math.Pow(10, Math.Floor(Math.Log10(Math.Abs(value))) - 2);
        return (float)(Math.Round(value / unit) * unit);
    }
}
