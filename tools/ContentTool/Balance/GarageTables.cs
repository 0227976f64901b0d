namespace Brakmoor.ContentTool;

/// <summary>Writes the pages that say what vehicles and their parts are.</summary>
internal sealed class GarageTables(BalanceTables balance, StatBook stats, Definitions pages)
{
    private readonly Growth _growth = balance.Growth;

    public void Fill()
    {
        foreach (var chassis in balance.Chassis)
        {
            AddChassis(chassis);
            AddSlots(chassis);
            AddEnergy(chassis);
        }
        foreach (var weapon in balance.Weapons)
            AddWeapon(weapon);
        foreach (var suspension in balance.Suspensions)
            AddSuspension(suspension);
        foreach (var ability in balance.Abilities)
            pages.AbilityDefs.Add(Upgradable<AbilityDef>(ability.Id, ItemType.Ability, ability.Rarity));
        foreach (var passive in balance.Passives)
            AddPassive(passive);
    }

    private void AddChassis(ChassisRow chassis)
    {
        pages.ChassisDefs.Add(Upgradable<ChassisDef>(chassis.Id, ItemType.Chassis, chassis.Rarity) with
        {
            Default = chassis == balance.Chassis[0],
            ChassisType = chassis.Type,
            DefaultSuspensionId = chassis.Suspension,
            DefaultPassiveAbilityId = chassis.Passive,
            Premium = IsPremium(chassis.Rarity),
        });
        Attach(chassis.Id, chassis.Tier2);
    }

    private void AddSlots(ChassisRow chassis)
    {
        for (byte slot = 0; slot < chassis.Weapons.Length; slot++)
        {
            var size = balance.Size(chassis.Weapons[slot]);
            pages.WeaponSlotDefs.Add(
                new() { ChassisId = chassis.Id, SlotIndex = slot, SlotType = size.Slot, DefaultWeaponId = size.Weapon });
        }
        for (byte slot = 0; slot < chassis.Abilities; slot++)
        {
            string ability = slot == 0 ? chassis.Ability : "";
            pages.AbilitySlotDefs.Add(new() { ChassisId = chassis.Id, SlotIndex = slot, DefaultAbilityId = ability });
        }
    }

    private void AddEnergy(ChassisRow chassis) => pages.ChassisEnergyDefs.AddRange(
        from tier in Enumerable.Range(1, _growth.Tiers)
        from level in Enumerable.Range(1, _growth.Levels)
        select new ChassisEnergyDef { ChassisId = chassis.Id, Tier = tier, Level = level, Energy = stats.Energy(chassis, tier, level) });

    private void AddWeapon(WeaponRow weapon) => pages.WeaponDefs.Add(Upgradable<WeaponDef>(weapon.Id, ItemType.Weapon, weapon.Rarity) with
    {
        WeaponType = weapon.Class,
        EnergyCost = stats.EnergyCost(weapon),
        Premium = IsPremium(weapon.Rarity),
    });

    private void AddSuspension(SuspensionRow suspension)
    {
        pages.SuspensionDefs.Add(Upgradable<SuspensionDef>(suspension.Id, ItemType.Suspension, suspension.Rarity) with
        {
            SuspensionType = suspension.Type,
            Premium = IsPremium(suspension.Rarity),
        });
        Attach(suspension.Id, suspension.Tier2);
    }

    private void AddPassive(PassiveRow passive) => pages.PassiveAbilityDefs.Add(new()
    {
        Id = passive.Id,
        Available = true,
        TriggerId = passive.Trigger,
        TriggerParameters = passive.Parameters,
        EffectId = passive.Effect,
        EffectParameters = passive.Effect == "" ? "" : passive.Id,
        EffectType = passive.Icon,
    });

    private void Attach(string item, string passive) =>
        pages.PassiveAbilityAttachmentDefs.Add(new() { ItemId = item, TierRequired = 2, LevelRequired = 1, AbilityId = passive });

    private T Upgradable<T>(string id, ItemType type, int rarityId) where T : UpgradableItemDef, new()
    {
        var rarity = balance.Rarity(rarityId);
        return new T
        {
            Id = id,
            Available = "TRUE",
            MaxLevel = _growth.Levels,
            StartTier = 1,
            MaxTier = _growth.Tiers,
            LvlUpgradeStartPriceSoft = Price(rarity.LevelSoft[0]),
            T2LvlUpgradeStartPriceSoft = Price(rarity.LevelSoft[1]),
            T3LvlUpgradeStartPriceSoft = Price(rarity.LevelSoft[2]),
            TierUpgradeStartPriceGears = Price(rarity.TierGears[0]),
            Tier3UpgradeStartPriceGears = Price(rarity.TierGears[1]),
        };

        int Price(int ofAWeapon) => (int)(ofAWeapon * _growth.Upkeep[type]);
    }

    private bool IsPremium(int rarity) => rarity == balance.Rarities.Count;
}
