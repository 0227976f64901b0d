namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Weapons".</summary>
public sealed record WeaponDef : UpgradableItemDef
{
    public WeaponSlotType WeaponType { get; init; }
    public bool Premium { get; init; }

    /// <summary>What the weapon takes from its vehicle's energy while it is mounted.</summary>
    public int EnergyCost { get; init; }
}

/// <summary>A row of "Suspensions".</summary>
public sealed record SuspensionDef : UpgradableItemDef
{
    public SuspensionType SuspensionType { get; init; }
    public bool Premium { get; init; }
}

/// <summary>A row of "Abilities".</summary>
public sealed record AbilityDef : UpgradableItemDef
{
    public AbilitySlotType AbilityType { get; init; }
}
