namespace S;

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class WeaponModule_UpgradeWeapon
{
    [Key(1)] public string? ownedWeaponId { get; set; }
}

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class SuspensionModule_UpgradeSuspension
{
    [Key(1)] public string? ownedSuspensionId { get; set; }
}

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class AbilityModule_UpgradeAbility
{
    [Key(1)] public string? ownedAbilityId { get; set; }
}
