namespace MorvelLib.SharedLogic.Modules;

/// <summary>The weapon slots, or the ability slots, of all owned vehicles, kept in sync with the index of what is mounted where.</summary>
internal sealed class VehicleSlots(
    Func<VehicleState, IEnumerable<IEquipmentSlot>> slotsOf,
    IEquippedIndex index,
    OrderedScheduledAction<string, byte, string> mounted,
    OrderedScheduledAction<string, byte> unmounted)
{
    private readonly Dictionary<string, Dictionary<byte, IEquipmentSlot>> _slotsByVehicle = [];

    public string MountedIn(string vehicleId, byte slotId) => _slotsByVehicle[vehicleId][slotId].EquippedOwnedId;

    public bool IsTaken(string vehicleId, byte slotId) => !string.IsNullOrEmpty(MountedIn(vehicleId, slotId));

    public void Clear()
    {
        _slotsByVehicle.Clear();
        index.ResetEquippedCache();
    }

    public void Add(VehicleState vehicle)
    {
        _slotsByVehicle.Add(vehicle.Id, slotsOf(vehicle).ToDictionary(slot => slot.Id));
        foreach (var slot in slotsOf(vehicle).Where(slot => !string.IsNullOrEmpty(slot.EquippedOwnedId)))
            index.RegisterEquipped(slot.EquippedOwnedId, vehicle.Id, slot.Id);
    }

    /// <summary>What was mounted on the vehicle stays owned.</summary>
    public void Remove(VehicleState vehicle)
    {
        foreach (var slot in slotsOf(vehicle))
            Unmount(vehicle.Id, slot.Id);

        _slotsByVehicle.Remove(vehicle.Id);
    }

    /// <summary>Takes the item from wherever it is mounted and displaces what the slot holds.</summary>
    public void Mount(string vehicleId, byte slotId, string ownedId)
    {
        var slot = _slotsByVehicle[vehicleId][slotId];
        if (index.GetEquippedInfo(ownedId) is ({ } oldVehicleId, var oldSlotId))
            Unmount(oldVehicleId, oldSlotId);

        Unmount(vehicleId, slotId);
        slot.EquippedOwnedId = ownedId;
        index.RegisterEquipped(ownedId, vehicleId, slotId);
        mounted.Schedule(vehicleId, slotId, ownedId);
    }

    public void Unmount(string vehicleId, byte slotId)
    {
        var slot = _slotsByVehicle[vehicleId][slotId];
        if (string.IsNullOrEmpty(slot.EquippedOwnedId))
            return;

        index.UnregisterEquipped(slot.EquippedOwnedId);
        slot.EquippedOwnedId = "";
        unmounted.Schedule(vehicleId, slotId);
    }
}
