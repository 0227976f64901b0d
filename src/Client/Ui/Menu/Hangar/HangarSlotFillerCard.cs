namespace Menu.VehiclesManagement;

/// <summary>Marks the placeholder shown on a deck slot that has no vehicle.</summary>
public sealed class HangarSlotFillerCard : Component;
