namespace MorvelLib.SharedLogic.Modules;

/// <summary>Knows where owned items are mounted. It is not saved: the vehicle module keeps it in step with the vehicles.</summary>
internal interface IEquippedIndex
{
    /// <summary>Null and 0 for an item that is not mounted.</summary>
    (string? VehicleId, byte SlotId) GetEquippedInfo(string ownedId);

    /// <summary>An item that has a place already keeps it.</summary>
    bool RegisterEquipped(string ownedId, string vehicleOwnedId, byte slotId);

    bool UnregisterEquipped(string ownedId);

    void ResetEquippedCache();
}
