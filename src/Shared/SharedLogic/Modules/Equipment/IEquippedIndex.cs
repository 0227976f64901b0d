namespace MorvelLib.SharedLogic.Modules;

/// <summary>Tracks where owned items are mounted. It is not saved: the vehicle module keeps it in sync with the vehicles.</summary>
internal interface IEquippedIndex
{
    /// <summary>Null and 0 for an item that is not mounted.</summary>
    (string? VehicleId, byte SlotId) GetEquippedInfo(string ownedId);

    /// <summary>Returns false if the item is already mounted.</summary>
    bool RegisterEquipped(string ownedId, string vehicleOwnedId, byte slotId);

    bool UnregisterEquipped(string ownedId);

    void ResetEquippedCache();
}
