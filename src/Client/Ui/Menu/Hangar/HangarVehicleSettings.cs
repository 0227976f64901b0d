namespace Menu.VehiclesManagement;

/// <summary>The positions of the deck's slots in the hangar.</summary>
public sealed class HangarVehicleSettings : SelfRegistered<HangarVehicleSettings>
{
    /// <summary>In the order of the slots.</summary>
    public required IReadOnlyList<HangarVehicleSlotPoint> VehiclesSlotPoint { get; init; }
}
