using Common.Configs;
using Common.Core.Features.Stats;

namespace Brakmoor.ContentTool;

/// <summary>Vehicles and their parts: each tier and level that a player can reach has its row and its stats.</summary>
internal static class GarageRules
{
    // A battle reads these again and again; health is fixed before it begins, and whole numbers take no boost.
    private static readonly StatId[] Boostable =
    [
        StatId.Speed, StatId.Damage, StatId.WeaponReloadTime, StatId.WeaponCooldownTime, StatId.MaxShootRange, StatId.MinSpread,
        StatId.MaxSpread, StatId.ProjectilesMoveSpeed, StatId.CumulativeDamage, StatId.CriticalHitChance, StatId.AbilityCooldown,
        StatId.AbilityDuration, StatId.SpeedBoost, StatId.ShieldDurability,
    ];

    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        var stats = book.Stats;
        foreach (var chassis in pages.ChassisDefs)
        {
            var slots = pages.WeaponSlotDefs.Where(row => row.ChassisId == chassis.Id).ToList();
            var abilities = pages.AbilitySlotDefs.Where(row => row.ChassisId == chassis.Id).ToList();
            findings.Expect(slots.Count > 0 && abilities.Count > 0,
                $"{chassis.Id}: needs a weapon slot and an ability slot, or bots cannot have it");
            findings.ExpectUnique(chassis.Id + " weapon slots", slots.Select(row => row.SlotIndex));
            findings.ExpectUnique(chassis.Id + " ability slots", abilities.Select(row => row.SlotIndex));
            findings.Expect(slots.All(row => row.UnlockUpgradeLevel == 0) && abilities.All(row => row.UnlockUpgradeLevel == 0),
                $"{chassis.Id}: nothing ever opens a locked slot");
            findings.Expect(slots.All(row => pages.WeaponDefDict.GetValueOrDefault(row.DefaultWeaponId)?.WeaponType == row.SlotType),
                $"{chassis.Id}: a default weapon does not fit its slot");
            findings.ExpectKnown(chassis.Id, [chassis.DefaultSuspensionId], pages.SuspensionDefs.Select(row => row.Id));
            findings.ExpectKnown(chassis.Id, [chassis.DefaultPassiveAbilityId],
                book.Balance.Passives.Where(row => row.Effect == "").Select(row => row.Id));

            int need = slots.Sum(row => pages.WeaponDefs.First(weapon => weapon.Id == row.DefaultWeaponId).EnergyCost);
            var energy = pages.ChassisEnergyDefs.Where(row => row.ChassisId == chassis.Id).ToDictionary(row => (row.Tier, row.Level),
                row => row.Energy);
            findings.Expect(Steps(chassis).All(step => energy.GetValueOrDefault(step) >= need),
                $"{chassis.Id}: not enough energy for its own weapons, or a row is missing");
            Grows(chassis, (tier, level) => stats.Chassis(chassis.Id, tier, level).Health, findings);
        }
        foreach (var weapon in pages.WeaponDefs)
        {
            var first = stats.Weapon(weapon.Id, 1, 1);
            Grows(weapon, (tier, level) => stats.Weapon(weapon.Id, tier, level).Damage, findings);
            findings.Expect(first is { ProjectilesMoveSpeed: > 0, ShotDelay: < 1.3f, ProjectilesAmount: > 0, MaxShootRange: > 0 },
                $"{weapon.Id}: its shots would never land");
        }
        foreach (var suspension in pages.SuspensionDefs)
        {
            Grows(suspension, (tier, level) => stats.Suspension(suspension.Id, tier, level).Health, findings);
            findings.Expect(stats.Suspension(suspension.Id, 3, 10).Speed is > 5 and < 18, $"{suspension.Id}: drives badly at this speed");
        }
        foreach (var ability in pages.AbilityDefs)
            Grows(ability, (tier, level) => Strength(stats.Ability(ability.Id, tier, level)), findings);
        CheckPassives(book, findings);
    }

    private static void CheckPassives(GameContent book, Findings findings)
    {
        var triggers = GameCode.IdsMarked("PassiveAbilityTriggerTracker");
        var effects = GameCode.IdsMarked("PassiveAbilityEffectTracker");
        foreach (var passive in book.Balance.Passives)
        {
            bool boosts = passive.Effect is "" or "BoostStat" or "BoostWeaponStat";
            findings.Expect(!boosts || Boostable.Contains(passive.Stat),
                $"{passive.Id}: a boost of {passive.Stat} has no effect in battle");
            if (passive.Effect == "")
                continue;

            findings.ExpectKnown(passive.Id, [passive.Trigger], triggers);
            findings.ExpectKnown(passive.Id, [passive.Effect], effects);
            findings.Expect(passive is { Icon: > 0, Stacks: > 0, Seconds: > 0 }, $"{passive.Id}: needs an icon, stacks and seconds");
            findings.Expect(passive.Trigger != "LowSpeed" || !passive.Parameters.Split(';').Contains("STACKS:1"),
                $"{passive.Id}: LowSpeed never fires with one stack");
        }
        findings.ExpectUnique("icons of passive abilities", book.Balance.Passives.Where(row => row.Icon > 0).Select(row => row.Icon));

        var pages = book.Pages;
        findings.ExpectKnown("PassiveAbilityAttachments", pages.PassiveAbilityAttachmentDefs.Select(row => row.AbilityId),
            book.Balance.Passives.Where(row => row.Effect != "").Select(row => row.Id));
        findings.ExpectKnown("PassiveAbilityAttachments (only vehicles and running gear have a heading for them)",
            pages.PassiveAbilityAttachmentDefs.Select(row => row.ItemId),
            pages.ChassisDefs.Select(row => row.Id).Concat(pages.SuspensionDefs.Select(row => row.Id)));
        findings.Expect(pages.PassiveAbilityAttachmentDefs.All(row => row is { TierRequired: 2, LevelRequired: 1 }),
            "PassiveAbilityAttachments: the garage says 'tier 2' for all of them");
    }

    /// <summary>Each step must cost something and be worth it.</summary>
    private static void Grows(UpgradableItemDef item, Func<int, int, float> strength, Findings findings)
    {
        findings.Expect(item is { LvlUpgradeStartPriceSoft: > 1, TierUpgradeStartPriceGears: > 0 },
            $"{item.Id}: upgrades need a price");
        float[] values = [.. Steps(item).Select(step => strength(step.Tier, step.Level))];
        findings.Expect(values[0] > 0 && values.Zip(values.Skip(1)).All(pair => pair.First < pair.Second),
            $"{item.Id}: an upgrade changes nothing");
    }

    private static float Strength(IUpgradableConfigData ability) => ability switch
    {
        AbilityShieldConfigData shield => shield.Durability,
        AbilityInvisibilityConfigData mist => mist.Time / mist.Cooldown,
        AbilitySpeedBoostConfigData boost => boost.Time / boost.Cooldown,
        _ => 0,
    };

    private static IEnumerable<(int Tier, int Level)> Steps(UpgradableItemDef item) =>
        from tier in Enumerable.Range(item.StartTier, item.MaxTier - item.StartTier + 1)
        from level in Enumerable.Range(1, item.MaxLevel)
        select (tier, level);
}
