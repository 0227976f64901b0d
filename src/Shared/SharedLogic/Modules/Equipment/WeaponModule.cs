namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's weapons.</summary>
public sealed class WeaponModule() : EquipmentModule<WeaponModuleState, WeaponState, WeaponDef>(ItemType.Weapon)
{
    /// <summary>The vehicle and slot from which a mounted weapon was removed; raised immediately.</summary>
    public event Action<string, byte>? OnEquippedWeaponRemoved;

    public ScheduledAction<string> WeaponAdded => Added;

    public ScheduledAction<string> WeaponRemoved => Removed;

    public IReadOnlyList<WeaponState> OwnedWeaponsCopy => Owned;

    public IReadOnlyDictionary<string, WeaponState> WeaponsMap => ItemsByOwnedId;

    protected override List<WeaponState> Owned => State.OwnedWeapons;

    public WeaponState? GetWeapon(string? weaponId) => Find(weaponId);

    public WeaponSlotType GetWeaponType(string weaponOwnedId) => DefOf(weaponOwnedId).WeaponType;

    /// <summary>A weapon that was removed from the tables has no type, and stays where it is.</summary>
    public bool FitsIntoSlot(string weaponOwnedId, WeaponSlotType slotType) =>
        Defs.GetValueOrDefault(GetWeapon(weaponOwnedId)?.ItemId ?? "") is not { } def || def.WeaponType == slotType;

    public (string? VehicleId, byte SlotId) GetWeaponEquippedInfo(string weaponOwnedId) => GetEquippedInfo(weaponOwnedId);

    public int GetWeaponEnergyCost(string itemId) => Defs[itemId].EnergyCost;

    /// <summary>A weapon that was removed from the tables costs nothing, so that its vehicle can still be refitted.</summary>
    public int GetOwnedWeaponEnergyCost(string weaponOwnedId) => Defs.GetValueOrDefault(WeaponsMap[weaponOwnedId].ItemId)?.EnergyCost ?? 0;

    public string AddWeapon(string weaponId) => Create(weaponId);

    public string AddEquippedWeapon(string? weaponTypeId, string vehicleId, byte slotId) => CreateEquipped(weaponTypeId, vehicleId, slotId);

    protected override void NotifyEquippedRemoved(string vehicleId, byte slotId) => OnEquippedWeaponRemoved?.Invoke(vehicleId, slotId);
}
