namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Chassis".</summary>
public sealed record ChassisDef : UpgradableItemDef, IPassiveAbilityHolder
{
    /// <summary>Whether every new player gets a vehicle of this chassis.</summary>
    public bool Default { get; init; }

    public ChassisType ChassisType { get; init; }
    public string DefaultSuspensionId { get; init; } = "";
    public string DefaultPassiveAbilityId { get; init; } = "";
    public bool Premium { get; init; }

    public IReadOnlyList<PassiveAbilityInfo> AbilityInfos =>
        [new(DefaultPassiveAbilityId, 0, 0, PassiveAbilityInfo.CarSourceType, IsUnlocked: true)];

    public override string ToString() => $"Id {Id}";
}

/// <summary>A row of "ChassisWeaponSlots": one weapon slot of a chassis, and the weapon that a new vehicle carries there.</summary>
public sealed record WeaponSlotDef
{
    public string ChassisId { get; init; } = "";
    public byte SlotIndex { get; init; }

    /// <summary>Anything but 0 makes the slot locked.</summary>
    public byte UnlockUpgradeLevel { get; init; }

    public WeaponSlotType SlotType { get; init; }
    public string DefaultWeaponId { get; init; } = "";
}

/// <summary>A row of "ChassisAbilitySlots": one ability slot of a chassis, and the ability that a new vehicle carries there.</summary>
public sealed record AbilitySlotDef
{
    public string ChassisId { get; init; } = "";
    public byte SlotIndex { get; init; }

    /// <summary>Anything but 0 makes the slot locked.</summary>
    public byte UnlockUpgradeLevel { get; init; }

    public AbilitySlotType SlotType { get; init; }
    public string DefaultAbilityId { get; init; } = "";
}

/// <summary>A row of "ChassisEnergy": what the weapons of a vehicle may cost together at one tier and level.</summary>
public sealed record ChassisEnergyDef
{
    public string ChassisId { get; init; } = "";
    public int Tier { get; init; }
    public int Level { get; init; }
    public int Energy { get; init; }
}
