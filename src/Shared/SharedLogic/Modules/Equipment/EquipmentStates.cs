namespace MorvelLib.SharedLogic.Modules;

/// <summary>One owned piece of equipment.</summary>
public abstract class EquipmentState : IInventoryState
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public string ItemId { get; init; } = "";
    [Key(2)] public int UpgradeLevel { get; set; }
    [Key(3)] public int Tier { get; set; }

    public abstract ItemType ItemType { get; }

    public EquipmentState Clone() => (EquipmentState)MemberwiseClone();
}

/// <summary>One owned weapon.</summary>
[Record]
public sealed class WeaponState : EquipmentState
{
    public override ItemType ItemType => ItemType.Weapon;
}

/// <summary>One owned suspension.</summary>
[Record]
public sealed class SuspensionState : EquipmentState
{
    public override ItemType ItemType => ItemType.Suspension;
}

/// <summary>One owned ability.</summary>
[Record]
public sealed class AbilityState : EquipmentState
{
    public override ItemType ItemType => ItemType.Ability;
}

/// <summary>The player's weapons, in the order they were obtained.</summary>
[Record]
public sealed class WeaponModuleState
{
    [Key(0)] public List<WeaponState> OwnedWeapons { get; init; } = [];
}

/// <summary>The player's suspensions, in the order they were obtained.</summary>
[Record]
public sealed class SuspensionModuleState
{
    [Key(0)] public List<SuspensionState> OwnedSuspensions { get; init; } = [];
}

/// <summary>The player's abilities, in the order they were obtained.</summary>
[Record]
public sealed class AbilityModuleState
{
    [Key(0)] public List<AbilityState> OwnedAbilities { get; init; } = [];
}
