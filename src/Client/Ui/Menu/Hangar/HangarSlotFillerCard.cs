namespace Menu.VehiclesManagement;

/// <summary>Marks what stands on a deck slot that has no vehicle.</summary>
public sealed class HangarSlotFillerCard : Component;
