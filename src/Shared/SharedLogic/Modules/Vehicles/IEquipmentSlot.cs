namespace MorvelLib.SharedLogic.Modules;

/// <summary>A numbered slot on a vehicle that holds at most one owned item.</summary>
internal interface IEquipmentSlot
{
    byte Id { get; }

    /// <summary>Empty when nothing is mounted.</summary>
    string EquippedOwnedId { get; set; }
}
