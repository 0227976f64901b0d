namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's vehicles, in the order they were obtained, and the decks from which they go into battle.</summary>
[Record]
public sealed class VehicleModuleState
{
    [Key(0)] public List<VehicleState> OwnedVehicles { get; set; } = [];
    [Key(1)] public List<VehiclesDeckState> VehiclesDecks { get; set; } = [];
}

/// <summary>One owned vehicle. A slot without equipment holds the empty string.</summary>
[Record]
public sealed class VehicleState : IInventoryState
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public string ItemId { get; init; } = "";
    [Key(2)] public string EquippedSuspensionId { get; set; } = "";
    [Key(3)] public List<WeaponSlotState> WeaponsSlots { get; init; } = [];
    [Key(4)] public List<AbilitySlotState> AbilitiesSlots { get; init; } = [];
    [Key(5)] public int UpgradeLevel { get; set; }
    [Key(6)] public int Tier { get; set; }

    public ItemType ItemType => ItemType.Chassis;
}

/// <summary>A weapon slot of an owned vehicle.</summary>
[Record]
public sealed class WeaponSlotState : IEquipmentSlot
{
    [Key(0)] public byte Id { get; init; }
    [Key(1)] public bool Unlocked { get; init; }
    [Key(2)] public string EquippedWeaponId { get; set; } = "";

    string IEquipmentSlot.EquippedOwnedId
    {
        get => EquippedWeaponId;
        set => EquippedWeaponId = value;
    }

    public override string ToString() => $"Id {Id} Unlocked {Unlocked} EquippedWeaponOwnedId {EquippedWeaponId}";
}

/// <summary>An ability slot of an owned vehicle.</summary>
[Record]
public sealed class AbilitySlotState : IEquipmentSlot
{
    [Key(0)] public byte Id { get; init; }
    [Key(1)] public bool Unlocked { get; init; }
    [Key(2)] public string EquippedAbilityOwnedId { get; set; } = "";

    string IEquipmentSlot.EquippedOwnedId
    {
        get => EquippedAbilityOwnedId;
        set => EquippedAbilityOwnedId = value;
    }
}

/// <summary>The row of slots from which the player takes vehicles into a battle.</summary>
[Record]
public sealed class VehiclesDeckState
{
    [Key(0)] public List<VehiclesDeckSlotState> VehiclesSlots { get; init; } = [];
}

/// <summary>One slot of a deck; an empty one holds null.</summary>
[Record]
public sealed class VehiclesDeckSlotState
{
    [Key(0)] public string? OwnedVehicleId { get; set; }
    [Key(1)] public bool Unlocked { get; set; }
}
