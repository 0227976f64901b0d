namespace S;

[Record]
public sealed class VehicleModule_EquipSuspensionToVehicle
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public string? suspensionOwnedId { get; set; }
}

[Record]
public sealed class VehicleModule_RemoveSuspensionFromVehicle
{
    [Key(1)] public string? ownedVehicleId { get; set; }
}

[Record]
public sealed class VehicleModule_EquipWeaponToVehicle
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public byte slotId { get; set; }
    [Key(3)] public string? weaponId { get; set; }
}

[Record]
public sealed class VehicleModule_RemoveWeaponFromSlot
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public byte slotId { get; set; }
}

[Record]
public sealed class VehicleModule_EquipAbilityToVehicle
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public byte slotId { get; set; }
    [Key(3)] public string? abilityId { get; set; }
}

[Record]
public sealed class VehicleModule_RemoveAbilityFromSlot
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public byte slotId { get; set; }
}

[Record]
public sealed class VehicleModule_AddVehicleToDeck
{
    [Key(1)] public string? ownedVehicleId { get; set; }
    [Key(2)] public int deckId { get; set; }
}

[Record]
public sealed class VehicleModule_RemoveVehicleFromDeck
{
    [Key(1)] public string? ownedVehicleId { get; set; }
}
